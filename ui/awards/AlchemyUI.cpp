/*
 * Shows the offers of gold and sends a request for the one that is picked. ShowOffers draws what
 * the player owns, the time until the refresh and one row for each entry of KOffers; FillOffer
 * derives a row's look from its price, whether it is taken and whether a film can pay. A click
 * runs Brew, which settles the payment where a film is possible, waits for the answer and shows
 * the gold gained. The end of the countdown draws the form anew.
 */
#include "ui/awards/AlchemyUI.h"

#include <array>

#include "config/Alchemy.h"
#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/Thing.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/TipsMgr.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "player/parts/Welfare.h"
#include "proto/Daily.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "ui/basics/Advertisement.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::TipsMgr;
using player::PlayerData;

COMPONENT(AlchemyUI) {}

namespace {

// Rows appear in this order, and Brew turns a row's index back into its kind through the same
// array.
constexpr std::array KOffers{Msg::EAlchemyType_Free, Msg::EAlchemyType_Basic,
                             Msg::EAlchemyType_Heroic};
// The index is the offer's kind, not its row, so the order must follow the values of the enum.
constexpr const char* KPictures[] = {"", "炼金-一堆金币", "炼金-三堆金币", "炼金-一箱金币"};

bool IsTaken(Msg::TAlchemyType kind) {
    const auto isTaken = PlayerData::instance().welfare->AlchemyInfo.Find(kind);
    // An offer without an entry counts as taken, which keeps its button unusable.
    return !isTaken || *isTaken;
}

// Once a day a film pays for the middle one.
bool IsForFilm(Msg::TAlchemyType kind) {
    return kind == Msg::EAlchemyType_Basic && config::AlchemyPrice(kind) > 0 &&
           config::GameConfigManager::instance().IsAdOn() &&
           !PlayerData::instance().PlayerInfo->isalchemyad();
}

void FillOffer(const Ref<Node>& row, Msg::TAlchemyType kind) {
    const auto& info = *PlayerData::instance().PlayerInfo;
    const int32_t price = config::AlchemyPrice(kind);
    // Being taken comes before being free. A taken offer shows UI_Exchanged without price or film
    // mark; an open one that a film can pay for shows UI_Free and the mark, though it has a price;
    // any other open one with a price shows the price alone.
    const bool isTaken = IsTaken(kind), isFree = price == 0 || IsForFilm(kind);
    Fill(row)
        .Picture("AwardImg", framework::XConsts::KAtlasCommon, KPictures[kind])
        .Text("AwardMun", std::to_string(config::AlchemyMoney(kind, info.level(), info.viplevel())))
        .Text("TextFree", GetString(isTaken ? "UI_Exchanged" : "UI_Free"))
        .Shown("TextFree", isTaken || isFree)
        .Shown("ObjVrmb", !isTaken && !isFree)
        .Shown("NodeAd", !isTaken && IsForFilm(kind))
        .Usable("BtnReceive", !isTaken);
    row->Need<PriceLabel>("TextVrmb")->SetPrice(Msg::EObject_VRmb, price);
}

}  // namespace

void AlchemyUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnRowClick("ObjGrid", "BtnReceive", &AlchemyUI::Brew);
    Need<Countdown>("TextTime")->ended.Add(this, [this] { Redraw(); });
    Draw(&AlchemyUI::ShowOffers);
}

void AlchemyUI::OnOpen() {
    BaseUIForm::OnOpen();
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_Alchemy);
}

void AlchemyUI::ShowOffers() {
    const auto& player = PlayerData::instance();
    Need<PriceLabel>("Gold")->SetOwned(Msg::EObject_Money);
    Need<PriceLabel>("Diamonds")->SetOwned(Msg::EObject_VRmb);
    const bool isWaiting = player.welfare->GetAlchemyRefreshTime() > 0;
    // The countdown ends at the last taking plus the refresh time, added in 64 bits.
    if (isWaiting)
        Need<Countdown>("TextTime")
            ->SetEnd(int64_t{player.PlayerInfo->lastrecievealchemy()} +
                     config::LuaFunc::instance().KAlchemyRefreshCD);
    Fill(this)
        .Text("TextRefresh/Label", std::string(GetString("UI_Refresh")) + ":")
        .Shown("TextRefresh", isWaiting);
    framework::FillRows(Need<Node>("ObjGrid"), "UIForm/ItemAlchemy", KOffers, FillOffer);
}

Routine AlchemyUI::Brew(int index) {
    Msg::RecieveAlchemyR wish;
    wish.set_alchemytype(KOffers[index]);
    if (IsForFilm(KOffers[index])) {
        const auto payment = co_await Advertisement::AskForPayment(
            Advertisement::KAlchemy, GetString("UI_AlchemyAdPrompt"),
            config::AlchemyPrice(KOffers[index]));
        // Neither film nor price was accepted, so nothing is sent.
        if (payment == Advertisement::Payment::None) co_return;
        wish.set_isad(payment == Advertisement::Payment::Film);
    }
    const auto end = co_await player::Answer<Msg::RecieveAlchemyA>(wish);
    // Forget depends only on an answer having arrived for a film, while the tip also needs end to
    // be true. After a lost answer Forget is not called.
    if (wish.isad() && !end.IsLost()) Advertisement::Forget(Advertisement::KAlchemy);
    if (end) TipsMgr::ShowObjectTips(config::Thing(Msg::EObject_Money, end->money()));
}

}  // namespace ui
