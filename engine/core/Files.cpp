/*
 * Reads and replaces whole files through the system's own calls, and tests names before they
 * become paths. Write fills a neighbour ending in .new, flushes it and renames it over the target,
 * so a failure on the way leaves the old file as it was.
 */
#include "engine/core/Files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <filesystem>

#include "engine/core/Error.h"

namespace engine {

std::string Folders::builtIn, Folders::writable, Folders::cache;

namespace {

[[noreturn]] void ThrowFileError(const std::string& path) {
    throw Error("{}: {}", path, std::strerror(errno));
}

bool WriteAll(int file, std::string_view content) {
    while (!content.empty()) {
        ssize_t written = ::write(file, content.data(), content.size());
        if (written < 0 && errno == EINTR) continue;
        if (written < 0) return false;
        // One write may take only a part, so the rest goes round again.
        content.remove_prefix(static_cast<size_t>(written));
    }
    return true;
}

}  // namespace

std::optional<std::string> Files::Read(const std::string& path) {
    int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return std::nullopt;
    std::string content;
    struct stat info {};
    // A folder opens, too, and says that it is endless.
    if (::fstat(file, &info) == 0 && S_ISREG(info.st_mode))
        content.reserve(static_cast<size_t>(info.st_size));
    // The size only reserves memory; reading goes on to the end, so a file that grows or reports 0
    // still yields its content.
    char buffer[65536];
    ssize_t count;
    while ((count = ::read(file, buffer, sizeof buffer)) > 0 || (count < 0 && errno == EINTR))
        if (count > 0) content.append(buffer, static_cast<size_t>(count));
    ::close(file);
    if (count < 0) return std::nullopt;
    return content;
}

void Files::Write(const std::string& path, std::string_view content) {
    std::error_code ignored;
    auto folder = std::filesystem::path(path).parent_path();
    // A failure here shows up when the file is opened, and that error names the path.
    if (!folder.empty()) std::filesystem::create_directories(folder, ignored);

    std::string beside = path + ".new";
    int file = ::open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (file < 0) ThrowFileError(beside);
    // Flushed to disk before the rename, or a crash could leave the new name with missing content.
    bool isWritten = WriteAll(file, content) && ::fsync(file) == 0;
    // close and unlink can change errno, which ThrowFileError reads, so the first failure's value
    // is kept.
    int error = errno;
    if (::close(file) != 0 && isWritten) {
        isWritten = false;
        error = errno;
    }
    if (!isWritten || ::rename(beside.c_str(), path.c_str()) != 0) {
        if (!isWritten) errno = error;
        error = errno;
        ::unlink(beside.c_str());
        errno = error;
        ThrowFileError(path);
    }
}

bool Files::Exists(const std::string& path) {
    return ::access(path.c_str(), F_OK) == 0;
}

void Files::Remove(const std::string& path) {
    std::error_code ignored;
    std::filesystem::remove_all(path, ignored);
}

bool Files::IsSafeName(std::string_view name) {
    if (name.empty() || name.front() == '/') return false;
    if (name.find('\\') != name.npos || name.find('\0') != name.npos) return false;
    while (true) {
        size_t slash = name.find('/');
        // Tested part by part: a/../b fails at its second part, while a..b passes.
        if (name.substr(0, slash) == "..") return false;
        if (slash == name.npos) return true;
        name.remove_prefix(slash + 1);
    }
}

}  // namespace engine
