/*
 * Runs the board of errands, from which the player draws new ones, locks, dispatches, speeds up,
 * gives up or collects. _board holds ids in display order, while the errands themselves stay in
 * the player's HeroMissions and are looked up by id through At. Opening sorts the board; after
 * that, change events go through FollowChange, which disturbs the order as little as it can.
 * Requests are sent from the button handlers, and _fresh remembers which rows should play their
 * effect when they are next filled.
 */
#include "ui/missions/HeroMissionUI.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/hero_mission.pb.h"
#include "engine/audio/Audio.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Confirmed.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Missions.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "proto/HeroMissions.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/basics/Advertisement.h"
#include "ui/missions/HeroMissionDispatchUI.h"
#include "ui/missions/HeroMissionInfoUI.h"
#include "ui/missions/ItemHeroMission.h"
#include "ui/widgets/CanPay.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Confirmed;
using framework::Fill;
using framework::GetString;
using framework::NotificationMsg;
using framework::TipsMgr;
using framework::UIManager;
using framework::XConsts;
using player::PlayerData;

COMPONENT(HeroMissionUI) {}

namespace {

constexpr int32_t KFineStar = 4;  // nobody replaces such an errand by mistake

// Gives read access only; SwitchLock goes to the player's data directly because it changes
// something.
const player::Missions& Errands() {
    return *PlayerData::instance().missions;
}

// A missing record gives 0, which SortBoard and FollowChange take as a sign not to show the
// errand.
int32_t StarOf(const Msg::HeroMission& mission) {
    const auto record = CfgMgr::GetRecordById<Config::hero_mission>(mission.missionid());
    return record ? record->star() : 0;
}

}  // namespace

void HeroMissionUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<PriceLabel>("Diamonds")->SetOwned(Msg::EObject_VRmb);
    Need<RecyclingList>("ObjGrid")->filled.Add(this, &HeroMissionUI::FillRow);
    OnRowClick("ObjGrid", "ImgLock", &HeroMissionUI::SwitchLock);
    OnRowClick("ObjGrid", "BtnDispath", &HeroMissionUI::Dispatch);
    OnRowClick("ObjGrid", "BtnSpeedUp", &HeroMissionUI::SpeedUp);
    OnRowClick("ObjGrid", "BtnCancel", &HeroMissionUI::GiveUp);
    OnRowClick("ObjGrid", "BtnComplete", &HeroMissionUI::Receive);
    OnRowClick("ObjGrid", "BtnInfo", &HeroMissionUI::ShowInfo);
    // Both buttons share one handler and differ only in the kind of scroll.
    OnClick("BtnBasicScroll", [this] { DrawNew(Msg::EHeroMissionScrollType_Basic); });
    OnClick("BtnHeroicScroll", [this] { DrawNew(Msg::EHeroMissionScrollType_Heroic); });
    OnClick("BtnRefresh", &HeroMissionUI::Refresh);
    Listen(NotificationMsg::HeroMissionChange, &HeroMissionUI::FollowChange);
    Draw(&HeroMissionUI::ShowBoard);
    Draw(&HeroMissionUI::ShowPrices);
}

void HeroMissionUI::OnOpen() {
    BaseUIForm::OnOpen();
    SortBoard();
    // Effects left over from an earlier visit shouldn't play on opening.
    _fresh.clear();
    Need<RecyclingList>("ObjGrid")->Rewind();
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_HeroMisssion);
}

// ---------------------------------------------------------------- the board

// First what is over, then what waits, then what runs; the best of each first. An errand without a
// record isn't shown.
void HeroMissionUI::SortBoard() {
    // The default comparison goes through the members in the order they are declared, so moving
    // them would change the order of the board. With std::greater, true and larger numbers come
    // first: a completed errand with 2 stars stands before a waiting one with 5, which stands
    // before any that is running. Equal stars are decided by the higher id.
    struct Place {
        bool isCompleted, isWaiting;
        int32_t star, id;
        auto operator<=>(const Place&) const = default;
    };
    std::vector<Place> places;
    for (auto& [id, mission] : Errands().HeroMissions)
        if (const int32_t star = StarOf(*mission))
            places.push_back(
                {Errands().IsCompleted(*mission), mission->starttime() == 0, star, id});
    std::ranges::sort(places, std::greater());
    _board.clear();
    for (auto& place : places) _board.push_back(place.id);
}

// One errand: a new one stands on top, one that is gone leaves, all others stay in their places.
void HeroMissionUI::FollowChange(const framework::Event& event) {
    auto one = event.As<framework::EventOneInt>();
    // An event that names no single errand leads to a full sort.
    if (!one) return SortBoard();
    const auto mission = Errands().HeroMissions.Get(one->one);
    if (!mission) {
        // An errand that is still there and already on the board matches neither branch, so its
        // row doesn't jump when it is started or finished.
        std::erase(_board, one->one);
    } else if (std::ranges::find(_board, one->one) == _board.end() && StarOf(*mission)) {
        _board.insert(_board.begin(), one->one);
        _fresh.insert(one->one);
        // The list goes back to the top, where the new errand stands.
        Need<RecyclingList>("ObjGrid")->Rewind();
    }
}

void HeroMissionUI::ShowBoard() {
    Need<RecyclingList>("ObjGrid")->SetCount(_board.size());
    Fill(this).Shown("None", _board.empty());
    const auto& time = *PlayerData::instance().serverTime;
    Need<Countdown>("TextRefreshTime")->SetEnd(time.NextDay());
}

void HeroMissionUI::ShowPrices() {
    auto& info = *PlayerData::instance().PlayerInfo;
    Fill(this)
        .Text("TextRefreshQuestNum",
              GetString("UI_Refresh") + config::Format(" ({0:D}/{1:D})", Errands().CanRefreshNum(),
                                                       Errands().HeroMissions.Size()))
        .Text("TextCurBasicScroll/Text", std::to_string(info.basicheromissionscroll()))
        .Text("TextCurHeroicScroll/Text", std::to_string(info.heroicheromissionscroll()));
    Need<PriceLabel>("TextRefreshVrmb")->SetPrice(Msg::EObject_VRmb, Errands().RefreshVrmb());
}

void HeroMissionUI::FillRow(Ref<Node> row, int index) {
    const auto mission = At(index);
    // The errand may have gone between the building of the board and the filling of this row.
    if (!mission) return;
    auto item = row->Need<ItemHeroMission>("");
    item->SetData(mission);
    // erase returns 1 only if the id was marked, so the effect plays once and not again when the
    // row is refilled by scrolling.
    if (_fresh.erase(mission->missionid())) item->PlayRefreshEffect();
}

player::Kept<Msg::HeroMission> HeroMissionUI::At(int index) const {
    return Errands().HeroMissions.Get(_board[index]);
}

// ---------------------------------------------------------------- new errands

void HeroMissionUI::DrawNew(Msg::THeroMissionScrollType scroll) {
    const bool isBasic = scroll == Msg::EHeroMissionScrollType_Basic;
    // The scroll is checked before anything is sent; without one, no request is made.
    if (!CanPay(isBasic ? Msg::EObject_BaseMissionScroll : Msg::EObject_HeroicMissionScroll, 1))
        return;
    Msg::GetNewHeroMissionR wish;
    wish.set_missionscrolltype(scroll);
    player::Ask<Msg::GetNewHeroMissionA>(wish, this,
                                         [] { Audio::Play(XConsts::KSoundEffect_TabChange); });
}

Routine HeroMissionUI::Refresh() {
    using player::Missions;
    // Only errands that a refresh would replace matter here. One with 3 stars goes without a
    // question, while one with 4 or more brings up the prompt.
    const bool losesFineOnes = std::ranges::any_of(Errands().HeroMissions, [](auto& it) {
        return Missions::CanBeReplaced(*it.second) && StarOf(*it.second) >= KFineStar;
    });
    if (losesFineOnes && !co_await Confirmed(GetString("UI_HeroMissionRefreshPrompt"))) co_return;
    // The price is read after the prompt, since it may have changed while the player was deciding.
    if (!CanPay(Msg::EObject_VRmb, Errands().RefreshVrmb())) co_return;
    if (!co_await player::Answer<Msg::RefreshHeroMissionA>(Msg::RefreshHeroMissionR())) co_return;
    // Marks are set only once the server has agreed, so a refused refresh lights nothing up.
    for (auto& [id, mission] : Errands().HeroMissions)
        if (Missions::CanBeReplaced(*mission)) _fresh.insert(id);
    Audio::Play(XConsts::KSoundEffect_WheelRefresh);
}

// ---------------------------------------------------------------- one errand

void HeroMissionUI::SwitchLock(int index) {
    const auto mission = At(index);
    // An errand that has started can't be locked or unlocked; the player gets an error tip.
    if (mission->starttime() != 0) return TipsMgr::ShowErrTips(Msg::ERR_HeroMissionUnlock);
    PlayerData::instance().missions->SetLocked(mission->missionid(), !mission->islocked());
}

void HeroMissionUI::Dispatch(int index) {
    UIManager::instance().Show<HeroMissionDispatchUI>()->SetData(_board[index]);
}

void HeroMissionUI::ShowInfo(int index) {
    UIManager::instance().Show<HeroMissionInfoUI>()->SetData(At(index));
}

// Where the day's film could do it, the player chooses; else it costs diamonds at once.
Routine HeroMissionUI::SpeedUp(int index) {
    constexpr int KFilm = Advertisement::KTreasureHuntQuest;
    Msg::SpeedUpHeroMissionR wish;
    // The id is copied before the first wait. The board may change while the routine is suspended,
    // and the same index could then mean another errand.
    wish.set_missionid(_board[index]);
    const auto record = CfgMgr::NeedRecordById<Config::hero_mission>(wish.missionid());
    if (Errands().IsSpedUpByAd(*record)) {
        const auto payment = co_await Advertisement::AskForPayment(
            KFilm, GetString("UI_HeroMissionAdPrompt"), Errands().SpeedUpVrmb(*record));
        // Closing the choice without picking anything sends no request.
        if (payment == Advertisement::Payment::None) co_return;
        wish.set_isad(payment == Advertisement::Payment::Film);
    }
    const auto end = co_await player::Answer<Msg::SpeedUpHeroMissionA>(wish);
    // The film is used up by any answer that arrives, even a refusal. If the answer was lost, it
    // is kept.
    if (wish.isad() && !end.IsLost()) Advertisement::Forget(KFilm);
    if (!end) co_return;
    _fresh.insert(wish.missionid());
    Audio::Play(XConsts::KSoundEffect_TabChange);
}

Routine HeroMissionUI::GiveUp(int index) {
    Msg::GiveupHeroMissionR wish;
    // Taken before the prompt, so that the errand given up is the one that was clicked, whatever
    // happens to the board meanwhile.
    wish.set_missionid(_board[index]);
    if (co_await Confirmed(GetString("UI_CancelMission")))
        player::Ask<Msg::GiveupHeroMissionA>(wish);
}

Routine HeroMissionUI::Receive(int index) {
    Msg::CompleteHeroMissionR wish;
    wish.set_missionid(_board[index]);
    auto end = co_await player::Answer<Msg::CompleteHeroMissionA>(wish);
    // The tips list what the server's answer contains, not what the table promises.
    if (end) TipsMgr::ShowObjectTips(end->award());
}

}  // namespace ui
