/*
 * Opens an archive with minizip and walks it one entry at a time: Next moves the handle's cursor
 * and reads the entry's name, and ExtractTo writes the entry the cursor stands on. The two share
 * that cursor and _name, so ExtractTo belongs after a Next that returned true.
 */
#include "resources/ZipFile.h"

#include <minizip/unzip.h>

#include <filesystem>
#include <fstream>

#include "engine/core/Error.h"
#include "engine/core/Files.h"

namespace resources {

ZipFile::ZipFile(std::string path) : _path(std::move(path)), _zip(unzOpen64(_path.c_str())) {
    Check(_zip);
}

ZipFile::~ZipFile() {
    if (_zip) unzClose(_zip);
}

void ZipFile::Check(bool isGood) const {
    // _name is empty until an entry was read, so a file that can't be opened is told as "is no ZIP
    // file".
    if (!isGood) throw engine::Error("{}: {}", _path, _name.empty() ? "is no ZIP file" : _name);
}

bool ZipFile::Next() {
    int result = _isOpen ? unzGoToNextFile(_zip) : unzGoToFirstFile(_zip);
    _isOpen = true;
    if (result == UNZ_END_OF_LIST_OF_FILE) return false;
    unz_file_info64 facts = {};
    Check(result == UNZ_OK &&
          unzGetCurrentFileInfo64(_zip, &facts, nullptr, 0, nullptr, 0, nullptr, 0) == UNZ_OK);
    // The first query gives only the length; the name is sized by it and filled by the second.
    _name.resize(facts.size_filename);
    unzGetCurrentFileInfo64(_zip, nullptr, _name.data(), _name.size(), nullptr, 0, nullptr, 0);
    return true;
}

void ZipFile::ExtractTo(const std::string& folder) const {
    if (!engine::Files::IsSafeName(_name)) return;
    auto target = folder + "/" + _name;
    std::error_code error;
    // For the entry "a/b.txt" this makes folder/a; for "a/" it makes the same folder and nothing
    // is written. If the folder of a file can't be made, Write fails to open its stream and
    // throws.
    std::filesystem::create_directories(target.substr(0, target.rfind('/')), error);
    if (!target.ends_with('/')) Write(target);
}

void ZipFile::Write(const std::string& target) const {
    Check(unzOpenCurrentFile(_zip) == UNZ_OK);
    std::ofstream file(target, std::ios::binary | std::ios::trunc);
    char chunk[1 << 14];
    int size;
    while ((size = unzReadCurrentFile(_zip, chunk, sizeof chunk)) > 0) file.write(chunk, size);
    bool isWhole = unzCloseCurrentFile(_zip) == UNZ_OK;  // compares the checksum
    // size is 0 at the entry's end and negative after a read error. The flush brings out write
    // errors that the buffer still hides.
    Check(size == 0 && isWhole && file.flush());
}

}  // namespace resources
