/*
 * Maps a whole file read-only when constructed and unmaps it when destroyed; _bytes holds the
 * address and length that both need.
 */
#include "engine/core/MappedFile.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>

#include "engine/core/Error.h"

namespace engine {

MappedFile::MappedFile(const std::string& path) {
    int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    struct stat facts = {};
    void* place = nullptr;
    // mmap refuses a length of 0, so an empty file isn't mapped and Bytes() is empty.
    if (file >= 0 && ::fstat(file, &facts) == 0 && facts.st_size > 0)
        place =
            ::mmap(nullptr, static_cast<size_t>(facts.st_size), PROT_READ, MAP_PRIVATE, file, 0);
    // Kept now, as close may overwrite errno.
    int error = errno;
    // The mapping outlasts the descriptor.
    if (file >= 0) ::close(file);
    if (file < 0 || place == MAP_FAILED) throw Error("{}: {}", path, std::strerror(error));
    if (place) _bytes = {static_cast<const char*>(place), static_cast<size_t>(facts.st_size)};
}

MappedFile::~MappedFile() {
    if (!_bytes.empty()) ::munmap(const_cast<char*>(_bytes.data()), _bytes.size());
}

}  // namespace engine
