/*
 * Shows one of two passes, told apart by the offer's product id, with its medals, its levels and a
 * way to buy it. OnOpened stores the levels in _levels and picks the row to begin with. ShowPass
 * reads the pass anew at each draw and tells the list how many rows there are. The list then asks
 * back through the filled handler, which looks up _levels by row index.
 */
#include "ui/welfare/PassPage.h"

#include <algorithm>

#include "config/GameConfigManager.h"
#include "config/QuestAwards.h"
#include "engine/ui/RecyclingList.h"
#include "framework/BaseUIForm.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Quests.h"
#include "ui/dialogs/FuncDescUI.h"
#include "ui/offers/Banner.h"
#include "ui/welfare/ItemBattlePass.h"

namespace ui {

using namespace engine;
using framework::GetString;

COMPONENT(PassPage) {}

void PassPage::OnCreate() {
    Need<RecyclingList>("Levels")->filled.Add(this, [this](const Ref<Node>& row, int index) {
        row->Need<ItemBattlePass>("")->SetData(_levels[index]);
    });
    OnClick("BtnHelp", &PassPage::ShowHelp);
    OnClick("BtnUnlock", [this] {
        framework::BaseUIForm::OpenUIForm(Type() == config::TrailPass ? "TrailPassIapUI"
                                                                      : "BattlePassIapUI");
    });
    Draw(&PassPage::ShowPass);
}

int32_t PassPage::Type() const {
    // An offer with any id but the trail pass product's counts as the battle pass.
    const auto& build = config::GameConfigManager::instance();
    return _offer.id == build.QuestTrailPassProductID ? config::TrailPass : config::BattlePass;
}

void PassPage::OnOpened() {
    const auto& quests = *player::PlayerData::instance().quests;
    const auto pass = quests.PassOf(Type());
    _levels = quests.LevelsOf(Type());
    // Finds the first level that the medals don't reach yet or that isn't claimed whole. With
    // levels at 10, 20 and 30, 25 medals and the first two claimed whole, it is index 2, as 30 is
    // more than 25.
    const auto next = std::ranges::find_if(_levels, [&](auto& level) {
        return level->require_score() > pass.medals || pass.claims.Get(level->id()) != config::All;
    });
    Need<RecyclingList>("Levels")->BeginWith(static_cast<int>(next - _levels.begin()));
}

void PassPage::ShowPass() {
    const auto pass = player::PlayerData::instance().quests->PassOf(Type());
    const bool isTrial = Type() == config::TrailPass;
    ShowBanner(
        *this, _offer,
        config::Format("{0}: {1}\n{2}",
                       GetString(isTrial ? "UI_TrailPassMoney" : "UI_BattlePassMedal"), pass.medals,
                       GetString(isTrial ? "UI_TrailPassMedalTips" : "UI_BattlePassMedalTips")));
    framework::Fill(this).Shown("BtnUnlock", !pass.isBought).Shown("Yours", pass.isBought);
    // The count must come from _levels, since the row handler indexes it without a check.
    Need<RecyclingList>("Levels")->SetCount(_levels.size());
}

void PassPage::ShowHelp() {
    const bool isTrial = Type() == config::TrailPass;
    framework::UIManager::instance().Show<FuncDescUI>()->SetData(
        isTrial ? "UI_TrailPassExplain" : "UI_BattlePassExplain",
        isTrial ? "UI_TrailPassContent" : "UI_BattlePassContent");
}

}  // namespace ui
