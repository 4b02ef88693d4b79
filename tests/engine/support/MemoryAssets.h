/*
 * Serves assets from a map that the test fills; a path must match its key exactly, and an unlisted
 * one gives nullopt.
 */
#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Assets.h"

// Assets that a test writes.
struct MemoryAssets : engine::AssetSource {
    std::map<std::string, std::string> files;
    std::optional<std::string> Read(std::string_view path) override {
        auto found = files.find(std::string(path));
        return found == files.end() ? std::nullopt : std::optional(found->second);
    }
};
