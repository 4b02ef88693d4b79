/*
 * Keeps a list of all living receivers, which enter in their constructor and leave in their
 * destructor, and Send looks there by name.
 */
#include "sdk/platform/NativeReceiver.h"

#include <algorithm>
#include <vector>

namespace sdk {

static std::vector<const NativeReceiver*>& All() {
    // Made on first use, so even a receiver with static lifetime finds the list ready.
    static std::vector<const NativeReceiver*> all;
    return all;
}

NativeReceiver::NativeReceiver(std::string name,
                               std::map<std::string, Operation, std::less<>> operations)
    : _name(std::move(name)), _operations(std::move(operations)) {
    All().push_back(this);
}

NativeReceiver::~NativeReceiver() {
    std::erase(All(), this);
}

bool NativeReceiver::Send(std::string_view receiver, std::string_view operation,
                          const std::string& text) {
    // With two receivers of one name, the earlier one hears everything.
    const auto found = std::ranges::find(All(), receiver, &NativeReceiver::_name);
    if (found == All().end()) return false;
    const auto& operations = (*found)->_operations;
    const auto known = operations.find(operation);
    if (known == operations.end()) return false;
    known->second(text);
    return true;
}

}  // namespace sdk
