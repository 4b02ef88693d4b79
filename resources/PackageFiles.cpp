#include "resources/PackageFiles.h"

#include "engine/core/Files.h"

namespace resources {
namespace {

PackageFiles::Reader theReader;

}  // namespace

void PackageFiles::SetReader(Reader reader) {
    theReader = std::move(reader);
}

bool PackageFiles::ArePacked() {
    return bool(theReader);
}

std::optional<std::string> PackageFiles::Read(const std::string& name) {
    return theReader ? theReader(name) : engine::Files::Read(engine::Folders::builtIn + "/" + name);
}

}  // namespace resources
