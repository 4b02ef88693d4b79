/*
 * Lets the player choose up to fifteen heroes and asks for them to be decomposed. The picker's
 * cards, the row of slots and the decompose button are drawn from _chosen, so code that changes it
 * must redraw or refresh them. A tap, a click on a slot or the quick choice edits it; a change of
 * filter or an accepted request clears it. From the button, control goes through AskToDecompose,
 * which may put a question first, to Decompose, which waits for the answer.
 */
#include "ui/heroes/altar/DecomposePage.h"

#include <algorithm>
#include <ranges>

#include "config/HeroReturns.h"
#include "engine/audio/Audio.h"
#include "engine/ui/Toggle.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "player/parts/College.h"
#include "player/parts/Formations.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "ui/basics/Unlocked.h"
#include "ui/heroes/Gone.h"
#include "ui/heroes/HeroSlot.h"
#include "ui/shop/ShopUI.h"
#include "ui/widgets/HeroPicker.h"
#include "ui/widgets/StarFilter.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::HeroList;
using player::HeroRef;
using player::PlayerData;

COMPONENT(DecomposePage) {}

namespace {

constexpr size_t KMaxDecomposeNumberOnce = 15;
constexpr int32_t KWorthAQuestion = 3;  // stars

}  // namespace

void DecomposePage::OnCreate() {
    _picker = Need<HeroPicker>("List");
    _picker->filled.Add(this, &DecomposePage::FillCard);
    _picker->tapped.Add(this, &DecomposePage::Tap);
    _picker->filtered.Add(this, &DecomposePage::Begin);
    Need<StarFilter>("HdStarTab")->changed.Add(this, &DecomposePage::BeginAnew);
    Need<Toggle>("TogAutoDecompose")->changed.Add(this, [](bool on) {
        PlayerData::instance().heroes->SetAutoDecompose(on);
    });
    OnRowClick("GridSelected", "", &DecomposePage::OnSlotClick);
    OnClick("BtnQuickInput", &DecomposePage::ChooseQuickly);
    OnClick("BtnPreview", [] { BaseUIForm::OpenUIForm("HeroDecomposeMultiUI"); });
    OnClick("BtnDecompose", &DecomposePage::AskToDecompose);
    OnClick("BtnShop", &DecomposePage::OpenShop);
    // HeroDecomposeMultiUI posts this when the player closes it; heroes chosen here may have been
    // let go there, so the choice starts empty.
    Listen(NotificationMsg::HeroDecomposeChange, &DecomposePage::Begin);
    // Comes first since both steps below read _chosen: the cards through IsChosen, and ShowChosen
    // for the slots.
    Draw([this] { LeaveOutTheGone(_chosen); });
    Draw(&DecomposePage::ShowHeroes);
    Draw(&DecomposePage::ShowChosen);
}

void DecomposePage::Begin() {
    _chosen.clear();
    Redraw();
}

void DecomposePage::BeginAnew() {
    _picker->BeginAnew();
    Begin();
}

// ---------------------------------------------------------------- what it shows

// The least first, those of the team last.
HeroList DecomposePage::Decomposable() const {
    constexpr int32_t KMostUsual = 4;  // stars
    auto& owned = *PlayerData::instance().heroes;
    const bool takesAllStars = owned.Is5StarHeroDecompose();
    const int star = Need<StarFilter>("HdStarTab")->Star();
    HeroList heroes;
    for (auto& hero : owned.SortedHeroList() | std::views::reverse) {
        // Without takesAllStars the limit is four stars; with it, quality decides instead. A
        // filter of 0 lets any number of stars through, 1 to 4 match exactly, and 5 also takes
        // what lies above: a hero of six stars passes 5 but not 4.
        const bool isUsual = takesAllStars ? !hero->IsOrangeQuality() : hero->Star() <= KMostUsual;
        const bool isWanted =
            star > KMostUsual ? hero->Star() >= star : !star || hero->Star() == star;
        if (isUsual && isWanted && !hero->HeroInfo()->islocked()) heroes.push_back(hero);
    }
    return heroes;
}

void DecomposePage::ShowHeroes() {
    auto& player = PlayerData::instance();
    // Set before Decomposable reads the filter's star, so the list is built from the range now on
    // offer.
    Need<StarFilter>("HdStarTab")->OfferUpTo(player.heroes->Is5StarHeroDecompose() ? 5 : 4);
    _picker->SetHeroes(Decomposable());
    Need<Toggle>("TogAutoDecompose")->SetOnSilently(player.PlayerInfo->isautodecompose());
    Fill(this).Text("TextBagPackCount",
                    config::Format("{0}: {1}/{2}", GetString("UI_Bagpack"),
                                   player.HeroesList().Size(), player.bag->GetBagMaxNum()));
}

void DecomposePage::FillCard(Ref<ItemHero> card, HeroRef hero) {
    card->SetData(hero);
    card->SetIsSelected(IsChosen(hero));
}

void DecomposePage::ShowChosen() {
    // Padded with null heroes to a fixed fifteen rows: four chosen leave eleven empty slots. The
    // copy keeps the padding out of _chosen, whose size counts the real ones.
    HeroList slots = _chosen;
    slots.resize(KMaxDecomposeNumberOnce);
    FillRows(
        Need<Node>("GridSelected"), "UIForm/HeroSlot", slots,
        [](const Ref<Node>& row, const HeroRef& hero) { row->Need<HeroSlot>("")->SetHero(hero); });
    Fill(this).Usable("BtnDecompose", !_chosen.empty());
}

bool DecomposePage::IsChosen(const HeroRef& hero) const {
    return std::ranges::find(_chosen, hero) != _chosen.end();
}

// ---------------------------------------------------------------- choosing

void DecomposePage::Tap(HeroRef hero) {
    if (IsChosen(hero)) return Remove(hero);
    if (_chosen.size() >= KMaxDecomposeNumberOnce) return;
    _chosen.push_back(hero);
    FlyIn(_chosen.size() - 1);
}

void DecomposePage::OnSlotClick(int slot) {
    if (slot < std::ssize(_chosen)) Remove(_chosen[slot]);
}

void DecomposePage::Remove(const HeroRef& hero) {
    // A copy, because OnSlotClick passes a reference into _chosen itself, and erasing shifts the
    // elements under it while the hero is still needed to find his card.
    const auto removed = hero;
    std::erase(_chosen, removed);
    ShowChosen();
    _picker->Refresh();
    if (auto card = _picker->CardOf(removed)) card->Showflash();
}

void DecomposePage::ChooseQuickly() {
    _chosen.clear();
    const auto fighting = PlayerData::instance().formations->CurrentFormation();
    // Goes by what the picker shows, so its filters count, and skips the current formation, whose
    // heroes a tap can still choose. With 20 shown, of whom just the first two fight, it takes the
    // third to the seventeenth.
    for (auto& hero : _picker->Shown())
        if (_chosen.size() < KMaxDecomposeNumberOnce &&
            !(fighting && fighting->Has(hero->DyncID())))
            _chosen.push_back(hero);
    FlyIn(0);
    Audio::Play(XConsts::KSoundEffect_TabChange);
}

void DecomposePage::FlyIn(size_t first) {
    // The slots must hold their heroes before they are looked up for the flight. The cards are
    // refreshed last, to mark those chosen.
    ShowChosen();
    for (size_t i = first; i < _chosen.size(); ++i)
        RowsOf(Need<Node>("GridSelected"))
            .RowOf(static_cast<int>(i))
            ->Need<HeroSlot>("")
            ->FlyFrom(_picker->CardOf(_chosen[i]));
    _picker->Refresh();
}

// ---------------------------------------------------------------- letting them go

void DecomposePage::AskToDecompose() {
    if (_chosen.empty()) return;
    // One hero of three stars or more is enough to ask; a pair with one and two stars goes at
    // once. The stored flag isherodecomposeprompt skips the question too.
    const bool isWorthIt =
        std::ranges::any_of(_chosen, [](auto& hero) { return hero->Star() >= KWorthAQuestion; });
    if (!isWorthIt || PlayerData::instance().PlayerInfo->isherodecomposeprompt()) {
        Run(Decompose());
        return;
    }
    TipsMgr::ShowDialogPrompt(GetString("UI_Notice"), GetString("UI_Decompose_Prompt"), false,
                              {this,
                               [this](bool confirmed) {
                                   if (confirmed) Run(Decompose());
                               }})
        ->IsShowDecomposePrompt();
}

Routine DecomposePage::Decompose() {
    Msg::HeroDecomposeR wish;
    for (auto& hero : _chosen) wish.add_heroidlist(hero->DyncID());
    auto end = co_await player::Answer<Msg::HeroDecomposeA>(wish);
    // Without an answer the choice stays as it was, so the player can press again.
    if (!end) co_return;
    Audio::Play(XConsts::KSoundEffect_Decompose);
    Begin();
    player::Screens::Current().ShowGained(config::ReturnsIn(*end).AsLoot());
}

void DecomposePage::OpenShop() {
    if (UnlockedOrTold(Msg::EGameFunction_Shop))
        UIManager::instance().Show<ShopUI>()->ActiveTab(Msg::EShopType_Soul);
}

}  // namespace ui
