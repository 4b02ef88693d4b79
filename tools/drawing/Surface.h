#pragma once

#include <cairo.h>

#include <memory>

#include "engine/draw/Pixels.h"

// What is drawn on.
using Surface = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;

// Throws engine::Error with one line.
Surface NewSurface(cairo_format_t format, int width, int height);

// To and from what the game reads; a mask has one channel.
engine::Pixels PixelsOf(cairo_surface_t* surface);
Surface SurfaceOf(const engine::Pixels& pixels);
