#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Whole files. Paths are UTF-8 with forward slashes.
class Files {
 public:
    // None when the file isn't there or can't be read.
    static std::optional<std::string> Read(const std::string& path);
    // Writes beside and renames, so that a reader sees the old or the new content, never a part.
    // Makes missing folders. Throws Error naming the file.
    static void Write(const std::string& path, std::string_view content);
    static bool Exists(const std::string& path);
    static void Remove(const std::string& path);  // a file or a whole folder; a missing one is fine

    // True for a relative name that stays below its folder: not empty or absolute, no "..",
    // backslash or NUL. Every name from outside is tested before it becomes a path.
    static bool IsSafeName(std::string_view name);
};

// Where the program keeps its things; set at program start and by tests. Without a slash at the
// end.
struct Folders {
    static std::string builtIn;   // read only: what the build made of content/
    static std::string writable;  // survives updates
    static std::string cache;     // the system may empty it
};

}  // namespace engine
