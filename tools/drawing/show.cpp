// To look at what was baked: show_pixels build/assets/atlas/Icons.pixels icons.png
#include <fstream>
#include <iostream>
#include <iterator>

#include "tools/drawing/Surface.h"

// Unpacks the file, turns it into a Cairo surface and lets Cairo write the PNG. Answers 2 for
// wrong use and 1 when reading or writing fails.
int main(int count, char** words) {
    if (count != 3) {
        std::cerr << "show_pixels FILE.pixels FILE.png\n";
        return 2;
    }
    std::ifstream in(words[1], std::ios::binary);
    auto pixels = engine::Pixels::Unpack(std::string(std::istreambuf_iterator<char>(in), {}));
    if (!pixels) {
        std::cerr << words[1] << " holds no pixels\n";
        return 1;
    }
    // The temporary surface lives until the end of this statement, long enough for the writing.
    auto status = cairo_surface_write_to_png(SurfaceOf(*pixels).get(), words[2]);
    if (status != CAIRO_STATUS_SUCCESS)
        std::cerr << words[2] << ": " << cairo_status_to_string(status) << '\n';
    return status == CAIRO_STATUS_SUCCESS ? 0 : 1;
}
