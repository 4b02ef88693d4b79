#pragma once

#include <vector>

#include "engine/draw/Font.h"
#include "engine/ui/Letters.h"

namespace engine {

// Letters set in lines, without regard to where the lines stand.
struct Lines {
    struct Line {
        size_t first, end;  // letters
        float width;
        float size;  // of the largest letter
    };
    struct Faces {
        FontRef plain, bold;
        Font& Of(const Letters::Format& format) const { return format.isBold ? *bold : *plain; }
    };

    // Ideographs break anywhere but before and after certain signs; Korean and Latin words stay
    // whole unless one is longer than a line. Width 0: only at line ends of the text itself.
    static Lines Break(const Letters& letters, const Faces& faces, float size, float width);

    std::vector<Line> all;
    float width = 0;   // of the longest line
    float height = 0;  // with a line spacing of 1
};

// From one letter to where the next one begins.
float AdvanceOf(const Letters& letters, size_t index, const Lines::Faces& faces, float size);

}  // namespace engine
