/*
 * Writes log lines to stderr and to one listener, and runs callbacks so that what they throw ends
 * in the log and not in the caller. Guard turns an exception into a line of text; Tell counts in
 * how many frames in a row that text has come and logs it or keeps quiet. Writing and counting
 * have a lock each.
 */
#include "engine/core/Log.h"

#include <cstdio>
#include <exception>
#include <map>
#include <mutex>

#include "engine/core/Clock.h"

namespace engine {
namespace {

std::mutex theLock;
bool isSilent = false;
Log::Listener theListener;

constexpr const char* KNames[] = {"", "warning: ", "error: "};

}  // namespace

void Log::SetSilent(bool silent) {
    isSilent = silent;
}

void Log::SetListener(Listener listener) {
    std::lock_guard lock(theLock);
    theListener = std::move(listener);
}

void Log::Write(LogLevel level, std::string_view line) {
    std::lock_guard lock(theLock);
    // Runs under theLock, which isn't recursive: a listener must not log or call SetListener.
    if (theListener) theListener(level, line);
    if (isSilent) return;
    std::fprintf(stderr, "%s%.*s\n", KNames[static_cast<int>(level)], static_cast<int>(line.size()),
                 line.data());
}

namespace {

struct Fault {
    int64_t lastFrame = 0;
    int frames = 0;  // one after the other
};
std::map<std::string, Fault> theFaults;
std::mutex theFaultsLock;

// The number must not be 0, which would never leave the loop.
bool IsPowerOfTen(int number) {
    while (number % 10 == 0) number /= 10;
    return number == 1;
}

void Tell(const std::string& line) {
    std::unique_lock lock(theFaultsLock);
    auto& fault = theFaults[line];
    const int64_t frame = Clock::Frame();
    const bool isNewFrame = fault.frames == 0 || frame != fault.lastFrame;
    // A frame without the fault starts the count anew: seen in frames 5, 6 and 8, it counts 1, 2,
    // 1.
    if (isNewFrame) fault.frames = frame == fault.lastFrame + 1 ? fault.frames + 1 : 1;
    fault.lastFrame = frame;
    const int frames = fault.frames;
    // Released before logging, so that a listener never runs with theFaultsLock held.
    lock.unlock();
    if (frames == 1) return Log::Error(line);
    if (isNewFrame && IsPowerOfTen(frames)) Log::Error("{} ({} frames)", line, frames);
}

}  // namespace

bool Guard(std::string_view what, const std::function<void()>& run) {
    try {
        run();
        return true;
    } catch (const std::exception& error) {
        Tell(std::string(what) + ": " + error.what());
    } catch (...) {
        Tell(std::string(what) + ": something unknown was thrown");
    }
    return false;
}

void ForgetFaults() {
    std::lock_guard lock(theFaultsLock);
    theFaults.clear();
}

}  // namespace engine
