#pragma once

#include <string>
#include <vector>

namespace resources {

// Writes and reads resource archives; ArchiveReader.h has their form.
class LZMA {
 public:
    // Packs files and whole folders. A file is named by its own name, what lies in a folder by that
    // folder's name and its path in it. A path that isn't there is one line in the log. Throws
    // Error for a file that the form can't hold; then there is no archive.
    static void Compress(const std::vector<std::string>& inPaths, const std::string& outFile);

    // Throws Error when the archive is missing or damaged, or the disk full.
    static void Decompress(const std::string& inFile, const std::string& outDir);
};

}  // namespace resources
