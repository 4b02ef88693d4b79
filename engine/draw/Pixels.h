#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The largest side of a picture that every graphics card takes.
constexpr int KLargestTexture = 2048;

// A picture as graphics cards take it: rows from the top, colours multiplied by alpha.
//
// The build bakes pictures as such files, which are read forty times as fast as a PNG. They begin
// with a line, behind which zstd has packed the rows, 128 at a time:
//     pixels WIDTH HEIGHT CHANNELS
struct Pixels {
    int width = 0, height = 0;
    int channels = 4;  // RGBA, or 1: how much is covered
    std::vector<uint8_t> rows;

    // For where it is shown smaller: behind the rows follow those of the picture at half the size,
    // then at a quarter, down to one pixel.
    void AddHalves();
    void KeepHalves();         // the first of them takes the picture's place
    bool Halve();              // only the measures; false for one pixel
    size_t Size() const;       // of the rows of a picture so large
    void KeepTop(int height);  // before it has halves: the rows below go

    std::string Pack() const;  // without halves: to make them is quicker than to read them
    // At least so many rows from the top. None for any other file, and for a damaged one. The rows
    // take the place of old ones that are given, as new memory is slow. The head alone has no rows.
    static std::optional<Pixels> Unpack(std::string_view file, int top = KLargestTexture,
                                        std::vector<uint8_t> old = {});
    static std::optional<Pixels> Head(std::string_view file);
};

// From straight alpha, as PNG has it.
void MultiplyByAlpha(std::vector<uint8_t>& rgba);

}  // namespace engine
