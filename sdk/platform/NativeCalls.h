#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/core/FromAbove.h"

namespace sdk {

// What the app has on the phone's side: its activity, which is its running screen, and classes that
// stand beside it. All of it is called by name; later answers reach a NativeReceiver.
class NativeCalls : public engine::FromAbove<NativeCalls> {
 public:
    struct Activity {  // as an argument: the app's own
        bool operator==(const Activity&) const = default;
    };
    using Value = std::variant<std::monostate, bool, int32_t, std::string, Activity>;
    using Values = std::vector<Value>;

    // Returns at once; the phone's side does it on its own thread.
    virtual void CallActivity(std::string_view /*method*/, const Values&) {}
    virtual Value AskActivity(std::string_view /*method*/, const Values&) { return {}; }
    virtual Value CallClass(std::string_view /*name*/, std::string_view /*method*/, const Values&) {
        return {};
    }
    // Of the object that the class gives as its "getInstance"; nothing when it gives none.
    virtual Value CallInstance(std::string_view /*name*/, std::string_view /*method*/,
                               const Values&) {
        return {};
    }
};

// The text that was given, or none.
inline std::string TextOf(const NativeCalls::Value& value) {
    auto text = std::get_if<std::string>(&value);
    return text ? *text : "";
}

}  // namespace sdk
