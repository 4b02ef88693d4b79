#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

typedef struct FT_FaceRec_* FT_Face;

namespace engine {

// How much nearer two letters of a font stand than their widths say: "To", "AV".
class Kerning {
 public:
    explicit Kerning(FT_Face face);
    // For size 1.
    float Between(char32_t before, char32_t after);

 private:
    FT_Face _face;
    std::vector<uint8_t> _table;  // "GPOS", as the font has it, behind two empty bytes
    std::unordered_map<uint64_t, float> _known;
};

}  // namespace engine
