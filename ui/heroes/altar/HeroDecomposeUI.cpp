/*
 * Joins the reset page and the decompose page under one tab bar, and shows the money that goes
 * with the tab. Opening starts at the reset tab, and OnTabChange begins the page it turns to, so a
 * choice made there earlier is dropped.
 */
#include "ui/heroes/altar/HeroDecomposeUI.h"

#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "ui/dialogs/FuncDescUI.h"
#include "ui/heroes/altar/DecomposePage.h"
#include "ui/heroes/altar/ResetPage.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace framework;
using player::PlayerData;

COMPONENT(HeroDecomposeUI) {}

namespace {

// The tab bar's numbers: OnTabChange gets them as a plain int, so their order must match that of
// the tabs, 0 for reset and 1 for decompose.
enum Tab { Reset, Decompose };

}  // namespace

void HeroDecomposeUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<TabBar>("Counter")->chosen.Add(this, &HeroDecomposeUI::OnTabChange);
    Need<engine::Node>("BtnHelp")->SetActive(true);
    OnClick("BtnHelp", &HeroDecomposeUI::Explain);
    const std::pair<const char*, Msg::TObjectType> owned[] = {
        {"Money/Points", Msg::EObject_UpgradePoint},
        {"Money/Gold", Msg::EObject_Money},
        {"Money/Advance", Msg::EObject_AdvanceExp},
        {"Money/Souls", Msg::EObject_SoulStone}};
    for (auto& [label, kind] : owned) Need<PriceLabel>(label)->SetOwned(kind);
    Dot("TglHeroDecompose/RedDot", player::Dots::Altar);
}

void HeroDecomposeUI::OnOpen() {
    BaseUIForm::OnOpen();
    Need<TabBar>("Counter")->Choose(Reset);
    // Called outright, so the page begins at each opening even if Choose reports no change.
    OnTabChange(Reset);
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_HeroDecompose);
}

void HeroDecomposeUI::OnTabChange(int tab) {
    // Points and advance stay in view under both tabs.
    Fill(this).Shown("Money/Gold", tab == Reset).Shown("Money/Souls", tab == Decompose);
    if (tab == Reset)
        Need<ResetPage>("PanelHeroReset")->Begin();
    else
        Need<DecomposePage>("PanelHeroDecompose")->BeginAnew();
}

void HeroDecomposeUI::Explain() {
    auto help = UIManager::instance().Show<FuncDescUI>();
    if (Need<TabBar>("Counter")->Chosen() == Decompose)
        help->SetData("UI_AltarExplainTitle", "UI_AltarExplain");
    else
        help->SetData("UI_HeroResetExplainTitle", "UI_HeroResetExplain");
}

}  // namespace ui
