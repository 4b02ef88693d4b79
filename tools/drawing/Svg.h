#pragma once

#include <cairo.h>

#include <string>

#include "tools/drawing/Surface.h"

// Draws a whole SVG document into a picture of so many pixels. Throws engine::Error with the name.
Surface DrawSvg(const std::string& name, const std::string& document, int width, int height);
