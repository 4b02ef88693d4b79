/*
 * Lists a hero's figures as rows of name and number, then puts the form above the node that was
 * tapped. SetData does all of it at once and keeps neither the hero nor the node.
 */
#include "ui/heroes/HeroPropertyDetailUI.h"

#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/XConsts.h"
#include "player/Numbers.h"
#include "player/units/HeroData.h"
#include "proto/Enums.pb.h"
#include "ui/widgets/PlaceAbove.h"

namespace ui {

using namespace engine;
using framework::GetString;

COMPONENT(HeroPropertyDetailUI) {}

namespace {

// The type decides the form: whole numbers up to DEF, two decimals and a unit for Speed, percents
// for the rest, where 0.125 becomes 12.50%. The first test relies on HP, ATK and DEF coming before
// the others in the enum.
std::string TextOf(const player::HeroData& hero, int type) {
    const float figure = hero.GetProperty(type, false);
    if (type <= Msg::EHeroPropertyType_DEF) return std::to_string(player::Whole(figure));
    if (type == Msg::EHeroPropertyType_Speed)
        return fmt::format("{:.2f}", figure) + GetString("UI_S");
    return fmt::format("{:.2f}%", figure * 100);
}

}  // namespace

void HeroPropertyDetailUI::SetData(const player::HeroRef& hero, const Ref<Node>& descObj) {
    std::vector<int> types;
    // Both ends are included, so the order of the enum is the order of the rows.
    for (int type = Msg::EHeroPropertyType_HP; type <= Msg::EHeroPropertyType_DEFBreak; ++type)
        types.push_back(type);
    framework::FillRows(Need<Node>("Rows"), "UIForm/Heroes/Figure", types,
                        [&](const Ref<Node>& row, int type) {
                            framework::Fill(row)
                                .Text("Name", GetString(framework::XConsts::KPropertyName[type]))
                                .Text("Num", TextOf(*hero, type));
                        });
    PlaceAbove(*descObj, Need<Node>("BG"), Need<Node>("AnglePos"));
}

}  // namespace ui
