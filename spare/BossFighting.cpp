/*
 * Turns the power of a boss, relative to that of the team, into a word and a colour on a text.
 */
#include "spare/BossFighting.h"

#include "framework/GetString.h"
#include "framework/XConsts.h"

namespace spare {

using engine::Color;
using framework::GetString;
using framework::Hex;
using framework::XConsts;

void SetBossFighting(engine::Text& text, int64_t bossPower, int64_t teamPower) {
    // A boss of 1500 against 1000 gives 0.5, which is normal; 400 gives -0.6, which is easy.
    // Doubles keep the fraction, and a team power of 0 ends as hard.
    const double more = static_cast<double>(bossPower - teamPower) / static_cast<double>(teamPower);
    auto show = [&](std::string_view key, const Color& color) {
        text.SetText(GetString(key));
        text.SetColor(color);
    };
    if (more < -0.5) return show("UI_Easy", Hex(0xACF274));
    if (more < 0.1) return show("UI_RegionEasy", Hex(0x54D2E9));
    if (more < 0.6) return show("UI_RegionNormal", Hex(0xD76BFF));
    show("UI_RegionHard", XConsts::KColorRed);
}

}  // namespace spare
