/*
 * Shows a pack in the two colours that belong to its background's name. SetData looks the name up
 * in KThemes; a name that isn't there passes an empty pack to the details and leaves the colours
 * alone.
 */
#include "spare/SuperLimitPackUI.h"

#include <algorithm>

#include "config/tables/iap.pb.h"
#include "framework/ConstantTable.h"
#include "framework/Fill.h"

namespace spare {

COMPONENT(SuperLimitPackUI) {}

namespace {

struct Theme {
    std::string_view name;
    engine::Color letters, ground;
};
// A new luxury pack needs a row here, with its name exactly as image_bg has it.
constexpr Theme KThemes[] = {
    {"TheHermit", framework::Hex(0xBD97FF), framework::Hex(0x31185A)},
    {"SwordKnight", framework::Hex(0xB5DBFF), framework::Hex(0x1C3160)},
    {"BountyHunter", framework::Hex(0xFFC75C), framework::Hex(0x410500)},
    {"Brewmaster", framework::Hex(0xFFF265), framework::Hex(0x4B0505)},
    {"Archbishop", framework::Hex(0xFF7B61), framework::Hex(0x571D12)},
};

}  // namespace

void SuperLimitPackUI::SetData(const Pack& pack) {
    // Reads the pack at once, so the caller must not pass an empty one.
    const auto theme = std::ranges::find(KThemes, pack->image_bg(), &Theme::name);
    const bool isKnown = theme != std::end(KThemes);
    Need<PackDetails>("Pack")->SetData(isKnown ? pack : Pack(), true);
    if (isKnown)
        framework::Fill(this).Color("Ground", theme->ground).Color("fourText", theme->letters);
}

}  // namespace spare
