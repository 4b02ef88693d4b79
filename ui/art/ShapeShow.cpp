/*
 * Goes endlessly through a table of drawing functions and shows one shape at a time. At the start
 * it hides the loading form and runs the routine, which empties both displays, draws the next
 * shape and waits.
 */
#include "ui/art/ShapeShow.h"

#include "framework/UIManager.h"
#include "ui/art/DrawTool.h"

namespace ui {

using namespace engine;

COMPONENT(ShapeShow) {
    it.Has("seconds", &ShapeShow::seconds);
}

namespace {

constexpr float KAngle = 60, KRadius = 5, KDistance = 1, KLength = 5, KWidth = 3;

using Draw = void (*)(Node& t, const Vec3& place);
// The order here is the order of showing. The two 2D shapes ignore the place they are given, since
// DrawTool takes it from the node itself.
constexpr Draw KShapes[] = {
    [](Node& t, const Vec3& place) { DrawTool::DrawLine(t, place, place + t.Forward() * KLength); },
    [](Node& t, const Vec3& place) { DrawTool::DrawSector(t, place, KAngle, KRadius); },
    [](Node& t, const Vec3& place) { DrawTool::DrawCircle(t, place, KRadius); },
    [](Node& t, const Vec3& place) { DrawTool::DrawRectangle(t, place, KLength, KWidth); },
    [](Node& t, const Vec3&) { DrawTool::DrawRectangle2D(t, KDistance, KLength, KWidth); },
    [](Node& t, const Vec3& place) { DrawTool::DrawSectorSolid(t, place, KAngle, KRadius); },
    [](Node& t, const Vec3& place) { DrawTool::DrawCircleSolid(t, place, KRadius); },
    [](Node& t, const Vec3& place) { DrawTool::DrawRectangleSolid(t, place, KLength, KWidth); },
    [](Node& t, const Vec3&) { DrawTool::DrawRectangleSolid2D(t, KDistance, KLength, KWidth); },
};

}  // namespace

void ShapeShow::OnStart() {
    framework::UIManager::instance().ui_Loading->Host().SetActive(false);
    Run(ShowAll());
}

Routine ShapeShow::ShowAll() {
    for (size_t i = 0;; i = (i + 1) % std::size(KShapes)) {
        // Outlines and solid shapes live on different nodes, so both are emptied; otherwise the
        // last outline would stay beside the first solid shape.
        DrawTool::GetLineRenderer(Host())->points.clear();
        DrawTool::CreateMesh({});
        KShapes[i](Host(), Host().Position());
        co_await Seconds(seconds);
    }
}

}  // namespace ui
