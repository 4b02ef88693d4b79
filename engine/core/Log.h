#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine {

enum class LogLevel { Info, Warning, Error };

// One line a call. The switch silences console and file; a listener hears everything.
class Log {
 public:
    using Listener = std::function<void(LogLevel, std::string_view)>;

    static void Info(std::string_view line) { Write(LogLevel::Info, line); }
    static void Warning(std::string_view line) { Write(LogLevel::Warning, line); }
    static void Error(std::string_view line) { Write(LogLevel::Error, line); }

    static void SetSilent(bool silent);
    static void SetListener(Listener listener);
    static void SetFile(const std::string& path);

 private:
    static void Write(LogLevel level, std::string_view line);
};

// Runs one callback; what it throws is logged with the callback's name and ends that callback only.
// What comes back in each frame is logged once, and then its number after 10, 100, 1000 frames.
bool Guard(std::string_view what, const std::function<void()>& run);
// For a new engine, which counts its frames anew.
void ForgetFaults();

}  // namespace engine
