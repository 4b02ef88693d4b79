#include "resources/Background.h"

#include <future>

namespace resources {

engine::Routine InBackground(std::function<void()> work) {
    auto done = std::async(std::launch::async, std::move(work));
    co_await engine::Until(
        [&done] { return done.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
    done.get();
}

}  // namespace resources
