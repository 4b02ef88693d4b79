#include "resources/Unpacking.h"

#include <cerrno>
#include <cstring>
#include <filesystem>

#include "engine/core/Error.h"
#include "engine/core/Files.h"

namespace resources {

Unpacking::Unpacking(std::string_view archive, std::string folder)
    : _folder(std::move(folder)), _archive(archive) {}

bool Unpacking::Step() {
    if (!_file.is_open()) {
        if (!_archive.Next()) return false;
        if (engine::Files::IsSafeName(_archive.Name())) OpenFile();
        return true;
    }
    auto piece = _archive.Read();
    _file.write(piece.data(), static_cast<std::streamsize>(piece.size()));
    if (piece.empty()) _file.close();
    Check();
    return true;
}

void Unpacking::OpenFile() {
    _path = _folder + "/" + _archive.Name();
    std::error_code error;
    std::filesystem::create_directories(std::filesystem::path(_path).parent_path(), error);
    _file.open(_path, std::ios::binary | std::ios::trunc);
    Check();
}

void Unpacking::Check() const {
    if (!_file) throw engine::Error("{}: {}", _path, std::strerror(errno));
}

}  // namespace resources
