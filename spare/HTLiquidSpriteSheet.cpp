/*
 * Cuts a sprite into a grid of smaller ones at the start, then picks one by the time that has
 * passed. The numbers of columns and rows are read just once, at the start, while the speed is
 * read at every update.
 */
#include "spare/HTLiquidSpriteSheet.h"

#include "engine/core/Clock.h"

namespace spare {

using namespace engine;

COMPONENT(HTLiquidSpriteSheet) {
    it.Has("columns", &HTLiquidSpriteSheet::uvAnimationTileX);
    it.Has("rows", &HTLiquidSpriteSheet::uvAnimationTileY);
    it.Has("framesPerSecond", &HTLiquidSpriteSheet::framesPerSecond);
}

void HTLiquidSpriteSheet::OnStart() {
    const auto sheet = Need<Picture>("")->GetSprite();
    if (!sheet) return;
    const Vec2 cells(uvAnimationTileX, uvAnimationTileY);
    // A full sheet of 4 columns and 2 rows has cells of 0.25 by 0.5, so column 1 of row 1 begins
    // at 0.25, 0.5. Adding the sheet's own corner keeps this right for a sheet that is part of a
    // larger picture.
    const Vec2 cell = sheet->uv.Size() / cells;
    for (int row = 0; row < uvAnimationTileY; ++row)
        for (int column = 0; column < uvAnimationTileX; ++column) {
            auto frame = std::make_shared<Sprite>(*sheet);
            frame->uv = {sheet->uv.x + cell.x * static_cast<float>(column),
                         sheet->uv.y + cell.y * static_cast<float>(row), cell.x, cell.y};
            frame->size = sheet->size / cells;
            _frames.push_back(frame);
        }
}

void HTLiquidSpriteSheet::OnUpdate() {
    // Without a sprite or cells there are no frames, and the remainder below would divide by zero.
    if (_frames.empty()) return;
    _seconds += Clock::Delta();
    // At 8 frames a second and 8 cells, 1.3 seconds give 10, and the remainder shows cell 2.
    const auto frame = static_cast<size_t>(_seconds * framesPerSecond) % _frames.size();
    Need<Picture>("")->SetSprite(_frames[frame]);
}

}  // namespace spare
