#pragma once

#include <string>

// Draws the atlas "Atlas_HeroIcon" in OUTPUT/atlas from the baked figures in OUTPUT/puppets: of
// each a picture NAME for cards and lists, and of heroes a larger one, NAME_image.
void BakeHeads(const std::string& output, int threads);
