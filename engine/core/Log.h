#pragma once

#include <fmt/core.h>

#include <functional>
#include <string>
#include <string_view>
#include <utility>

namespace engine {

enum class LogLevel { Info, Warning, Error };

// One line a call, as fmt writes it: Log::Error("sprite {} is missing", name). The switch silences
// the console; a listener hears everything.
class Log {
 public:
    using Listener = std::function<void(LogLevel, std::string_view)>;

    template <class... Args>
    using Text = fmt::format_string<Args...>;

    static void Info(std::string_view line) { Write(LogLevel::Info, line); }
    static void Warning(std::string_view line) { Write(LogLevel::Warning, line); }
    static void Error(std::string_view line) { Write(LogLevel::Error, line); }
    template <class First, class... Rest>
    static void Info(Text<First, Rest...> text, First&& first, Rest&&... rest) {
        Info(fmt::format(text, std::forward<First>(first), std::forward<Rest>(rest)...));
    }
    template <class First, class... Rest>
    static void Warning(Text<First, Rest...> text, First&& first, Rest&&... rest) {
        Warning(fmt::format(text, std::forward<First>(first), std::forward<Rest>(rest)...));
    }
    template <class First, class... Rest>
    static void Error(Text<First, Rest...> text, First&& first, Rest&&... rest) {
        Error(fmt::format(text, std::forward<First>(first), std::forward<Rest>(rest)...));
    }

    static void SetSilent(bool silent);
    static void SetListener(Listener listener);

 private:
    static void Write(LogLevel level, std::string_view line);
};

// Runs one callback; what it throws is logged with the callback's name and ends that callback only.
// What comes back in each frame is logged once, and then its number after 10, 100, 1000 frames.
bool Guard(std::string_view what, const std::function<void()>& run);
// For a new engine, which counts its frames anew.
void ForgetFaults();

}  // namespace engine
