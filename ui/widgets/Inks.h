#pragma once

#include "framework/ConstantTable.h"

// What is written on parchment.
namespace ui::inks {

constexpr engine::Color KPlain = framework::Hex(0x3B2019);
constexpr engine::Color KGood =
    framework::Hex(0x35652F);  // in force, reached, growing; as the text style "good"
constexpr engine::Color KSoft = framework::Hex(0x7E5434);  // not in force yet, or told in passing
constexpr engine::Color KTooLittle = framework::Hex(0xA93230);
constexpr engine::Color KOff = framework::Hex(0x8A7A66);  // locked

// The same on dark wells.
constexpr engine::Color KTooLittleOnDark = framework::Hex(0xFF8A74);

}  // namespace ui::inks
