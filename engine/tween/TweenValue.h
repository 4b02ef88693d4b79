#pragma once

#include <glm/ext/vector_double4.hpp>
#include <type_traits>

#include "engine/core/Math.h"
#include "engine/core/Values.h"

namespace engine {

// What a tween changes: up to four numbers. Takes any number, vector, colour or rectangle; a single
// number stands for all of them.
struct TweenValue {
    glm::dvec4 parts{0};

    TweenValue() = default;
    explicit TweenValue(const glm::dvec4& parts) : parts(parts) {}
    template <class Number>
    requires std::is_arithmetic_v<Number> TweenValue(Number number)
        : parts(static_cast<double>(number)) {}
    TweenValue(const Vec2& v) : parts(v, 0, 0) {}
    TweenValue(const Vec3& v) : parts(v, 0) {}
    TweenValue(const Vec4& v) : parts(v) {}
    TweenValue(const Color& c) : parts(c.r, c.g, c.b, c.a) {}
    TweenValue(const Rect& r) : parts(r.x, r.y, r.width, r.height) {}

    template <class T>
    T As() const {
        auto part = [this](int i) { return static_cast<float>(parts[i]); };
        if constexpr (std::is_arithmetic_v<T>)
            return static_cast<T>(parts[0]);
        else if constexpr (std::is_same_v<T, Vec2>)
            return {part(0), part(1)};
        else if constexpr (std::is_same_v<T, Vec3>)
            return {part(0), part(1), part(2)};
        else
            return {part(0), part(1), part(2), part(3)};
    }
};

// One to four numbers, or a colour.
template <>
TweenValue ParseValue(std::string_view text);

}  // namespace engine
