#include "engine/core/Log.h"

#include <cstdio>
#include <exception>
#include <mutex>

namespace engine {
namespace {

std::mutex theLock;
bool isSilent = false;
Log::Listener theListener;
std::FILE* theFile = nullptr;

constexpr const char* KNames[] = {"", "warning: ", "error: "};

}  // namespace

void Log::SetSilent(bool silent) {
    isSilent = silent;
}

void Log::SetListener(Listener listener) {
    std::lock_guard lock(theLock);
    theListener = std::move(listener);
}

void Log::SetFile(const std::string& path) {
    std::lock_guard lock(theLock);
    if (theFile) std::fclose(theFile);
    theFile = path.empty() ? nullptr : std::fopen(path.c_str(), "a");
}

void Log::Write(LogLevel level, std::string_view line) {
    std::lock_guard lock(theLock);
    if (theListener) theListener(level, line);
    if (isSilent) return;
    for (std::FILE* out : {stderr, theFile}) {
        if (!out) continue;
        std::fprintf(out, "%s%.*s\n", KNames[static_cast<int>(level)],
                     static_cast<int>(line.size()), line.data());
        std::fflush(out);
    }
}

bool Guard(std::string_view what, const std::function<void()>& run) {
    try {
        run();
        return true;
    } catch (const std::exception& error) {
        Log::Error(std::string(what) + ": " + error.what());
    } catch (...) {
        Log::Error(std::string(what) + ": something unknown was thrown");
    }
    return false;
}

}  // namespace engine
