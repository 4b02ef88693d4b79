#pragma once

extern "C" __attribute__((weak)) void __lsan_disable();
extern "C" __attribute__((weak)) void __lsan_enable();

namespace engine {

// While it lives the leak sanitizer ignores what is allocated: graphics drivers keep some memory to
// themselves. Let it be the first member of a test that draws.
struct DriverLeaks {
    DriverLeaks() {
        if (__lsan_disable) __lsan_disable();
    }
    ~DriverLeaks() {
        if (__lsan_enable) __lsan_enable();
    }
};

}  // namespace engine
