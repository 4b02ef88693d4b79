/*
 * Frames the friend pages with the gift count, the ways to the summons and the dots on the tabs;
 * the pages do their own work.
 */
#include "ui/friends/FriendUI.h"

#include "framework/UIManager.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "ui/summons/NewSummonUI.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using player::PlayerData;

COMPONENT(FriendUI) {}

void FriendUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<PriceLabel>("TextGiftNum")->SetOwned(Msg::EObject_FriendGift);
    // Both buttons lead to the same place, the friendship cards in the summon form.
    const auto summon = [] {
        framework::UIManager::instance().Show<NewSummonUI>()->FriendshipCardBtn();
    };
    OnClick("TextGiftNum/BtnMore", summon);
    OnClick("BtnSummon", summon);
    Dot("Friends/RedDot", player::Dots::FriendGifts);
    Dot("Requests/RedDot", player::Dots::FriendRequests);
}

void FriendUI::OnOpen() {
    BaseUIForm::OnOpen();
    // Each opening begins with the first page, whichever was open last.
    Need<TabBar>("Counter")->Choose(0);
    // Opening the form is what counts as having got to know the friend function.
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_Friend);
}

}  // namespace ui
