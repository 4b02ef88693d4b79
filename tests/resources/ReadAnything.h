#pragma once

#include <string_view>

#include "engine/core/Error.h"
#include "resources/ArchiveReader.h"
#include "resources/Bundle.h"

namespace resources {

// Reads any bytes as what they may be. Whatever they are, an Error is the worst that may come of
// it. The fuzzer calls it, and the tests with what the fuzzer found.
inline void ReadAnything(std::string_view bytes) {
    try {
        ArchiveReader archive(bytes);
        size_t left = 1 << 20;
        while (archive.Next())
            for (auto piece = archive.Read(); !piece.empty(); piece = archive.Read()) {
                if (piece.size() > left) return;
                left -= piece.size();
            }
    } catch (const engine::Error&) {
    }
    try {
        Bundle::FromBytes(std::string(bytes), "bundle");
    } catch (const engine::Error&) {
    }
}

}  // namespace resources
