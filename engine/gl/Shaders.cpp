#include "engine/gl/Shaders.h"

#include "engine/gl/Paints.h"

namespace engine {
namespace {

constexpr char KPass[] = R"(#version 300 es
precision highp float;
layout(std140) uniform Pass {
    mat4 toClip;
    vec4 sight;
    vec4 ambient, fog;
    vec2 fogRange, screen;
    float upwards, darkness, bottom;
};
)";

constexpr char KInterfaceCorners[] = R"(
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 corner;
layout(location = 2) in vec4 tint;
out vec2 uv;
out vec4 color;
void main() {
    uv = corner;
    color = vec4(tint.rgb * tint.a, tint.a);
    gl_Position = vec4(place / screen * 2.0 - 1.0, 0, 1);
}
)";

constexpr char KFlatCorners[] = R"(
layout(location = 0) in vec4 place;
layout(location = 1) in vec2 corner;
layout(location = 2) in vec4 tint;
layout(location = 3) in vec4 over;
out vec2 uv;
out vec4 color, haze;
void main() {
    uv = corner;
    color = vec4(tint.rgb * tint.a, tint.a);
    haze = over;
    gl_Position = vec4(place.x, place.y * upwards, place.zw);
}
)";

constexpr char KFacetCorners[] = R"(
layout(location = 0) in vec3 place;
layout(location = 2) in vec4 tint;
uniform mat4 meshToWorld;
out vec4 color, haze;
void main() {
    color = vec4(tint.rgb * ambient.rgb * tint.a, tint.a);
    vec4 world = meshToWorld * vec4(place, 1);
    gl_Position = toClip * world;
    // Facets are large, so the fog's ends are found point by point.
    float far = (dot(sight, world) - fogRange.x) / max(fogRange.y - fogRange.x, 1e-4);
    haze = vec4(fog.rgb, fogRange.y > fogRange.x ? far * fog.a : 0.0);
    gl_Position.y *= upwards;
}
)";

constexpr char KPicture[] = R"(
precision mediump float;
uniform sampler2D picture;
in highp vec2 uv;
in vec4 color;
out vec4 result;
)";

constexpr char KFacet[] = R"(
precision mediump float;
in vec4 color;
out vec4 result;
)";

constexpr char KInterfaceEnd[] = R"(
void main() { result = Paint(texture(picture, uv, -0.5) * color); }
)";

// Things of the scene lie behind the fog, and in the dark unless they are lit.
constexpr char KScene[] = R"(
in vec4 haze;
uniform float _Lit;
vec4 InScene(vec4 painted) {
    painted.rgb = mix(painted.rgb, haze.rgb * painted.a, clamp(haze.a, 0.0, fog.a));
    painted.rgb *= 1.0 - darkness * (1.0 - _Lit);
    return painted;
}
)";

constexpr char KFlatEnd[] = R"(
void main() { result = InScene(Paint(texture(picture, uv, -0.5) * color)); }
)";

constexpr char KFacetEnd[] = R"(
void main() { result = InScene(Paint(color)); }
)";

}  // namespace

std::string CornerSource(Program::Kind kind) {
    std::string source = KPass;
    if (kind == Program::Kind::Interface) return source + KInterfaceCorners;
    return source + (kind == Program::Kind::Flat ? KFlatCorners : KFacetCorners);
}

std::string PointSource(Program::Kind kind, std::string_view paint) {
    std::string source = KPass, function = PaintSource(paint);
    if (kind == Program::Kind::Interface) return source + KPicture + function + KInterfaceEnd;
    if (kind == Program::Kind::Flat) return source + KPicture + function + KScene + KFlatEnd;
    return source + KFacet + function + KScene + KFacetEnd;
}

}  // namespace engine
