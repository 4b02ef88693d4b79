#pragma once

#include <cstddef>
#include <functional>

// Does the work for all numbers below count, on several threads; 0: one for each processor. What
// went wrong is thrown at the end, in one engine::Error with a line for each.
void ForEach(size_t count, const std::function<void(size_t)>& work, int threads = 0);
