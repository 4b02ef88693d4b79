/*
 * Makes Cairo surfaces and copies pixels between them and the game's tightly packed rows. Both
 * directions go row by row, because Cairo may pad its rows, and swap red and blue unless the
 * surface is a mask.
 */
#include "tools/drawing/Surface.h"

#include <algorithm>

#include "engine/core/Error.h"

namespace {

// Cairo keeps a pixel as a word with blue in its lowest byte, the game has red first.
void SwapRedAndBlue(uint8_t* row, int width) {
    for (int x = 0; x < width; ++x) std::swap(row[x * 4], row[x * 4 + 2]);
}

// The stride is in bytes and may be larger than the width of a row's pixels.
uint8_t* RowOf(cairo_surface_t* surface, int y) {
    return cairo_image_surface_get_data(surface) +
           ptrdiff_t(y) * cairo_image_surface_get_stride(surface);
}

}  // namespace

Surface NewSurface(cairo_format_t format, int width, int height) {
    Surface surface(cairo_image_surface_create(format, width, height), &cairo_surface_destroy);
    // Cairo answers a surface in an error state, not null, when it can't make one.
    if (cairo_surface_status(surface.get()) != CAIRO_STATUS_SUCCESS)
        throw engine::Error("no picture of {} x {} can be made", width, height);
    return surface;
}

engine::Pixels PixelsOf(cairo_surface_t* surface) {
    // Cairo may hold back drawing; it must be finished before the bytes are read directly.
    cairo_surface_flush(surface);
    // Any format but A8 is read as four bytes a pixel.
    bool isMask = cairo_image_surface_get_format(surface) == CAIRO_FORMAT_A8;
    engine::Pixels pixels{cairo_image_surface_get_width(surface),
                          cairo_image_surface_get_height(surface), isMask ? 1 : 4};
    const size_t size = size_t(pixels.width) * pixels.channels;
    pixels.rows.resize(size * pixels.height);
    for (int y = 0; y < pixels.height; ++y) {
        uint8_t* row = &pixels.rows[y * size];
        std::copy_n(RowOf(surface, y), size, row);
        if (!isMask) SwapRedAndBlue(row, pixels.width);
    }
    return pixels;
}

Surface SurfaceOf(const engine::Pixels& pixels) {
    bool isMask = pixels.channels == 1;
    auto surface =
        NewSurface(isMask ? CAIRO_FORMAT_A8 : CAIRO_FORMAT_ARGB32, pixels.width, pixels.height);
    const size_t size = size_t(pixels.width) * pixels.channels;
    for (int y = 0; y < pixels.height; ++y) {
        uint8_t* row = RowOf(surface.get(), y);
        std::copy_n(&pixels.rows[y * size], size, row);
        if (!isMask) SwapRedAndBlue(row, pixels.width);
    }
    // Tells Cairo that the bytes were changed behind its back, so that it drops what it may have
    // cached.
    cairo_surface_mark_dirty(surface.get());
    return surface;
}
