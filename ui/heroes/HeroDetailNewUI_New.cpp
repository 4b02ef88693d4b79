/*
 * Runs the page of one hero and hands him to the parts that show him. SetData takes the sorted
 * list that the arrows walk through, and then ShowHero, the one place where the hero changes,
 * gives him to the header, the figures and both tabs. When the page draws, heroes who have left
 * drop out of the list, and the page closes if its own hero is among them.
 */
#include "ui/heroes/HeroDetailNewUI_New.h"

#include <algorithm>

#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "proto/Records.pb.h"
#include "ui/heroes/Gone.h"
#include "ui/heroes/HeroGear.h"
#include "ui/heroes/HeroGrowth.h"
#include "ui/heroes/HeroHeader.h"
#include "ui/heroes/HeroShareUI.h"
#include "ui/heroes/HeroStats.h"
#include "ui/widgets/PowerRise.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using framework::XConsts;
using player::PlayerData;

COMPONENT(HeroDetailNewUI_New) {}

void HeroDetailNewUI_New::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnPrev", [this] { ShowNeighbor(-1); });
    OnClick("BtnNext", [this] { ShowNeighbor(1); });
    OnClick("BtnLock", &HeroDetailNewUI_New::SwitchLock);
    OnClick("BtnShare", &HeroDetailNewUI_New::ShareHero);
    Need<TabBar>("TglTabs")->chosen.Add(this, [this](int) { Redraw(); });
    // The page joins the two, so the growth tab needn't know who cheers.
    Need<HeroGrowth>("Info")->raised.Add(Need<HeroHeader>("").Get(), &HeroHeader::Cheer);
    Need<PriceLabel>("Money/Gold")->SetOwned(Msg::EObject_Money);
    Need<PriceLabel>("Money/Points")->SetOwned(Msg::EObject_UpgradePoint);
    Need<PriceLabel>("Money/Advance")->SetOwned(Msg::EObject_AdvanceExp);
    Draw(&HeroDetailNewUI_New::LeaveOutGone);
    // What waits on the other tab.
    auto tabs = Need<TabBar>("TglTabs");
    // Tab 0 is Info and tab 1 is Equip. The chosen tab hides its own dot, since its buttons are in
    // view already.
    Dot("TabInfo/RedDot",
        [this, tabs] { return tabs->Chosen() != 0 && Need<HeroGrowth>("Info")->HasDot(); });
    Dot("TabEquip/RedDot",
        [this, tabs] { return tabs->Chosen() != 1 && Need<HeroGear>("Equip")->HasDot(); });
}

void HeroDetailNewUI_New::SetData(const player::HeroRef& hero) {
    _heroes = PlayerData::instance().heroes->SortedHeroList();
    Need<TabBar>("TglTabs")->Choose(0);
    ShowHero(hero);
}

void HeroDetailNewUI_New::ShowHero(const player::HeroRef& hero) {
    if (!hero) return;
    _heroData = hero;
    auto& stats = *Need<HeroStats>("Stats");
    auto& power = *Need<PowerRise>("PowerRise");
    power.Hide();  // it tells of the one before
    Need<HeroHeader>("")->SetData(hero);
    stats.SetData(hero);
    // Both tabs get the same stats and power, which are parts of this page, so that either can
    // show there what its change has done.
    Need<HeroGrowth>("Info")->SetData(hero, stats, power);
    Need<HeroGear>("Equip")->SetData(hero, stats, power);
    ShowLock();
}

void HeroDetailNewUI_New::LeaveOutGone() {
    // The list was taken at opening, so without this the arrows could lead to a hero the player no
    // longer has.
    LeaveOutTheGone(_heroes);
    CloseIfGone(*this, _heroData);
}

void HeroDetailNewUI_New::ShowLock() {
    framework::Fill(this).Picture(
        "BtnLock/Icon", XConsts::KAtlasCommon,
        _heroData->HeroInfo()->islocked() ? "英雄详情_锁定按钮2" : "英雄详情_锁定按钮");
}

// The last one is beside the first; the leader stands alone.
void HeroDetailNewUI_New::ShowNeighbor(int step) {
    const auto place = std::ranges::find(_heroes, _heroData);
    // Without a place in the list there is no neighbour. An empty list ends here, too, before the
    // division by count.
    if (place == _heroes.end()) return;
    const auto count = std::ssize(_heroes);
    // With three heroes, a step on from place 2 gives (2 + 1 + 3) % 3 = 0, and a step back from 0
    // gives (0 - 1 + 3) % 3 = 2.
    ShowHero(_heroes[(place - _heroes.begin() + step + count) % count]);
}

void HeroDetailNewUI_New::SwitchLock() {
    PlayerData::instance().heroes->SetLocked(*_heroData, !_heroData->HeroInfo()->islocked());
    // Reads the record again instead of taking the wish for done.
    ShowLock();
}

void HeroDetailNewUI_New::ShareHero() {
    framework::UIManager::instance().Show<HeroShareUI>()->SetData(_heroData);
}

}  // namespace ui
