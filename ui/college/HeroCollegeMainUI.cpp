/*
 * Draws the best heroes as teachers and a list of seats, where a seat's number is its list index
 * plus one. FillSeat and Tap test a seat's state in the same order: closed, cooling down, held by
 * a hero, taken, free. Taps that change something go through a second form, whose callback leads
 * to the request to seat a hero, remove one or open a seat. The helpers read the player's data
 * afresh at each call, so no seat state is kept here.
 */
#include "ui/college/HeroCollegeMainUI.h"

#include <algorithm>

#include "config/BestHeroes.h"
#include "config/LuaFunc.h"
#include "config/tables/heroes.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/ReconfirmUI.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/College.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Player.pb.h"
#include "ui/college/HeroCollegeRemoveHeroUI.h"
#include "ui/college/HeroCollegeSelectHeroUI.h"
#include "ui/formation/ItemFormationGrid.h"
#include "ui/widgets/CanPay.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;
using config::LuaFunc;
using framework::Fill;
using framework::GetString;
using framework::Number;
using framework::TipsMgr;
using framework::UIManager;
using framework::XConsts;
using player::HeroRef;
using player::PlayerData;

COMPONENT(HeroCollegeMainUI) {}

namespace {

const player::College& School() {
    return *PlayerData::instance().college;
}

// HeroIDInCollege maps a hero's id to his seat, so finding who sits on a seat means walking the
// map. Null means that nobody is entered for the seat or that GetHeroByID gave no hero; IsTaken
// tells the two apart.
HeroRef StudentAt(int32_t seat) {
    for (auto [hero, place] : School().HeroIDInCollege())
        if (place == seat) return PlayerData::instance().GetHeroByID(hero);
    return nullptr;
}

bool IsTaken(int32_t seat) {
    return std::ranges::any_of(School().HeroIDInCollege(),
                               [&](auto& entry) { return entry.second == seat; });
}

bool IsOpen(int32_t seat) {
    return School().CollegeBlockLastAt.Has(seat);
}

int32_t PriceOfNextSeat() {
    return LuaFunc::instance().GetCollegeMoneyConsume(School().CollegeUnlockBlockNum() + 1);
}

// "80/50", the first in green when it is enough.
std::string OwnedOf(int64_t owned, int64_t price) {
    // Owning exactly the price counts as enough, so 80 of 80 takes the first colour. The brackets
    // keep the choice of colour apart from the joining, since + binds tighter than ?:.
    return (owned >= price ? "<color=#93FE4B>" : "<color=#FF8A74>") + Number(owned) + "</color>/" +
           Number(price);
}

}  // namespace

void HeroCollegeMainUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<PriceLabel>("CollegeMoneyTex")->SetOwned(Msg::EObject_CollegeMoney);
    Need<RecyclingList>("Lsr")->filled.Add(this, &HeroCollegeMainUI::FillSeat);
    OnRowClick("Lsr", "", &HeroCollegeMainUI::Tap);
    Draw(&HeroCollegeMainUI::ShowTeachers);
    Draw(&HeroCollegeMainUI::ShowSeats);
}

void HeroCollegeMainUI::OnOpen() {
    BaseUIForm::OnOpen();
    Need<RecyclingList>("Lsr")->Rewind();
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_HeroCollege);
}

void HeroCollegeMainUI::ShowTeachers() {
    auto& best = School().HeroesTop5();
    for (int i = 0; i < config::KBestHeroes; ++i) {
        auto place = Need<Node>("Teacher" + std::to_string(i + 1));
        // The list of the best may be shorter than the places, so the index is tested before
        // best[i] is touched. A hero without a record hides his place too, since the figure needs
        // its prefab.
        const bool isThere = i < std::ssize(best) && best[i]->Record();
        place->SetActive(isThere);
        if (!isThere) continue;
        Fill(place).Text("Level", GetString("UI_LevelShort", best[i]->HeroInfo()->level()));
        UIModelManager::ShowHero(best[i]->Record()->prefab(), place->Need<Node>("Figure"),
                                 best[i]->Star());
    }
}

// ---------------------------------------------------------------- the seats

void HeroCollegeMainUI::ShowSeats() {
    Fill(this).Text("SlotText", config::Format("{0}/{1}", School().HeroIDInCollege().Size(),
                                               School().CollegeUnlockBlockNum()));
    Need<RecyclingList>("Lsr")->SetCount(std::max(0, LuaFunc::instance().KCollegeBlockMaxNum));
}

void HeroCollegeMainUI::FillSeat(Ref<Node> cell, int index) {
    const int32_t seat = index + 1;
    auto grid = cell->Need<ItemFormationGrid>("");
    // Clears the cell first, because the branches below each set just their own part and return.
    grid->SetEmpty();
    grid->SetIsRP(false);
    if (!IsOpen(seat)) {
        grid->SetLockImg();
        // The dot marks the first closed seat while the crystals cover its price: with 4 seats
        // open that is index 4, seat 5. This relies on seats being opened in order.
        return grid->SetIsRP(index == School().CollegeUnlockBlockNum() &&
                             PlayerData::instance().PlayerInfo->collegemoney() >=
                                 PriceOfNextSeat());
    }
    if (const int32_t left = School().GetCollegeBlockCD(seat); left > 0)
        return grid->SetCDTime(left);
    if (const auto hero = StudentAt(seat)) return grid->SetHero(hero);
    // Here the map has an entry for the seat but no hero could be fetched, so the seat is not
    // offered as free; Tap ignores it likewise.
    if (IsTaken(seat)) return grid->SetEmptyImg();
    grid->SetAddImg();
    grid->SetIsRP(true);
}

void HeroCollegeMainUI::Tap(int index) {
    const int32_t seat = index + 1;
    if (!IsOpen(seat)) return AskForSeat();
    if (School().GetCollegeBlockCD(seat) > 0) return;
    if (const auto hero = StudentAt(seat)) return AskToLeave(hero, seat);
    if (!IsTaken(seat)) ChooseStudent(seat);
}

void HeroCollegeMainUI::ChooseStudent(int32_t seat) {
    UIManager::instance().Show<HeroCollegeSelectHeroUI>()->CallBack = {
        this, [this, seat](int64_t heroID) { SetHero(heroID, true, seat); }};
}

void HeroCollegeMainUI::AskToLeave(const HeroRef& hero, int32_t seat) {
    auto ask = UIManager::instance().Show<HeroCollegeRemoveHeroUI>();
    ask->SetData(hero);
    // Copies the id now, so the answer needs neither the hero object nor the reference passed in.
    ask->CallBack = {this, [this, id = hero->DyncID(), seat](bool isConfirm) {
                         if (isConfirm) SetHero(id, false, seat);
                     }};
}

void HeroCollegeMainUI::SetHero(int64_t heroID, bool isAdd, int32_t seat) {
    Msg::SetCollegeHeroR wish;
    wish.set_heroid(heroID);
    wish.set_isadd(isAdd);
    wish.set_pos(seat);
    player::Ask<Msg::SetCollegeHeroA>(wish);
}

// ---------------------------------------------------------------- one more seat

// Diamonds are offered only where the crystals don't do and there are enough of them.
void HeroCollegeMainUI::AskForSeat() {
    auto& info = *PlayerData::instance().PlayerInfo;
    const int32_t price = PriceOfNextSeat();
    const int32_t diamonds = LuaFunc::instance().KCollegeUnlockBlockVrmb;
    // With a price of 80 crystals or 100 diamonds, owning 50 crystals and 120 diamonds offers the
    // diamonds; owning 90 diamonds instead leaves the text about crystals.
    const bool takesDiamonds = info.collegemoney() < price && info.vrmb() >= diamonds;
    auto ask = UIManager::instance().Show<framework::ReconfirmUI>();
    ask->Title->SetText(GetString("UI_Notice"));
    ask->Content->SetText(takesDiamonds ? GetString("UI_HeroCollegeUnlockVrmbTips", diamonds)
                                        : GetString("UI_HeroCollegeUnlockTips", price));
    UIManager::SetImageSpriteFromAtlas(ask->MaterialImg, XConsts::KAtlasCommon, "符文水晶");
    ask->MaterialNumTex->SetText(OwnedOf(info.collegemoney(), price));
    ask->MaterialNumTex1->SetText(OwnedOf(info.vrmb(), diamonds));
    ask->ObjMaterial1->SetActive(takesDiamonds);
    ask->CallBack = {this, [this](bool isConfirm, bool useVrmb) {
                         if (isConfirm) Routines::Start(this, OpenSeat(useVrmb));
                     }};
}

Routine HeroCollegeMainUI::OpenSeat(bool useVrmb) {
    // Works out the price again, since the number of open seats may have changed while the dialog
    // was up. If CanPay refuses, no request is sent.
    if (!useVrmb && !CanPay(Msg::EObject_CollegeMoney, PriceOfNextSeat())) co_return;
    Msg::OpenCollegeBlockR wish;
    wish.set_usevrmb(useVrmb);
    if (co_await player::Answer<Msg::OpenCollegeBlockA>(wish))
        TipsMgr::ShowTips(GetString("UI_UnlockPetSuccess"));
}

}  // namespace ui
