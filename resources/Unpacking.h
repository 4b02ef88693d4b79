#pragma once

#include <fstream>

#include "resources/ArchiveReader.h"

namespace resources {

// Unpacks a resource archive into a folder, a piece at a time. Files whose names would leave the
// folder are passed over.
//     while (unpacking.Step()) ...
class Unpacking {
 public:
    // The archive's bytes must outlive it. Throws Error when they are no archive.
    Unpacking(std::string_view archive, std::string folder);

    // False when all is there. Throws Error for a damaged archive or a full disk; what is in the
    // folder then is no use.
    bool Step();
    int Percentage() const { return _archive.Percentage(); }

 private:
    void OpenFile();
    void Check() const;

    std::string _folder, _path;
    ArchiveReader _archive;
    std::ofstream _file;
};

}  // namespace resources
