#pragma once

#include <string>

// Parts of the main screen that are there and shouldn't be, or the other way round; empty: none.
std::string WrongOnScreen();
