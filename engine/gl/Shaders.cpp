/*
 * Puts together the GLSL text of both halves of a program from shared pieces, for the interface,
 * flats and facets. The corner half places a corner, picks its material's values by index and
 * hands them on unblended. The point half colours a pixel with Paint(), which comes from
 * PaintSource(), and in the scene adds fog and darkness afterwards. The pieces meet by name, so an
 * output of one half and its input in the other must change together.
 */
#include "engine/gl/Shaders.h"

#include <fmt/format.h>

#include "engine/draw/Bundles.h"
#include "engine/gl/Paints.h"

namespace engine {
namespace {

// GLSL wants the version before everything else, so this piece leads both halves. By the rules of
// std140 the block takes 144 bytes: 64 for the matrix, 48 for three vectors, 16 for the two pairs
// and 16 for the four numbers.
constexpr char KPass[] = R"(#version 300 es
precision highp float;
layout(std140) uniform Pass {
    mat4 toClip;
    vec4 sight;
    vec4 ambient, fog;
    vec2 fogRange, screen;
    float upwards, darkness, bottom, time;
};
)";

// The values of the materials that are drawn together, and those of the corner's own. All corners
// of a triangle have the same.
constexpr char KMaterials[] = R"(
layout(location = 4) in vec2 choice;
uniform vec4 _Flash[KMaterials], _GreyTone[KMaterials], _GreyBase[KMaterials];
uniform vec4 _Bright[KMaterials], _Alpha[KMaterials], _Grey[KMaterials], _Add[KMaterials];
uniform vec4 _Lit[KMaterials];
flat out int picture;
flat out vec4 flash, greyTone, greyBase;
flat out float bright, alpha, grey, add, lit;
void Choose() {
    picture = int(choice.x);
    int i = int(choice.y);
    flash = _Flash[i], greyTone = _GreyTone[i], greyBase = _GreyBase[i];
    bright = _Bright[i].x, alpha = _Alpha[i].x, grey = _Grey[i].x, add = _Add[i].x;
    lit = _Lit[i].x;
}
)";

// Maps 0 to the screen's size onto -1 to 1: with 1000 across, 250 becomes -0.5. The tint is
// multiplied by its alpha here, so everything after this works with premultiplied colours.
constexpr char KInterfaceCorners[] = R"(
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 corner;
layout(location = 2) in vec4 tint;
out vec2 uv;
out vec4 color;
void main() {
    Choose();
    uv = corner;
    color = vec4(tint.rgb * tint.a, tint.a);
    gl_Position = vec4(place / screen * 2.0 - 1.0, 0, 1);
}
)";

// Places come in clip coordinates, with w kept for the division, so just the vertical direction is
// left to apply. The fog comes ready for each corner.
constexpr char KFlatCorners[] = R"(
layout(location = 0) in vec4 place;
layout(location = 1) in vec2 corner;
layout(location = 2) in vec4 tint;
layout(location = 3) in vec4 over;
out vec2 uv;
out vec4 color, haze;
void main() {
    Choose();
    uv = corner;
    color = vec4(tint.rgb * tint.a, tint.a);
    haze = over;
    gl_Position = vec4(place.x, place.y * upwards, place.zw);
}
)";

// The fog grows from 0 at its start to 1 at its end: for a range of 10 to 30, a distance of 20
// gives 0.5, times the fog's alpha. It is clamped for each point, not here, since clamped corners
// would bend the blend across a large facet. An empty range means no fog.
constexpr char KFacetCorners[] = R"(
layout(location = 0) in vec3 place;
layout(location = 2) in vec4 tint;
uniform mat4 meshToWorld;
out vec4 color, haze;
out vec2 land;  // seen from above
void main() {
    Choose();
    color = vec4(tint.rgb * ambient.rgb * tint.a, tint.a);
    vec4 world = meshToWorld * vec4(place, 1);
    land = world.xz;
    gl_Position = toClip * world;
    // Facets are large, so the fog's ends are found point by point.
    float far = (dot(sight, world) - fogRange.x) / max(fogRange.y - fogRange.x, 1e-4);
    haze = vec4(fog.rgb, fogRange.y > fogRange.x ? far * fog.a : 0.0);
    gl_Position.y *= upwards;
}
)";

// Medium precision holds for floats declared from here on; the Pass block stands earlier and stays
// high.
constexpr char KPoint[] = R"(
precision mediump float;
flat in vec4 flash, greyTone, greyBase;
flat in float bright, alpha, grey, add, lit;
in vec4 color;
out vec4 result;
)";

constexpr char KInterfaceEnd[] = R"(
void main() { result = Paint(Picture() * color); }
)";

// Things of the scene lie behind the fog, and in the dark unless they are lit.
constexpr char KScene[] = R"(
in vec4 haze;
vec4 InScene(vec4 painted) {
    painted.rgb = mix(painted.rgb, haze.rgb * painted.a, clamp(haze.a, 0.0, fog.a));
    painted.rgb *= 1.0 - darkness * (1.0 - lit);
    return painted;
}
)";

// Paint comes first, so that fog and darkness also cover what the material adds.
constexpr char KFlatEnd[] = R"(
void main() { result = InScene(Paint(Picture() * color)); }
)";

constexpr char KFacetEnd[] = R"(
void main() { result = InScene(Paint(color)); }
)";

// Shaders choose no texture by a number that changes, so each has a line of its own.
std::string PictureSource(size_t textures) {
    std::string choice;
    // Picture 0 needs no test, as it is the last return: two textures give one line for picture 1,
    // then the fallback.
    for (size_t i = 1; i < textures; ++i)
        choice +=
            fmt::format("    if (picture == {0}) return texture(pictures[{0}], uv, -0.5);\n", i);
    return fmt::format(R"(
uniform sampler2D pictures[{}];
flat in int picture;
in highp vec2 uv;
vec4 Picture() {{
{}    return texture(pictures[0], uv, -0.5);
}}
)",
                       textures, choice);
}

}  // namespace

std::string CornerSource(Program::Kind kind) {
    // The constant must precede the piece that sizes its arrays with it.
    std::string source =
        KPass + fmt::format("const int KMaterials = {};", Bundles::KMaterials) + KMaterials;
    if (kind == Program::Kind::Interface) return source + KInterfaceCorners;
    return source + (kind == Program::Kind::Flat ? KFlatCorners : KFacetCorners);
}

std::string PointSource(Program::Kind kind, std::string_view paint, size_t textures) {
    // Paint() must be defined before the endings that call it. Facets have no pictures, so for
    // them the number of textures goes unused.
    std::string source = std::string(KPass) + KPoint + PaintSource(paint);
    if (kind == Program::Kind::Interface) return source + PictureSource(textures) + KInterfaceEnd;
    if (kind == Program::Kind::Flat) return source + PictureSource(textures) + KScene + KFlatEnd;
    return source + KScene + KFacetEnd;
}

}  // namespace engine
