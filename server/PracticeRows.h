#pragma once

#include <string>
#include <vector>

namespace server {

// The rows of a small table in content/practice, cells between "|". Names of columns are a row,
// too. Lines that begin with # and empty ones are left out.
std::vector<std::vector<std::string>> PracticeRows(const std::string& text);

}  // namespace server
