#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace sdk {

// Hears what the phone's side tells by itself, under the name by which it knows the receiver:
//     NativeReceiver _links{"Maker", {{"OnGetApkUrl", [](const std::string& link) { ... }}}};
class NativeReceiver {
 public:
    using Operation = std::function<void(const std::string& text)>;

    NativeReceiver(std::string name, std::map<std::string, Operation, std::less<>> operations);
    ~NativeReceiver();
    NativeReceiver(const NativeReceiver&) = delete;

    // For the platform, on the game's main thread. False when nobody hears it.
    static bool Send(std::string_view receiver, std::string_view operation,
                     const std::string& text);

 private:
    const std::string _name;
    const std::map<std::string, Operation, std::less<>> _operations;
};

}  // namespace sdk
