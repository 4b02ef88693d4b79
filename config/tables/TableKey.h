#pragma once

#include <string_view>

// The key of the table files: the build setting TABLE_KEY.
extern const std::string_view KTableKey;
