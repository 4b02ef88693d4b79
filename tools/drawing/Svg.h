#pragma once

#include <cairo.h>

#include <memory>
#include <string>

using Surface = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;

// Both throw engine::Error with one line.
Surface NewSurface(cairo_format_t format, int width, int height);
// Draws a whole SVG document into a picture of so many pixels. The name is for errors.
Surface DrawSvg(const std::string& name, const std::string& document, int width, int height);
