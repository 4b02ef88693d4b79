#include "engine/device/PlatformFolders.h"

#include <sys/stat.h>

#include <cstdlib>
#include <filesystem>

#include "engine/core/Files.h"

namespace engine {
namespace {

// The variable if it names an absolute path, else the usual folder below the home folder.
std::string BaseFolder(const char* variable, const std::string& usual) {
    const char* set = std::getenv(variable);
    if (set && *set == '/') return set;
    const char* home = std::getenv("HOME");
    return std::string(home && *home == '/' ? home : "/tmp") + "/" + usual;
}

std::string Make(const std::string& folder) {
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    ::chmod(folder.c_str(), 0700);
    return folder;
}

}  // namespace

void UsePlatformFolders(const std::string& program) {
    Folders::writable = Make(BaseFolder("XDG_DATA_HOME", ".local/share") + "/" + program);
    Folders::cache = Make(BaseFolder("XDG_CACHE_HOME", ".cache") + "/" + program);
}

}  // namespace engine
