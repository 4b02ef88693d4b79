#pragma once

#include <vector>

#include "tools/puppets/Atlas.h"

// What is drawn of a rendered sprite. Where it shows little things far apart, as gems around a
// body, each becomes a piece of its own, which takes less of a page. They are cut where nothing is
// drawn, so that no seam shows.
std::vector<Piece> CutUp(const Sprite& sprite, int channels);
