#include "ui/testbench/BenchUI.h"

#include "battle/FightManager.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/UIManager.h"
#include "player/units/HeroData.h"
#include "ui/heroes/HeroBriefUI_New.h"
#include "ui/hub/fight/ItemBattlePortraitNew.h"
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
    Fill(this)
        .Text("BtnSpeed/Label", "x1")
        .Text("BtnPause/Label", "暂停")
        .Text("BtnRestart/Label", "重新开始");
}

void BenchUI::ShowHeroes() {
    const auto& units = FightManager::instance().left.Units();
    framework::FillRows(Need<Node>("Heroes"), "UIForm/ItemHero", units,
                        [](Ref<Node> row, battle::Hero* unit) {
                            row->Get<ItemHero>()->SetData(
                                std::dynamic_pointer_cast<player::HeroData>(unit->baseData), true);
                        });
    framework::FillRows(Need<Node>("Fighters"), "UIForm/ItemBattlePortraitNew", units,
                        [](Ref<Node> row, battle::Hero* unit) {
                            row->Get<ItemBattlePortraitNew>()->SetData(*unit);
                        });
    Fill(this).Shown("BtnRestart", true);
}

void BenchUI::OnBtnSpeed() {
    auto& pace = FightManager::instance().pace;
    const bool isFast = pace.BattleSpeed() > 1;
    pace.SetBattleSpeed(isFast ? 1 : KFastBattleSpeed);
    Fill(this).Text("BtnSpeed/Label", isFast ? "x1" : "x2");
}

void BenchUI::OnBtnPause() {
    auto& pace = FightManager::instance().pace;
    const bool wasPaused = pace.isBattlePaused();
    wasPaused ? pace.FightResume() : pace.FightPause();
    Fill(this).Text("BtnPause/Label", wasPaused ? "暂停" : "继续");
}

void BenchUI::OnBtnReStart() {
    framework::UIManager::instance().Show<TestUI>();
}

void BenchUI::OnItemHeroInfoClick(int index) {
    const auto hero = std::dynamic_pointer_cast<player::HeroData>(
        FightManager::instance().left.Units()[static_cast<size_t>(index)]->baseData);
    framework::UIManager::instance().Show<HeroBriefUI_New>()->SetData(hero, false);
}

}  // namespace ui
