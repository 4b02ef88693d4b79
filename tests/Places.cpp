/*
 * Turns the path macros, which must be string literals, into strings; tableRows joins two folders
 * with a space.
 */
#include "tests/Places.h"

const std::string Places::source = SOURCE_DIR;
const std::string Places::assets = ASSETS;
const std::string Places::practice = PRACTICE;
const std::string Places::packTables = PACK_TABLES;
const std::string Places::fight = FIGHT;
const std::string Places::tableRows = SOURCE_DIR "/content " ASSETS "/../table_rows";
