#pragma once

#include <string>

namespace boot {

// The second button of dialogs that leave the player no way on: the publisher's builds offer help,
// the maker's quit.
class CustomerService {
 public:
    static bool IsOffered();
    static std::string ButtonText();
    static void Open();  // without a help page it quits, too
};

}  // namespace boot
