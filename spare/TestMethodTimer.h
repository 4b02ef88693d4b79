#pragma once

#include <chrono>
#include <string>

#include "engine/core/Log.h"

namespace spare {

struct TestMethodTimer {
    // Runs it and logs the whole milliseconds that it took.
    template <class Action>
    static void TestMethod(Action action) {
        using namespace std::chrono;
        const auto start = steady_clock::now();
        action();
        const auto took = duration_cast<milliseconds>(steady_clock::now() - start);
        engine::Log::Info("total: {} ms", took.count());
    }
};

}  // namespace spare
