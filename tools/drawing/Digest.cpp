/*
 * Hashes texts in sequence; the newline keeps "ab", "c" apart from "a", "bc".
 */
#include "tools/drawing/Digest.h"

void Digest::Add(std::string_view text) {
    auto add = [this](unsigned char byte) { _hash = (_hash ^ byte) * 1099511628211u; };
    for (char letter : text) add(static_cast<unsigned char>(letter));
    add('\n');
}
