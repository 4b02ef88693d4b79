#pragma once

#include <lzma.h>

#include <cstdint>
#include <string>
#include <string_view>

namespace resources {

// Reads a resource archive from its first byte to its last, a piece at a time: 5 bytes say how all
// files are coded, then each file has its path, its LZMA stream and its size.
class ArchiveReader {
 public:
    static constexpr int64_t KMaxBytes = int64_t(2) << 30;  // of an archive, and of what it holds

    // The bytes must outlive the reader. Throws Error when they are no archive.
    explicit ArchiveReader(std::string_view archive);
    ArchiveReader(const ArchiveReader&) = delete;
    ArchiveReader& operator=(const ArchiveReader&) = delete;
    ~ArchiveReader();

    // Goes to the next file, whether or not this one was read; false after the last one. Throws
    // Error when it is cut off.
    bool Next();
    const std::string& Name() const { return _name; }

    // The next bytes of the file, none at its end. Throws Error when they are damaged.
    std::string_view Read();

    // How much of the archive the files before this one take. It never comes to 100.
    int Percentage() const;

 private:
    uint32_t TakeNumber(size_t bytes);
    std::string_view Take(size_t bytes);
    void Begin(std::string_view packed, uint32_t size);
    [[noreturn]] void Fail(std::string_view what) const;

    std::string_view _archive, _rest;
    std::string _name;
    int64_t _counted = 0, _unpacked = 0;
    lzma_options_lzma _coding = {};
    uint32_t _dictionary = 0;
    lzma_stream _stream = LZMA_STREAM_INIT;
    bool _isAtEnd = true;
    std::string _buffer;
};

}  // namespace resources
