/*
 * Shows a hero's equipment and crystal and asks for changes to them. SetData must run before the
 * buttons are used, since they work on its hero, stats and power. PutOnBest and TakeAllOff go the
 * same way: they build a request, note the old figures, await the answer and show the difference
 * if the page still has the same hero. The crystal button opens the crystal he has or unlocks his
 * first.
 */
#include "ui/heroes/HeroGear.h"

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/crystal.pb.h"
#include "config/tables/equip.pb.h"
#include "engine/audio/Audio.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Records.pb.h"
#include "ui/equipment/ChangeEquipUI.h"
#include "ui/heroes/HeroStats.h"
#include "ui/heroes/crystals/CrystalInfoUI.h"
#include "ui/heroes/crystals/GainCrystalUI.h"
#include "ui/widgets/EquipSlot.h"
#include "ui/widgets/ItemStarH.h"
#include "ui/widgets/PowerRise.h"

namespace ui {

using namespace engine;
using config::LuaFunc;
using framework::Fill;
using framework::GetString;
using framework::UIManager;
using framework::XConsts;
using player::HeroData;

COMPONENT(HeroGear) {}

void HeroGear::OnCreate() {
    OnRowClick("ItemEquipSlotList", "", &HeroGear::ChooseEquip);
    OnClick("BtnAutoEquip", &HeroGear::PutOnBest);
    OnClick("BtnUnequip", &HeroGear::TakeAllOff);
    OnClick("BtnCrystal", &HeroGear::OpenCrystal);
    Draw(&HeroGear::Show);
}

void HeroGear::SetData(const player::HeroRef& hero, HeroStats& stats, PowerRise& power) {
    _hero = hero;
    _stats = &stats;
    _power = &power;
    Redraw();
}

bool HeroGear::HasDot() const {
    // Answers false without a hero, so the page may ask before SetData has run.
    return _hero && (_hero->checkBetterEquip() || _hero->checkCrystal());
}

// ---------------------------------------------------------------- what is shown

void HeroGear::Show() {
    if (!_hero) return;
    // The growth tab may have left the next tier's figures in the shared stats; here they are
    // turned off.
    _stats->ShowNextTier(false);
    ShowSlots();
    ShowCrystal();
}

void HeroGear::ShowSlots() {
    // Asked once for all rows. A place found in it gets a red point, and PutOnBest sends the
    // pieces of this same set.
    const auto best = _hero->BestGear();
    framework::FillRows(Need<Node>("ItemEquipSlotList"), "UIForm/EquipSlot", HeroData::KGearPlaces,
                        [&](const Ref<Node>& row, Msg::TEquipLocationType location) {
                            auto slot = row->Need<EquipSlot>("");
                            const auto worn = _hero->EquipOnList().Get(location);
                            // 0 stands for an empty place, here and in ChooseEquip.
                            const int32_t id = worn ? worn->id() : 0;
                            slot->SetType(location);
                            id ? slot->SetEquip(id) : slot->SetEmpty();
                            slot->ShowRedPoint(best.Has(location));
                        });
}

void HeroGear::ShowCrystal() {
    const int32_t unlockStar = LuaFunc::instance().KCrystalUnlockStar;
    const auto crystal = config::CfgMgr::GetRecordById<Config::crystal>(_hero->CrystalLevel());
    // Tells a locked crystal from one that merely waits to be unlocked. If the needed star were 5,
    // a hero with 4 stars and no crystal would see the text, and one with 5 the highlight.
    const bool isLocked = !crystal && _hero->Star() < unlockStar;
    Fill(this)
        .Shown("BtnCrystal/ImgCrystalIcon", bool(crystal))
        .Shown("BtnCrystal/CrystalStarPos", bool(crystal))
        .Shown("BtnCrystal/CrystalLockNode", !crystal)
        .Shown("BtnCrystal/ImageHighlight", !crystal && !isLocked)
        .Shown("BtnCrystal/RedDot", _hero->checkCrystal())
        .Shown("TextCrystalUnlockLevel", isLocked)
        .Text("TextCrystalUnlockLevel", GetString("UI_UnlockBySarts", unlockStar))
        .Picture("BtnCrystal", XConsts::KAtlasCommon,
                 XConsts::KQualityBgSpriteName[crystal ? crystal->quality() : 1]);
    // Icon and stars come from the record; without one both stay hidden by the calls above.
    if (!crystal) return;
    Fill(this).Picture("BtnCrystal/ImgCrystalIcon", XConsts::KAtlasCrystal, crystal->icon());
    Need<ItemStarH>("BtnCrystal/CrystalStarPos")->SetStar(crystal->star());
}

// ---------------------------------------------------------------- gear

void HeroGear::ChooseEquip(int slot) {
    // The rows were filled from KGearPlaces in its order, so the row's number is also the index of
    // the place.
    const auto worn = _hero->EquipOnList().Get(HeroData::KGearPlaces[slot]);
    UIManager::instance().Show<ChangeEquipUI>()->SetData(worn ? worn->id() : 0,
                                                         HeroData::KGearPlaces[slot], _hero);
}

Routine HeroGear::PutOnBest() {
    // Kept for the time after the wait, when _hero may be somebody else.
    const auto hero = _hero;
    Msg::PutOnEquipR wish;
    wish.set_heroid(hero->DyncID());
    for (auto& [location, piece] : hero->BestGear()) wish.add_putonequipidlist(piece->id());
    // An empty wish isn't sent; the player gets a tip instead.
    if (wish.putonequipidlist().empty())
        co_return framework::TipsMgr::ShowTips(GetString("UI_NoBetterGear"));
    // Must be taken before the request, as the new gear may have changed the figures once the
    // answer is here.
    const auto before = _stats->Figures();
    auto end = co_await player::Answer<Msg::PutOnEquipA>(wish);
    // The stats now belong to the hero on the page. If he is another one, the difference would mix
    // the figures of two heroes.
    if (!end || hero != _hero) co_return;
    Audio::Play(XConsts::KSoundEffect_PutonEquip);
    _stats->ShowChanges(before, false);
    _power->Show(before.Get(0), _stats->Figures().Get(0));
}

Routine HeroGear::TakeAllOff() {
    const auto hero = _hero;
    Msg::TakeOffEquipR wish;
    wish.set_heroid(hero->DyncID());
    // Names just the places that hold something: with two pieces worn the list gets two entries,
    // and with none the request is dropped.
    for (auto location : HeroData::KGearPlaces)
        if (hero->EquipOnList().Has(location)) wish.add_takeoffequiploclist(location);
    if (wish.takeoffequiploclist().empty()) co_return;
    const auto before = _stats->Figures();
    auto end = co_await player::Answer<Msg::TakeOffEquipA>(wish);
    if (!end || hero != _hero) co_return;
    Audio::Play(XConsts::KSoundEffect_TakeoffEquip);
    _stats->ShowChanges(before, false);
}

// ---------------------------------------------------------------- the crystal

Routine HeroGear::OpenCrystal() {
    // A level above 0 means that there is a crystal to look at; otherwise the tap tries to unlock
    // one.
    if (_hero->CrystalLevel() > 0) {
        UIManager::instance().Show<CrystalInfoUI>()->SetData(_hero);
        co_return;
    }
    // Too few stars end the tap without a tip, since ShowCrystal already names the star he needs.
    if (_hero->Star() < LuaFunc::instance().KCrystalUnlockStar) co_return;
    const auto hero = _hero;
    Msg::UnlockCrystalR wish;
    wish.set_heroid(hero->DyncID());
    auto end = co_await player::Answer<Msg::UnlockCrystalA>(wish);
    // Unlike with the gear, a change of hero doesn't matter here: the window gets the one for whom
    // the crystal was asked.
    if (end && IsStillOpen()) UIManager::instance().Show<GainCrystalUI>()->SetData(hero);
}

}  // namespace ui
