#pragma once

#include <filesystem>

// Bakes each atlas whose drawings have changed since the last time and removes those that have no
// drawings any more. Answers how many were baked. Throws std::runtime_error with one line for each
// fault. README.md describes the files.
int BakeAtlases(const std::filesystem::path& art, const std::filesystem::path& output);
