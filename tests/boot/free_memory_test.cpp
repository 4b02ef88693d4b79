#include <gtest/gtest.h>

#include <fstream>
#include <string>

#include "boot/FreeMemory.h"

namespace {

// Of all files that this process has mapped.
int KilobytesInMemory() {
    std::ifstream status("/proc/self/status");
    constexpr std::string_view KFiles = "RssFile:";
    for (std::string line; std::getline(status, line);)
        if (line.starts_with(KFiles)) return std::stoi(line.substr(KFiles.size()));
    return 0;
}

// But below a debugger, whose breakpoints stand in it.
TEST(FreeMemory, MostOfTheProgramGoesBackOnceItHasStarted) {
    const int before = KilobytesInMemory();
    boot::ReturnProgram();
    EXPECT_LT(KilobytesInMemory(), before * 0.7);
}

}  // namespace
