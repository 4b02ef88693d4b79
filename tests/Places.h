#pragma once

#include <string>

// Where tests find files. Only Places.cpp is compiled with these paths, so that all clones share
// what the compiler's cache keeps of the others.
struct Places {
    static const std::string source;      // the repository
    static const std::string assets;      // what the running game reads
    static const std::string practice;    // what the practice server starts from
    static const std::string packTables;  // programs
    static const std::string fight;
    static const std::string tableRows;  // folders, as pack_tables takes them
};
