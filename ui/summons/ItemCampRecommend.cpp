/*
 * Fills one recommended team: its heroes as a row of cards, the core named in a text, and a
 * description that a button unfolds. SetData keeps the shown heroes in _heroes, and a click on a
 * card finds its hero there by index. Both SetData and the button go through Unfold, which keeps
 * height, detail and label in step.
 */
#include "ui/summons/ItemCampRecommend.h"

#include "config/tables/hero_recommend.pb.h"
#include "engine/ui/Widget.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "framework/UIManager.h"
#include "player/ShownHero.h"
#include "player/units/HeroData.h"
#include "ui/heroes/HeroBriefUI_New.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

using namespace engine;
using framework::GetString;

COMPONENT(ItemCampRecommend) {}

void ItemCampRecommend::OnCreate() {
    OnClick("Btn", [this] { Unfold(!_isUnfolded); });
    // The row's index serves for _heroes because FillRows builds the rows from that same list, in
    // its order.
    OnRowClick("Heroes", "", [this](int index) {
        framework::UIManager::instance().Show<HeroBriefUI_New>()->SetData(
            _heroes[index]->StaticID(), false);
    });
}

void ItemCampRecommend::SetData(const Config::hero_recommend_Record& team) {
    constexpr int32_t KShownTier = 5;
    std::string core;
    _heroes.clear();
    // An id for which ShownHero gives nothing is left out of both the cards and the names, so
    // neither has a gap. Two core heroes A and B become "A, B".
    for (int32_t id : team.core_hero())
        if (auto hero = player::ShownHero(id, KShownTier, 0)) {
            _heroes.push_back(hero);
            core += (core.empty() ? "" : ", ") + hero->GetName();
        }
    for (int32_t id : team.other_hero())
        if (auto hero = player::ShownHero(id, KShownTier, 0)) _heroes.push_back(hero);
    framework::FillRows(Need<Node>("Heroes"), "UIForm/ItemHero", _heroes,
                        [](Ref<Node> card, const player::HeroRef& hero) {
                            card->Need<ItemHero>("")->SetData(hero, true);
                        });
    framework::Fill(this)
        .Text("Title", GetString(team.title()))
        .Text("CoreHeroText", GetString("UI_CoreHero") + ": " + core)
        .Text("KnightArmor", GetString("UI_KnightArmor") + ": " +
                                 GetString("UI_Knight_Armor_" + std::to_string(team.role_armor())))
        .Text("CampDetailDesc", GetString(team.desc()));
    // Applied again so that a team unfolded before stays unfolded when its data are set anew.
    Unfold(_isUnfolded);
}

void ItemCampRecommend::Unfold(bool isUnfolded) {
    // The two heights of the whole item; they have to fit what ShowCampDetail takes up when it is
    // shown.
    constexpr float KFolded = 360, KUnfolded = 687;
    _isUnfolded = isUnfolded;
    Need<Widget>("")->SetHeight(isUnfolded ? KUnfolded : KFolded);
    framework::Fill(this)
        .Shown("ShowCampDetail", isUnfolded)
        .Text("Btn/Label", GetString(isUnfolded ? "UI_PackUp" : "UI_Detail"));
}

}  // namespace ui
