#pragma once

#include <functional>
#include <optional>
#include <string>

namespace resources {

// The data files that came with the program. Elsewhere they lie in a folder; in an Android package
// only the platform can read them, and sets how.
struct PackageFiles {
    using Reader = std::function<std::optional<std::string>(const std::string& name)>;

    static void SetReader(Reader reader);  // none: the folder
    static bool ArePacked();
    static std::optional<std::string> Read(const std::string& name);
};

}  // namespace resources
