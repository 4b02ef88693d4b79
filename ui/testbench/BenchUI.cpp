/*
 * Lies over a running test fight with a card and a portrait for each unit on the left side, and
 * buttons for its pace. ShowHeroes must be called once the units of a new fight exist; it fills
 * both rows and _heroes, which the clicks on the cards index. Speed and pause are not kept here:
 * the buttons change the fight's pace and then redraw, and ShowPace reads the labels back from it.
 */
#include "ui/testbench/BenchUI.h"

#include <fmt/format.h>

#include "battle/FightManager.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/UIManager.h"
#include "player/units/HeroData.h"
#include "ui/heroes/HeroBriefUI_New.h"
#include "ui/hub/fight/ItemBattlePortraitNew.h"
#include "ui/testbench/TestHeroMgr.h"
#include "ui/testbench/TestUI.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

using namespace engine;
using battle::FightManager;
using framework::Fill;

COMPONENT(BenchUI) {}

void BenchUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnSpeed", &BenchUI::OnBtnSpeed);
    OnClick("BtnPause", &BenchUI::OnBtnPause);
    OnClick("BtnRestart", &BenchUI::OnBtnReStart);
    OnRowClick("Heroes", "", &BenchUI::OnItemHeroInfoClick);
    Draw(&BenchUI::ShowPace);
    Fill(this).Text("BtnRestart/Label", "重新开始");
}

void BenchUI::ShowPace() {
    auto& pace = FightManager::instance().pace;
    // The speed drops needless zeros: 2 gives "x2" and 1.5 gives "x1.5". The pause button names
    // what a tap will do, so it says "继续" (go on) while the fight is paused.
    Fill(this)
        .Text("BtnSpeed/Label", fmt::format("x{:g}", pace.BattleSpeed()))
        .Text("BtnPause/Label", pace.isBattlePaused() ? "继续" : "暂停");
}

void BenchUI::ShowHeroes() {
    const auto& units = FightManager::instance().left.Units();
    // Filled in the order of the units, so that a card's index finds its hero. A unit whose data
    // is no HeroData leaves a null entry, which keeps the later indices right.
    _heroes.clear();
    for (auto unit : units)
        _heroes.push_back(std::dynamic_pointer_cast<player::HeroData>(unit->baseData));
    framework::FillRows(Need<Node>("Heroes"), "UIForm/ItemHero", _heroes,
                        [](Ref<Node> row, const player::HeroRef& hero) {
                            row->Get<ItemHero>()->SetData(hero, true);
                        });
    framework::FillRows(Need<Node>("Fighters"), "UIForm/ItemBattlePortraitNew", units,
                        [](Ref<Node> row, battle::Hero* unit) {
                            row->Get<ItemBattlePortraitNew>()->SetData(*unit);
                        });
    Fill(this).Shown("BtnRestart", true);
    // A new start resumes a paused fight, so the labels are brought up to date as well.
    Redraw();
}

void BenchUI::OnBtnSpeed() {
    auto& pace = FightManager::instance().pace;
    // Any speed above 1 goes back to 1; 1 or less goes to the fast speed set on TestHeroMgr.
    pace.SetBattleSpeed(pace.BattleSpeed() > 1 ? 1 : TestHeroMgr::instance().fastBattleSpeed);
    Redraw();
}

void BenchUI::OnBtnPause() {
    auto& pace = FightManager::instance().pace;
    pace.isBattlePaused() ? pace.FightResume() : pace.FightPause();
    Redraw();
}

void BenchUI::OnBtnReStart() {
    // This only brings the set-up form back; the old fight is cleared when the next test starts.
    framework::UIManager::instance().Show<TestUI>();
}

void BenchUI::OnItemHeroInfoClick(int index) {
    framework::UIManager::instance().Show<HeroBriefUI_New>()->SetData(
        _heroes[static_cast<size_t>(index)], false);
}

}  // namespace ui
