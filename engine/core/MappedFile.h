#pragma once

#include <string>
#include <string_view>

namespace engine {

// A file's bytes without a copy in memory. They stay readable when the file is replaced or removed;
// whoever writes it in place spoils them.
class MappedFile {
 public:
    // Throws Error naming the file.
    explicit MappedFile(const std::string& path);
    MappedFile(const MappedFile&) = delete;
    MappedFile& operator=(const MappedFile&) = delete;
    ~MappedFile();

    std::string_view Bytes() const { return _bytes; }

 private:
    std::string_view _bytes;
};

}  // namespace engine
