#pragma once

#include <array>
#include <string_view>

namespace engine {

// What a clip can move. Angles are degrees, clockwise, for a figure that looks right.
enum class Move {
    X,       // the whole figure forward ...
    Y,       // ... and down, in figure units
    Turn,    // the whole figure about its feet
    Spin,    // the whole figure about its belt
    Squash,  // height; the width does the opposite
    Body,    // lean
    Head,    // nod
    Arm,     // the front arm, with the prop
    Off,     // the other arm
    Reach,   // length of the front arm
    Prop,    // the prop; it doesn't turn with the arm
    LegF,
    LegB,
    Wing,  // both wings; + lifts them
    Count
};
constexpr int KMoveCount = static_cast<int>(Move::Count);

// How a figure differs from its stance.
struct Pose {
    std::array<float, KMoveCount> moves{};
    // Parts that are swapped and the tint of the faces; empty: as the figure has it.
    std::string_view face, string, state, tint;

    Pose() { (*this)[Move::Squash] = 1; }
    float& operator[](Move move) { return moves[static_cast<int>(move)]; }
    float operator[](Move move) const { return moves[static_cast<int>(move)]; }
};

// Between two poses: 0 is the first, 1 the second. Swaps are those of the second.
Pose Blend(const Pose& from, const Pose& to, float weight);

}  // namespace engine
