#include "engine/gl/Paints.h"

namespace engine {
namespace {

// For everything without a material of its own.
constexpr char KBare[] = R"(
vec4 Paint(vec4 color) { return color; }
)";

constexpr char KCommon[] = R"(
vec4 Plainly(vec4 color) {
    float light = dot(color.rgb, vec3(0.3, 0.59, 0.11));
    vec3 rgb = mix(color.rgb, light * greyTone.rgb + greyBase.rgb * color.a, grey);
    rgb = min(rgb * bright, color.a);
    rgb = mix(rgb, flash.rgb * color.a, flash.a);
    return vec4(rgb, color.a * (1.0 - add)) * alpha;
}
)";

constexpr char KPlain[] = R"(
vec4 Paint(vec4 color) { return Plainly(color); }
)";

// The band leans like a slash and passes over the whole screen, so that neighbours gleam in turn.
constexpr char KShine[] = R"(
uniform vec4 _ShineColor;
uniform highp float _ShineWidth, _ShineSpeed, _ShineGap;

vec4 Paint(vec4 color) {
    highp float along = gl_FragCoord.x * 0.9 - (gl_FragCoord.y + bottom) * 0.45;
    highp float behind = mod(time * _ShineSpeed - along, _ShineGap);
    float band = step(behind, _ShineWidth) + step(_ShineWidth * 1.4, behind) *
                                             step(behind, _ShineWidth * 1.7);
    color.rgb = mix(color.rgb, _ShineColor.rgb * color.a, band * _ShineColor.a);
    return Plainly(color);
}
)";

// Only for facets: the light of a lamp lies on them. A picture of it above would fill most of the
// screen a second time. Ground does nothing else that materials can, and rough numbers are slow
// where there is no graphics card.
constexpr char KLamplit[] = R"(
in highp vec2 land;
uniform highp vec4 _Lamp;  // its place, and how far it reaches both ways
uniform highp vec4 _LampInner, _LampMiddle, _LampOuter;

vec4 Paint(vec4 color) {
    const highp float middle = 0.45;
    highp float far = min(length((land - _Lamp.xy) / _Lamp.zw), 1.0);
    highp vec4 light = mix(_LampInner, _LampMiddle, min(far / middle, 1.0));
    light = mix(light, _LampOuter, max(far - middle, 0.0) / (1.0 - middle));
    return vec4(mix(color.rgb, light.rgb, light.a), 1);
}
)";

}  // namespace

std::string PaintSource(std::string_view paint) {
    if (paint == "Bare") return KBare;
    if (paint == "Shine") return std::string(KCommon) + KShine;
    if (paint == "Lamplit") return KLamplit;
    return std::string(KCommon) + KPlain;
}

}  // namespace engine
