/*
 * Shows a hero given by static id or as a ready object. An id is first made into a ShownHero, so
 * both ways end in the same SetData, which fills header and stats at once and leaves skills and
 * buttons to the redraw. Browse takes the next id from the book's list and goes the same way
 * again.
 */
#include "ui/heroes/HeroBriefUI_New.h"

#include <algorithm>

#include "config/HeroLimits.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "framework/Fill.h"
#include "player/ShownHero.h"
#include "player/units/HeroData.h"
#include "proto/Records.pb.h"
#include "ui/heroes/HeroHeader.h"
#include "ui/heroes/HeroStats.h"
#include "ui/widgets/HeroSkills.h"

namespace ui {

using namespace engine;

COMPONENT(HeroBriefUI_New) {}

void HeroBriefUI_New::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnPrev", [this] { Browse(-1); });
    OnClick("BtnNext", [this] { Browse(1); });
    Draw(&HeroBriefUI_New::Show);
}

void HeroBriefUI_New::SetDataByHeroBookUI(int32_t heroStaticID, bool isNextShow,
                                          std::vector<int32_t> heroStaticIdList) {
    _heroStaticIdList = std::move(heroStaticIdList);
    SetData(heroStaticID, isNextShow);
}

void HeroBriefUI_New::SetData(int32_t heroStaticID, bool isNextShow) {
    const auto record = config::CfgMgr::GetRecordById<Config::heroes>(heroStaticID);
    if (!record) return;
    const int32_t star = record->star();
    const int32_t level = ShownAt(config::LuaFunc::instance().KHeroMaxLevelForTier, star);
    // The level is at least 1, whatever the table gives for this star.
    SetData(player::ShownHero(heroStaticID, config::MostTier(star), std::max(level, 1)),
            isNextShow);
}

void HeroBriefUI_New::SetData(const player::HeroRef& hero, bool btnNextShow) {
    if (!hero) return;
    _heroData = hero;
    _isNextShown = btnNextShow;
    Need<HeroHeader>("")->SetData(hero);
    Need<HeroStats>("Stats")->SetData(hero);
    Redraw();
}

void HeroBriefUI_New::ShowObject(const Msg::LootObject& object) {
    // param1 serves as the hero's static id. A single object has no list to browse, so the arrows
    // stay hidden.
    SetData(object.param1(), false);
}

void HeroBriefUI_New::Show() {
    // A draw may come before a hero has been set.
    if (!_heroData) return;
    Need<HeroSkills>("SkillPosList")->SetData(_heroData);
    framework::Fill(this)
        .Shown("Stats/BtnInfo", !_heroData->IsRoleHero())
        .Shown("BtnPrev", _isNextShown)
        .Shown("BtnNext", _isNextShown);
}

void HeroBriefUI_New::Browse(int step) {
    auto& all = _heroStaticIdList;
    const auto here = std::ranges::find(all, _heroData->StaticID());
    // Ends for a hero outside the list and for an empty list, which keeps count above 0 in the
    // division below.
    if (here == all.end()) return;
    const auto count = std::ssize(all);
    // Adding count keeps the sum from going below 0: in a list of 5, a step back from place 0
    // gives (0 - 1 + 5) % 5 = 4, the last one.
    SetData(all[static_cast<size_t>((here - all.begin() + step + count) % count)], true);
}

}  // namespace ui
