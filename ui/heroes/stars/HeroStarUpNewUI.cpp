/*
 * Lets the player choose a hero and then the heroes he takes for one more star. The choice is held
 * in _selectedHero and _materials; taps and clicks change these two, and the draws set up in
 * OnCreate rebuild the list, the slots and the buttons from them. While no hero is chosen a tap
 * chooses one, and the form offers a plan for many at once. Once there is one, a tap adds or
 * removes a material. StarUp sends both to the server and opens the result form when the answer
 * comes.
 */
#include "ui/heroes/stars/HeroStarUpNewUI.h"

#include <algorithm>
#include <tuple>

#include "config/HeroReturns.h"
#include "config/LuaFunc.h"
#include "config/StarUp.h"
#include "config/tables/heroes.pb.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Heroes.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "ui/heroes/Gone.h"
#include "ui/heroes/HeroSlot.h"
#include "ui/heroes/stars/HeroStarUpMultiUI.h"
#include "ui/heroes/stars/HeroStarupRetUI.h"
#include "ui/heroes/stars/StarUpPreview.h"
#include "ui/widgets/HeroPicker.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::HeroList;
using player::HeroRef;
using player::PlayerData;

COMPONENT(HeroStarUpNewUI) {}

void HeroStarUpNewUI::OnCreate() {
    BaseUIForm::OnCreate();
    _picker = Need<HeroPicker>("ObjectBg");
    _picker->filled.Add(this, &HeroStarUpNewUI::FillCard);
    _picker->tapped.Add(this, &HeroStarUpNewUI::Tap);
    OnRowClick("GridMaterialList", "", &HeroStarUpNewUI::TakeBack);
    OnClick("BtnHero", &HeroStarUpNewUI::SetEmpty);
    OnClick("BtnStarUp", &HeroStarUpNewUI::StarUp);
    OnClick("OnOneBtnStarUp", &HeroStarUpNewUI::OnOneButtonCheckUpStar);
    Need<PriceLabel>("Money/Owned")->SetOwned(Msg::EObject_AdvanceExp);
    // Any change of the heroes drops the choice, also one that comes while StarUp waits for its
    // answer.
    Listen(NotificationMsg::HeroInfoDataChange, &HeroStarUpNewUI::SetEmpty);
    // Registered ahead of the other draws, as they read the choice that is tidied here.
    Draw([this] {
        LeaveOutTheGone(_materials);
        if (IsGone(_selectedHero)) SetEmpty();
    });
    Draw(&HeroStarUpNewUI::ShowHeroes);
    Draw(&HeroStarUpNewUI::ShowSelected);
    Draw(&HeroStarUpNewUI::ShowPlan);
}

void HeroStarUpNewUI::OnOpen() {
    BaseUIForm::OnOpen();
    SetEmpty();
    _picker->Rewind();
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_HeroAdvance);
}

// ---------------------------------------------------------------- what it shows

HeroList HeroStarUpNewUI::HeroesToChoose() const {
    // Without a chosen hero, wanted is empty and the number of stars alone decides. With one, a
    // hero must also match what the chosen one asks for. Locked heroes stay in the list and are
    // refused in ToggleMaterial.
    const int32_t least = config::LuaFunc::instance().KStarUpMinStar;
    const auto wanted =
        _selectedHero ? config::MaterialFor(*_selectedHero->Record()) : std::nullopt;
    HeroList heroes;
    for (auto& hero : PlayerData::instance().heroes->SortedHeroList())
        if (hero->Star() >= least && (!wanted || config::IsMaterial(*hero->Record(), *wanted)))
            heroes.push_back(hero);
    return heroes;
}

void HeroStarUpNewUI::ShowHeroes() {
    auto& owned = *PlayerData::instance().heroes;
    // Filled before SetHeroes, because FillCard looks into it for the dot on each card.
    _ready = owned.HeroesForStarUp();
    auto heroes = HeroesToChoose();
    // False sorts before true, so a ready hero of 4 stars comes before one of 6 who is not ready.
    // After that come the chosen one and those who have a next star; the minus signs put higher
    // stars, ids and levels first. Equal heroes keep the order of SortedHeroList.
    std::ranges::stable_sort(heroes, {}, [this](const HeroRef& hero) {
        return std::tuple(!_ready.contains(hero->DyncID()), hero != _selectedHero,
                          hero->Record()->next_id() == 0, -hero->Star(), -hero->StaticID(),
                          -hero->Level(), hero->Camp());
    });
    _picker->SetHeroes(std::move(heroes));
}

void HeroStarUpNewUI::FillCard(Ref<ItemHero> card, HeroRef hero) {
    card->SetIsFocus(hero == _selectedHero);
    card->SetIsSelected(IsChosen(hero));
    // The dot and the mask speak of heroes who could rise, so they go away once one is chosen and
    // the cards stand for materials.
    card->SetIsRp(!_selectedHero && _ready.contains(hero->DyncID()));
    card->SetIsMask(!_selectedHero && hero->Record()->next_id() == 0);
}

void HeroStarUpNewUI::ShowSelected() {
    Fill(this)
        .Shown("NodeEmpty", !_selectedHero)
        .Shown("NodeSelected", bool(_selectedHero))
        .Shown("GridMaterialList", bool(_selectedHero))
        .Shown("Cost", bool(_selectedHero))
        .Usable("BtnStarUp", CheckSatifsyStarUp());
    // What follows reads the record of the chosen hero, so it must stay below this return.
    if (!_selectedHero) return;
    Need<PriceLabel>("Cost")->SetPrice(Msg::EObject_AdvanceExp,
                                       config::StarUpPrice(*_selectedHero->Record()));
    ShowMaterials();
}

void HeroStarUpNewUI::ShowMaterials() {
    const auto& record = *_selectedHero->Record();
    // One slot for each hero needed, filled from the front: with starup_num 4 and two materials,
    // slots 0 and 1 show heroes and 2 and 3 show what is wanted. The writes stay in range because
    // ToggleMaterial adds none beyond starup_num and SetSelected starts from an empty list.
    HeroList slots(record.starup_num());
    for (size_t i = 0; i < _materials.size(); ++i)
        slots[i] = PlayerData::instance().GetHeroByID(_materials[i]);
    FillRows(Need<Node>("GridMaterialList"), "UIForm/HeroSlot", slots,
             [&](const Ref<Node>& row, const HeroRef& hero) {
                 auto slot = row->Need<HeroSlot>("");
                 if (hero)
                     slot->SetHero(hero);
                 else if (record.starup_type() == Msg::EHeroStarUpMaterialType_Hero)
                     slot->SetWanted(record.starup_param());
                 else
                     slot->SetWanted(record.camp(), record.starup_param());
             });
}

// What can be done at once: by what each hero asks for, else for the four-star ones.
void HeroStarUpNewUI::ShowPlan() {
    if (!_selectedHero) {
        auto& player = PlayerData::instance();
        const auto heroes = player.heroes->SortedHeroList();
        // The plan by each hero's own demand goes first; the one for four-star heroes is made when
        // that is empty. _isPlanWise keeps which it was, for the label.
        _plan = OneButtonPlan(heroes);
        _isPlanWise = _plan.IsEmpty();
        if (_isPlanWise) _plan = WisdomPlan(heroes, player.formations->CurrentFormation());
    }
    // While a hero is chosen _plan is not renewed, so the button that would open it is hidden.
    Fill(this)
        .Shown("OnOneBtnStarUp", !_selectedHero && !_plan.IsEmpty())
        .Text("OnOneBtnStarUp/Label",
              GetString(_isPlanWise ? "UI_HeroWisdomStarUp" : "UI_HeroOnBtnStarUp"));
}

bool HeroStarUpNewUI::IsChosen(const HeroRef& hero) const {
    return std::ranges::find(_materials, hero->DyncID()) != _materials.end();
}

bool HeroStarUpNewUI::CheckSatifsyStarUp() const {
    if (!_selectedHero) return false;
    const auto& record = *_selectedHero->Record();
    // Asked for the button and once more in StarUp, since materials and experience can change
    // between the two.
    return std::ssize(_materials) >= record.starup_num() &&
           PlayerData::instance().PlayerInfo->heroadvanceexp() >= config::StarUpPrice(record);
}

// ---------------------------------------------------------------- what the player does

void HeroStarUpNewUI::SetEmpty() {
    _selectedHero = nullptr;
    _materials.clear();
    _picker->BeginAnew();
    Redraw();
}

void HeroStarUpNewUI::Tap(HeroRef hero) {
    if (!_selectedHero) {
        // A next_id of 0 means that there is no further star, so such a hero can't be chosen,
        // though he may still be a material for another.
        if (hero->Record()->next_id() == 0) return TipsMgr::ShowErrTips(Msg::ERR_HeroMaxLevel);
        return SetSelected(hero);
    }
    if (hero == _selectedHero) return SetEmpty();
    // _arriving is null until the first material is added. While the last one is still flying,
    // further taps on materials do nothing.
    if (!_arriving || !_arriving->IsFlying()) ToggleMaterial(hero);
}

void HeroStarUpNewUI::SetSelected(const HeroRef& hero) {
    _selectedHero = hero;
    _materials.clear();
    Need<StarUpPreview>("NodeSelected")->SetData(hero);
    _picker->BeginAnew();
    Redraw();
}

void HeroStarUpNewUI::ToggleMaterial(const HeroRef& hero) {
    if (hero->HeroInfo()->islocked()) return TipsMgr::ShowErrTips(Msg::ERR_HeroIsLocked);
    // Erase tells how many it removed: 1 means that the hero was chosen and is now taken back, 0
    // that he is new and needs a free slot.
    if (std::erase(_materials, hero->DyncID()) == 0) {
        if (std::ssize(_materials) >= _selectedHero->Record()->starup_num())
            return TipsMgr::ShowTips(GetString("UI_SelectionCompleted"));
        StartMaterialAnimation(hero);
    }
    Redraw();
}

void HeroStarUpNewUI::StartMaterialAnimation(const HeroRef& hero) {
    _materials.push_back(hero->DyncID());
    // Drawn at once and not left to Redraw, because the flight needs the new hero's slot filled.
    // With three materials he is in row 2.
    ShowMaterials();
    const int last = static_cast<int>(_materials.size()) - 1;
    _arriving = RowsOf(Need<Node>("GridMaterialList")).RowOf(last)->Need<HeroSlot>("");
    _arriving->FlyFrom(_picker->CardOf(hero));
}

void HeroStarUpNewUI::TakeBack(int slot) {
    // Slots are filled in the order of _materials, so the slot's number is also the index there. A
    // click on a slot still empty lies past the end and is ignored.
    if (slot >= std::ssize(_materials)) return;
    _materials.erase(_materials.begin() + slot);
    Redraw();
}

void HeroStarUpNewUI::OnOneButtonCheckUpStar() {
    UIManager::instance().Show<HeroStarUpMultiUI>()->SetData(_plan);
}

Routine HeroStarUpNewUI::StarUp() {
    // The check comes after the question, as the choice may have changed while it was open. It
    // also makes sure that _selectedHero isn't null below.
    if (!co_await MayTake(_materials) || !CheckSatifsyStarUp()) co_return;
    // Held here because SetEmpty may clear the member during the wait.
    const auto hero = _selectedHero;
    // The same hero is passed on below as the risen one, so his old state has to be copied before
    // the request goes out.
    const auto before = std::make_shared<player::HeroData>(*hero, nullptr);
    Msg::HeroStarUpR wish;
    wish.set_heroid(hero->DyncID());
    wish.mutable_materialheroids()->mutable_heroidlist()->Assign(_materials.begin(),
                                                                 _materials.end());
    auto end = co_await player::Answer<Msg::HeroStarUpA>(wish);
    // Without an answer, or when the hero it names isn't found, there is nothing to celebrate.
    if (!end || !PlayerData::instance().GetHeroByID(end->heroid())) co_return;
    UIManager::instance().Show<HeroStarupRetUI>()->SetData(before, hero,
                                                           config::ReturnsIn(*end).AsLoot());
}

}  // namespace ui
