/*
 * Draws a sector of 100 degrees and radius 20 once, at the start.
 */
#include "ui/art/DrawSectorSolid.h"

#include "ui/art/DrawTool.h"

namespace ui {

COMPONENT(DrawSectorSolid) {}

void DrawSectorSolid::OnStart() {
    constexpr float KAngle = 100, KRadius = 20;
    DrawTool::DrawSector(Host(), Host().LocalPosition(), KAngle, KRadius);
}

}  // namespace ui
