/*
 * Spreads numbered work over threads that draw the next number from a shared counter, so a slow
 * item doesn't hold up the others.
 */
#include "tools/drawing/Crew.h"

#include <algorithm>
#include <atomic>
#include <string>
#include <thread>
#include <vector>

#include "engine/core/Error.h"

void ForEach(size_t count, const std::function<void(size_t)>& work, int threads) {
    if (threads <= 0) threads = int(std::max(1u, std::thread::hardware_concurrency()));
    // Each number has its own slot, so threads write without a lock and messages keep the order of
    // the numbers.
    std::vector<std::string> errors(count);
    std::atomic<size_t> next = 0;
    auto help = [&] {
        for (size_t i; (i = next++) < count;) {
            try {
                work(i);
            } catch (const std::exception& error) {
                errors[i] = error.what();
            }
        }
    };
    {
        // Leaving this block joins the threads; only then may the errors be read.
        std::vector<std::jthread> crew;
        for (int i = 0; i < threads; ++i) crew.emplace_back(help);
    }
    std::string all;
    for (auto& error : errors)
        if (!error.empty()) all += (all.empty() ? "" : "\n") + error;
    if (!all.empty()) throw engine::Error(all);
}
