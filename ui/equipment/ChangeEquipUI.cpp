/*
 * Compares what a hero wears in one place with a piece picked from the bag, then puts it on or
 * takes the worn one off. SetData must come first, as it sets the owner, place and bag that the
 * rest relies on. Choose changes _choice and starts the flight; ShowChoice brings the panel and
 * BtnEquip into line when it lands. PutOn and TakeOff close the form only after the server has
 * agreed.
 */
#include "ui/equipment/ChangeEquipUI.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "engine/audio/Audio.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "ui/equipment/EquipDetails.h"
#include "ui/heroes/Gone.h"
#include "ui/widgets/EquipSlot.h"
#include "ui/widgets/ItemEquip.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::XConsts;

COMPONENT(ChangeEquipUI) {}

void ChangeEquipUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("GridEquipBag")->filled.Add(this, [this](Ref<Node> cell, int index) {
        auto item = cell->Need<ItemEquip>("");
        item->SetData(_bag[index]->id(), 0);
        item->SetSelected(_choice && _choice->id() == _bag[index]->id());
    });
    OnRowClick("GridEquipBag", "", &ChangeEquipUI::Choose);
    OnClick("BtnEquip", &ChangeEquipUI::PutOn);
    OnClick("BtnUnequip", &ChangeEquipUI::TakeOff);
    Draw([this] { CloseIfGone(*this, _owner); });
}

void ChangeEquipUI::SetData(int32_t equipID, Msg::TEquipLocationType loc,
                            const player::HeroRef& owner) {
    _owner = owner;
    _location = loc;
    _choice = nullptr;
    // Stops a flight begun for the previous data before it can land in the new.
    _flight.Stop();
    _bag = player::PlayerData::instance().bag->EquipsFor(loc);
    Need<EquipSlot>("SlotPos")->SetType(loc);
    Need<RecyclingList>("GridEquipBag")->Rewind();
    ShowWorn(equipID);
    ShowChoice();
}

// Without something to compare with, the choice stands in the middle.
void ChangeEquipUI::ShowWorn(int32_t equipID) {
    // Without a record for equipID, as when nothing is worn, NodeCur hides and BtnUnequip is
    // unusable.
    const auto worn = config::CfgMgr::GetRecordById<Config::equip>(equipID);
    Fill(this).Shown("NodeCur", bool(worn)).Usable("BtnUnequip", bool(worn));
    if (worn) Need<EquipDetails>("NodeCur/Details")->SetData(*worn, &*_owner);
}

void ChangeEquipUI::Choose(int index) {
    Audio::Play(XConsts::KSoundEffect_ButtonClick);
    _flight.Stop();
    // A second tap on the chosen piece drops the choice, without a flight.
    if (_choice && _choice->id() == _bag[index]->id()) {
        _choice = nullptr;
        return ShowChoice();
    }
    _choice = _bag[index];
    Need<RecyclingList>("GridEquipBag")->SetCount(_bag.size());  // marks it at once
    auto flying = Need<Node>("Flying");
    flying->Need<ItemEquip>("")->SetData(_choice->id(), 0);
    // The tapped cell is on screen, so the list has a row for it to start from.
    flying->SetPosition(Need<RecyclingList>("GridEquipBag")->RowOf(index)->Position());
    flying->SetActive(true);
    constexpr double KFlight = 0.5;
    // Until it lands, the panel still shows the state before the tap.
    _flight = Sequence(this)
                  .Append(Tween::MoveWorld(flying, Need<Node>("SlotPos")->Position(), KFlight))
                  .Call([this] {
                      ShowChoice();
                      Sparkle(Need<Node>("Effect"));
                  })
                  .RealTime();
}

// Also tidies up after a flight cut short: Flying is hidden here whatever happened before.
void ChangeEquipUI::ShowChoice() {
    Fill(this)
        .Shown("Flying", false)
        .Shown("NodeUnselected", !_choice)
        .Shown("NodeSelected", bool(_choice))
        .Shown("TextChoose", !_bag.empty())
        .Shown("TextNone", _bag.empty())
        .Usable("BtnEquip", bool(_choice));
    if (_choice) Need<EquipDetails>("NodeSelected/Details")->SetData(*_choice, &*_owner);
    Need<RecyclingList>("GridEquipBag")->SetCount(_bag.size());
}

// ---------------------------------------------------------------- on and off

Routine ChangeEquipUI::PutOn() {
    Msg::PutOnEquipR wish;
    wish.set_heroid(_owner->DyncID());
    // _choice is set here, since ShowChoice leaves BtnEquip usable only with one.
    wish.add_putonequipidlist(_choice->id());
    if (!co_await player::Answer<Msg::PutOnEquipA>(wish)) co_return;
    Audio::Play(XConsts::KSoundEffect_PutonEquip);
    CloseUIForm();
}

Routine ChangeEquipUI::TakeOff() {
    Msg::TakeOffEquipR wish;
    wish.set_heroid(_owner->DyncID());
    // Only the place is sent, not the piece.
    wish.add_takeoffequiploclist(_location);
    if (!co_await player::Answer<Msg::TakeOffEquipA>(wish)) co_return;
    Audio::Play(XConsts::KSoundEffect_TakeoffEquip);
    CloseUIForm();
}

}  // namespace ui
