#pragma once

#include "engine/draw/DrawList.h"
#include "engine/draw/Painting.h"

// How often each pixel of the screen is filled, on average: what graphics cards spend their time
// on.
double FillingOf(const engine::DrawList& list);
// Of the rows that forms leave open: see Painter::Opening.
double FillingOf(const engine::Painting& painting, const engine::Rect& opening);
