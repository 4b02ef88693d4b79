#pragma once

#include <vector>

#include "framework/UIManager.h"

namespace boot {

// The forms that open most, in the order in which they are made.
std::vector<framework::LoginForm> LoginForms();

}  // namespace boot
