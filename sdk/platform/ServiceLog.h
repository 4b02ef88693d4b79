#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "player/Reports.h"
#include "sdk/platform/NativeCalls.h"

namespace sdk {

// A line for each call of the services around the game. Tokens, payments, ids of accounts and
// devices go to the services, never into a log: there they are "***".
class ServiceLog {
 public:
    using Write = std::function<void(const std::string& line)>;
    enum class Secrets { Hidden, Shown };  // shown in tests, which compare them
    explicit ServiceLog(Write write, Secrets secrets = Secrets::Hidden)
        : _write(std::move(write)), _secrets(secrets) {}

    // "films Load 7": who, what, and its values, without empty ones.
    template <class... Values>
    void Tell(std::string_view call, const Values&... values) {
        std::string line(call);
        for (const std::string& text : {std::string(), Text(values)...})
            if (!text.empty()) line += " " + text;
        _write(line);
    }
    std::string Secret(const std::string& text) const;
    // The value that stands under this name: of a property, or given to a method.
    std::string Named(std::string_view name, const std::string& text) const;

    static std::string Text(const std::string& text) { return text; }
    static std::string Text(const char* text) { return text; }
    static std::string Text(bool value) { return value ? "true" : "false"; }
    static std::string Text(int value) { return std::to_string(value); }
    static std::string Text(double value);
    static std::string Text(const player::Reports::Value& value);
    static std::string Text(const NativeCalls::Value& value);

 private:
    const Write _write;
    const Secrets _secrets;
};

}  // namespace sdk
