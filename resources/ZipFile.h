#pragma once

#include <string>

namespace resources {

// Walks through the entries of a ZIP file. All of it throws Error naming the file.
class ZipFile {
 public:
    explicit ZipFile(std::string path);
    ZipFile(const ZipFile&) = delete;
    ZipFile& operator=(const ZipFile&) = delete;
    ~ZipFile();

    bool Next();  // false after the last
    // Writes the entry, a file or a folder, below the folder; one that would leave it is passed
    // over.
    void ExtractTo(const std::string& folder) const;

 private:
    void Write(const std::string& target) const;
    void Check(bool isGood) const;

    std::string _path, _name;
    void* _zip;
    bool _isOpen = false;  // on an entry
};

}  // namespace resources
