#pragma once

#include <vector>

#include "engine/draw/Fan.h"
#include "engine/draw/Line.h"

namespace ui {

// Shows the areas that attacks reach, in a scene for developers. Places are those of the world,
// angles degrees, and directions those of a node: it faces the middle of a sector, and a rectangle
// lies before it. Outlines belong to this node; of the solid shapes only the last one is shown.
class DrawTool {
 public:
    using Points = std::vector<engine::Vec3>;

    static engine::Ref<engine::Line> GetLineRenderer(engine::Node& t);
    static void DrawLine(engine::Node& t, const engine::Vec3& start, const engine::Vec3& end);
    static void DrawSector(engine::Node& t, const engine::Vec3& center, float angle, float radius);
    static void DrawCircle(engine::Node& t, const engine::Vec3& center, float radius);
    static void DrawRectangle(engine::Node& t, const engine::Vec3& bottomMiddle, float length,
                              float width);
    // Upright, to the left or the right of the node.
    static void DrawRectangle2D(engine::Node& t, float distance, float length, float width);

    // All give the node that shows them.
    static engine::Ref<engine::Node> CreateMesh(const Points& vertices);
    static engine::Ref<engine::Node> DrawSectorSolid(engine::Node& t, const engine::Vec3& center,
                                                     float angle, float radius);
    static engine::Ref<engine::Node> DrawCircleSolid(engine::Node& t, const engine::Vec3& center,
                                                     float radius);
    static engine::Ref<engine::Node> DrawRectangleSolid(engine::Node& t,
                                                        const engine::Vec3& bottomMiddle,
                                                        float length, float width);
    static engine::Ref<engine::Node> DrawRectangleSolid2D(engine::Node& t, float distance,
                                                          float length, float width);

 private:
    static inline engine::Ref<engine::Node> go;
};

}  // namespace ui
