#pragma once

#include <string>
#include <vector>

// Writes a resource archive with a bundle for each of these assets and for what they need, and
// their manifest; for all assets of the folder when none is named. Throws Error for an unknown one.
void WriteArchive(const std::string& assets, const std::string& archive,
                  const std::vector<std::string>& paths = {});
