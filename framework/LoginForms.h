#pragma once

#include <string>
#include <vector>

namespace framework {

// A form that is made at login, so that it opens at once later.
struct LoginForm {
    std::string name;
    int loadingMax = 0;  // where the loading bar may go once it is made; 0: no further
};

// In the order in which they are made.
std::vector<LoginForm> LoginForms();

}  // namespace framework
