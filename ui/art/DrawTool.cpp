/*
 * Computes the points of sectors, circles and rectangles and hands them to one of two displays. An
 * outline goes into the Line of the node it is drawn for, a solid shape into one Fan that all
 * callers share. Both use the same point functions, so the outline and the solid form of a shape
 * agree. A further draw into the same display replaces the points that were there.
 */
#include "ui/art/DrawTool.h"

#include "engine/core/Engine.h"
#include "ui/art/MathTool.h"

namespace ui {

using namespace engine;
using Points = DrawTool::Points;

namespace {

constexpr float KOutlineWidth = 0.1f;
constexpr Color KSolidColor{105 / 255.f, 243 / 255.f, 1, 157 / 255.f};
const Vec3 KSolidPlace(0, -1, 0.1f);

// From the node's forward direction, turned by so many degrees.
Vec3 Ray(const Node& t, float degrees) {
    // The turn is about the y axis and comes after the node's own rotation, so 0 degrees is
    // straight ahead.
    return FromAngles({0, degrees, 0}) * t.Forward();
}

// Its last ray ends a little before the angle does.
Points Sector(const Node& t, const Vec3& center, float angle, float radius) {
    constexpr int KRays = 98;
    Points points{center};
    // With an angle of 100, k from 0 to 97 gives rays from -50 to 47 degrees, one degree apart.
    for (int k = 0; k < KRays; ++k)
        points.push_back(center + radius * Ray(t, angle / 100 * static_cast<float>(k) - angle / 2));
    return points;
}

Points Circle(const Node& t, const Vec3& center, float radius) {
    constexpr int KParts = 100;
    Points points;
    // The last of the 101 points, at 360 degrees, falls on the first, which is why DrawCircle does
    // without Closed.
    for (int k = 0; k <= KParts; ++k)
        points.push_back(center + radius * Ray(t, 360.f / KParts * static_cast<float>(k)));
    return points;
}

Points Rectangle(const Node& t, const Vec3& bottomMiddle, float length, float width) {
    // The corners below go round the edge in order; in another order the outline would cross
    // itself.
    const Vec3 side = t.Rotation() * Vec3(width / 2, 0, 0), along = t.Forward() * length;
    return {bottomMiddle - side, bottomMiddle - side + along, bottomMiddle + side + along,
            bottomMiddle + side};
}

Points Rectangle2D(const Node& t, float distance, float length, float width) {
    // Only left or right counts here, not the exact forward direction. A node at x 10 that faces
    // left, with distance 1 and length 5, gets a rectangle from x 9 to x 4; the width is its
    // height, half above and half below the node.
    const float way = MathTool::IsFacingRight(t) ? 1 : -1;
    const Vec3 base(t.Position().x + way * distance, t.Position().y, 0);
    const Vec3 up(0, width / 2, 0), along(way * length, 0, 0);
    return {base + up, base + along + up, base + along - up, base - up};
}

Points Closed(Points points) {
    // Needs at least one point, as front() of an empty vector is undefined.
    points.push_back(points.front());
    return points;
}

}  // namespace

// ---- outlines

Ref<Line> DrawTool::GetLineRenderer(Node& t) {
    const auto line = t.GetOrAdd<Line>();
    line->width = KOutlineWidth;
    return line;
}

void DrawTool::DrawLine(Node& t, const Vec3& start, const Vec3& end) {
    GetLineRenderer(t)->points = {start, end};
}

void DrawTool::DrawSector(Node& t, const Vec3& center, float angle, float radius) {
    GetLineRenderer(t)->points = Closed(Sector(t, center, angle, radius));
}

void DrawTool::DrawCircle(Node& t, const Vec3& center, float radius) {
    GetLineRenderer(t)->points = Circle(t, center, radius);
}

void DrawTool::DrawRectangle(Node& t, const Vec3& bottomMiddle, float length, float width) {
    GetLineRenderer(t)->points = Closed(Rectangle(t, bottomMiddle, length, width));
}

void DrawTool::DrawRectangle2D(Node& t, float distance, float length, float width) {
    GetLineRenderer(t)->points = Closed(Rectangle2D(t, distance, length, width));
}

// ---- solid

Ref<Node> DrawTool::CreateMesh(const Points& vertices) {
    // Place and colour are set once, when the node is made; later calls change nothing but the
    // points.
    if (!go) {
        go = Engine::Current().Root().AddChild("SkillUI");
        go->SetPosition(KSolidPlace);
        go->Add<Fan>()->color = KSolidColor;
    }
    go->Get<Fan>()->points = vertices;
    return go;
}

Ref<Node> DrawTool::DrawSectorSolid(Node& t, const Vec3& center, float angle, float radius) {
    return CreateMesh(Sector(t, center, angle, radius));
}

Ref<Node> DrawTool::DrawCircleSolid(Node& t, const Vec3& center, float radius) {
    return CreateMesh(Circle(t, center, radius));
}

Ref<Node> DrawTool::DrawRectangleSolid(Node& t, const Vec3& bottomMiddle, float length,
                                       float width) {
    return CreateMesh(Rectangle(t, bottomMiddle, length, width));
}

Ref<Node> DrawTool::DrawRectangleSolid2D(Node& t, float distance, float length, float width) {
    return CreateMesh(Rectangle2D(t, distance, length, width));
}

}  // namespace ui
