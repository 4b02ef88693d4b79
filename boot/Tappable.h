#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Node.h"

namespace boot {

// What a player sees and can tap, for those who play without one.
struct Tappable {
    // All that hears of a tap on its middle.
    static std::vector<engine::Ref<engine::Node>> All();
    // A line for each, with its form, its middle in pixels from the upper left, and its text:
    //     MailUI/BtnClaimAll 374 894 "Claim all"
    static std::string Names();

    // A shown node by name or path: that of the topmost form that has one. Throws Error for none.
    static const engine::Node& Find(std::string_view name);
    // Where to touch it. Throws Error naming what lies above.
    static engine::Vec2 MiddleOf(std::string_view name);
};

}  // namespace boot
