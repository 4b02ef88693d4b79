/*
 * Shows the next rookie award as an item in its cell, either ready to be taken or with a
 * countdown. ShowGift derives the whole look from the welfare data, the unlocks and the server's
 * time; the end of the countdown calls Redraw, which turns the waiting look into the ready one.
 */
#include "ui/hub/WelcomeGift.h"

#include "config/AwardsOf.h"
#include "config/tables/rookie_award.pb.h"
#include "engine/ui/Button.h"
#include "framework/BaseUIForm.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "player/parts/Welfare.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/ItemCommonObject.h"

namespace ui {

using namespace engine;
using player::PlayerData;

COMPONENT(WelcomeGift) {}

void WelcomeGift::OnCreate() {
    OnClick("WelcomeGift/Gift", [] { framework::BaseUIForm::OpenUIForm("RookieAwardUI"); });
    Need<Countdown>("WelcomeGift/Countdown")->ended.Add(this, &WelcomeGift::Redraw);
    Draw(&WelcomeGift::ShowGift);
}

void WelcomeGift::ShowGift() {
    const auto& player = PlayerData::instance();
    const auto gift = player.welfare->NextRookieAward();
    const bool isThere =
        gift && player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_RookieAward);
    framework::Fill fill(this);
    fill.Shown("WelcomeGift", isThere);
    // Leaves before gift is dereferenced, as it may be null here.
    if (!isThere) return;
    const int64_t end = player.welfare->NextRookieAwardAt();
    // Strictly below zero: with exactly 0 left the gift still counts as waiting.
    const bool isReady = player.serverTime->LeftUntil(end) < 0;
    // The cell has room for one item, so the first award stands for the gift; the list must not be
    // empty.
    Need<ItemCommonObject>("WelcomeGift/Gift")->SetData(config::AwardsOf(*gift).front(), true);
    Need<Button>("WelcomeGift/Gift")->SetInteractable(isReady);
    fill.Shown("WelcomeGift/Glow", isReady)
        .Shown("WelcomeGift/RedDot", isReady)
        .Shown("WelcomeGift/Countdown", !isReady);
    if (!isReady) Need<Countdown>("WelcomeGift/Countdown")->SetEnd(end);
}

}  // namespace ui
