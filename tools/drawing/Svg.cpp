/*
 * Parses an SVG document with librsvg and renders it through Cairo onto a new surface. Failures of
 * parsing and of rendering end in the same throw.
 */
#include "tools/drawing/Svg.h"

#include <librsvg/rsvg.h>

#include "engine/core/Error.h"

Surface DrawSvg(const std::string& name, const std::string& document, int width, int height) {
    GError* error = nullptr;
    std::unique_ptr<RsvgHandle, decltype(&g_object_unref)> drawing(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(document.data()), document.size(),
                                  &error),
        &g_object_unref);
    auto surface = NewSurface(CAIRO_FORMAT_ARGB32, width, height);
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> cairo(cairo_create(surface.get()),
                                                             &cairo_destroy);
    // The document is fitted into this rectangle, here the whole surface.
    RsvgRectangle whole{0, 0, double(width), double(height)};
    // After a failed parse the drawing is null, and the error is already set.
    if (!drawing || !rsvg_handle_render_document(drawing.get(), cairo.get(), &whole, &error)) {
        // Copied first, because clearing the error frees its message.
        std::string why = error ? error->message : "unknown";
        g_clear_error(&error);
        throw engine::Error("{} can't be drawn: {}", name, why);
    }
    cairo_surface_flush(surface.get());
    return surface;
}
