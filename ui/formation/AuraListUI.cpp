/*
 * Shows the active auras as a list, as an icon and as one line of summed percentages, with the
 * camp skills on a second tab. SetData stores the auras, goes back to the first tab and redraws
 * through the steps registered in OnCreate.
 */
#include "ui/formation/AuraListUI.h"

#include "config/Decimal.h"
#include "config/tables/aura.pb.h"
#include "engine/core/Lists.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "ui/formation/ItemAura.h"
#include "ui/formation/ItemCampSkill.h"
#include "ui/widgets/ItemAuraIcon.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::XConsts;
using player::PlayerData;

COMPONENT(AuraListUI) {}

namespace {

// The tab bar reports plain numbers, so this order must match that of its tabs.
enum Tab { Auras, CampSkills };

// Adds up equal properties over all auras before writing them: +10 and +5 of one kind become a
// single "+15%". Kinds outside the range from HP to HealEffect are summed but not written, and no
// auras give an empty text.
std::string SumOf(const player::AuraList& auras) {
    player::Properties sums;
    for (auto& aura : auras)
        for (int i = 0; i < aura->property_type_size(); ++i)
            sums[aura->property_type(i)] += ShownAt(aura->property_num(), i);
    std::string text;
    for (auto& [kind, sum] : sums)
        if (kind >= Msg::EHeroPropertyType_HP && kind <= Msg::EHeroPropertyType_HealEffect)
            text += framework::GetString(XConsts::KPropertyName[kind]) + " +" +
                    config::Decimal(sum, 7).Shortest() + "%  ";
    return text;
}

}  // namespace

void AuraListUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<TabBar>("Tabs")->chosen.Add(this, &AuraListUI::ShowTab);
    Draw(&AuraListUI::ShowAuras);
    Draw([this] { ItemCampSkill::ShowAll(Need<Node>("ObjGridCampSkill")); });
    Dot("TabCampSkill/RedDot", player::Dots::GodSkill);
}

void AuraListUI::SetData(const player::AuraList& activeAura, bool isShowRole) {
    _activeAura = activeAura;
    _isShowRole = isShowRole;
    Need<TabBar>("Tabs")->Choose(Auras);
    Redraw();
}

void AuraListUI::ShowAuras() {
    ItemAura::ShowAll(Need<Node>("ObjGrid"), _activeAura);
    Need<ItemAuraIcon>("AuraPos")->SetData(_activeAura, _isShowRole);
    Fill(this).Shown("TextDesc1", !_activeAura.empty()).Text("TextProperty", SumOf(_activeAura));
}

void AuraListUI::ShowTab(int tab) {
    // Opening the camp skills is what reports them as known; the first tab has nothing to report.
    if (tab == CampSkills)
        PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_CampSkill);
}

}  // namespace ui
