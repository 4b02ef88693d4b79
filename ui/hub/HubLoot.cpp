/*
 * Shows what lies beside the chest and keeps it in step with the player's data. The size of the
 * pile follows from the seconds since the last loot, which HubChest works out; RefreshCoinPile
 * holds it against the size on screen and lets icons fly when the pile has just gone. Quick loot
 * and milestone are drawn apart from it, from unlocks, stage and received awards. The taps open
 * forms, save for the one on the pile, which runs the chest's own routine.
 */
#include "ui/hub/HubLoot.h"

#include "config/AwardsOf.h"
#include "config/GameConfigManager.h"
#include "config/StagePlace.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy_extra_award.pb.h"
#include "engine/ui/Image.h"
#include "framework/BaseUIForm.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/Copies.h"
#include "player/parts/Unlocks.h"
#include "proto/Player.pb.h"
#include "ui/battle/FlyObjectControl.h"
#include "ui/hub/HubChest.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/widgets/ItemCommonObject.h"

namespace ui {

using namespace engine;
using framework::BaseUIForm;
using framework::Fill;
using player::PlayerData;

COMPONENT(HubLoot) {}

void HubLoot::OnCreate() {
    OnClick("coinPile", [this] {
        auto chest = Host().Above<MainUIForm_New>()->Host().Below<HubChest>();
        // Run on the chest, so that a tap on the pile meets the same checks for a pending request
        // and for loot that is too young.
        chest->Run(chest->TakeLoot());
    });
    OnClick("quickBattleIcon", [] { BaseUIForm::OpenUIForm("QuickHangUI"); });
    OnClick("BtnIdleInfo", [] { BaseUIForm::OpenUIForm("IdleInfoUI"); });
    OnClick("awardShowPanel", [] { BaseUIForm::OpenUIForm("CopyExtraAwardUI"); });
    Draw(&HubLoot::ShowQuickLoot);
    Draw(&HubLoot::ShowMilestone);
}

// ---- the pile

int HubLoot::SizeOfPile(int32_t seconds) {
    // The size is the number of limits reached: 1800 seconds give 0, 1801 give 1, 7200 give 2, and
    // 21600 or more give 4.
    constexpr int32_t KSince[] = {1801, 7200, 14400, 21600};
    return static_cast<int>(
        std::ranges::count_if(KSince, [=](auto since) { return seconds >= since; }));
}

void HubLoot::RefreshCoinPile() {
    const int size = SizeOfPile(HubChest::SecondsSinceLastLoot());
    // Has to come before ShowPile overwrites _pile. A pile that was hidden before, or never shown,
    // has size 0 here and does not burst.
    if (size == 0 && _pile > 0) Burst();
    ShowPile(size);
}

void HubLoot::HideCoinPile() {
    ShowPile(0);
}

void HubLoot::Burst() {
    constexpr std::pair<Msg::TObjectType, int> KIcons[] = {{Msg::EObject_Money, 20},
                                                           {Msg::EObject_Exp, 20},
                                                           {Msg::EObject_VRmb, 10},
                                                           {Msg::EObject_UpgradePoint, 10},
                                                           {Msg::EObject_AdvanceExp, 10}};
    for (auto [kind, icons] : KIcons)
        FlyObjectControl::instance().SpawnFlyingRewardsToTopBar(kind, icons,
                                                                Need<Node>("coinPile"));
}

void HubLoot::ShowPile(int size) {
    _pile = size;
    Fill(this).Shown("coinPile", size > 0);
    // The old glow ends before anything else: an empty pile needs none, and a new size would start
    // a second tween on the same image.
    _glow.Stop();
    if (size == 0) return;
    auto picture = Need<Image>("coinPile/Coins");
    picture->SetSprite("Hub/coins-" + std::to_string(size));
    _glow = Tween::Alpha(Need<Image>("coinPile/Glow"), 1, 1).From(0.6).BackAndForth().RealTime();
}

// ---- the buttons

void HubLoot::ShowQuickLoot() {
    const auto& player = PlayerData::instance();
    const bool isOpen = player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_FastBattle);
    Fill(this)
        .Shown("quickBattleIcon", isOpen)
        .Shown("BtnIdleInfo", isOpen)
        .Shown("quickBattleIcon/RedDot", player.PlayerInfo->fastbattletimes() == 0);
}

// The first one that waits, else the next one of the region.
void HubLoot::ShowMilestone() {
    const auto& player = PlayerData::instance();
    const int32_t stage = player.PlayerInfo->copy().copyid();
    const auto milestones = config::CfgMgr::GetTable<Config::copy_extra_award>();
    const Config::copy_extra_award::Record* next = nullptr;
    bool isReady = false;
    for (auto& row : milestones->records()) {
        if (row.award_show() == 0) continue;
        // Ready means that the stage lies behind the player and its award is not taken: a row for
        // 105 is ready at stage 106, not yet at 105.
        isReady = row.copy_id() < stage && !player.copies->CopyAwardRecieved.contains(row.id());
        // Stage ids divided by 100 give the region: 203 and 205 share region 2, while 301 belongs
        // to 3.
        if (!isReady && row.copy_id() / 100 != stage / 100) continue;
        next = &row;
        break;
    }
    const bool isThere = next && config::GameConfigManager::instance().IsChannelTarn() &&
                         player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_City);
    Fill(this).Shown("awardShowPanel", isThere);
    // Below this line next is used freely; it is null when no row fitted.
    if (!isThere) return;
    // The current stage is not passed yet, hence the minus 1: at number 4, with the milestone at
    // number 10, the bar stands at 3/10.
    const float passed = static_cast<float>(config::PlaceOf(stage).number - 1);
    Fill(this)
        .Text("awardShowPanel/ShowText", next->award_desc())
        .Bar("awardShowPanel/sliderShow",
             isReady ? 1 : passed / static_cast<float>(config::PlaceOf(next->copy_id()).number))
        .Shown("awardShowPanel/RedDot", isReady);
    const auto awards = config::AwardsOf(*next);
    // award_show counts from 1, the list from 0: a 2 picks awards[1]. A number beyond the list
    // leaves the item as it was.
    if (const int shown = next->award_show() - 1; shown < static_cast<int>(awards.size()))
        Need<ItemCommonObject>("awardShowPanel/Award")->SetData(awards[shown], true);
}

}  // namespace ui
