/*
 * Raises a hero's crystal by a level or converts its properties, in one form whose mode is
 * _uiType. Upgrade checks the costs, waits for the answer and holds back drawing through _glow
 * while the sparks play. Convert puts the answer's figures into _tmpProList as an offer, and Save
 * sends them back to be kept. OnOpen clears that offer and SetData does not, so callers show the
 * form first and then hand it the hero.
 */
#include "ui/heroes/crystals/CrystalUI.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/crystal.pb.h"
#include "engine/draw/Particles.h"
#include "engine/ui/Toggle.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "ui/heroes/Gone.h"
#include "ui/heroes/crystals/CrystalFace.h"
#include "ui/heroes/crystals/GainCrystalUI.h"
#include "ui/widgets/CanPay.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using namespace framework;
using config::CfgMgr;

COMPONENT(CrystalUI) {}

void CrystalUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnUpgrade", &CrystalUI::Upgrade);
    OnClick("BtnConvert", &CrystalUI::Convert);
    OnClick("BtnSave", &CrystalUI::Save);
    // The lock changes the diamond cost and whether the next level's figures can be shown, so a
    // full redraw follows.
    Need<Toggle>("TglLockProperty")->changed.Add(this, &CrystalUI::Redraw);
    Need<PriceLabel>("Money/Gold")->SetOwned(Msg::EObject_Money);
    Need<PriceLabel>("Money/Dust")->SetOwned(Msg::EObject_MagicDust);
    Need<PriceLabel>("Money/Diamonds")->SetOwned(Msg::EObject_VRmb);
    Draw([this] { CloseIfGone(*this, _heroData); });
    Draw(&CrystalUI::ShowCrystal);
}

void CrystalUI::OnOpen() {
    BaseUIForm::OnOpen();
    _tmpProList.clear();
    for (auto effect : {"LevelUp/Flow", "Converted/Flow"})
        Need<Particles>(effect)->Stop(true, true);
}

void CrystalUI::SetData(TCrystalUIType uiType, const player::HeroRef& hero) {
    // ShowCrystal draws nothing while _glow runs, so it is stopped first, or the Redraw below
    // could be lost.
    _glow.Stop();
    _uiType = uiType;
    _heroData = hero;
    // The lock holds for one upgrade, as Upgrade ends by calling this. It is set silently because
    // a Redraw follows anyway.
    Need<Toggle>("TglLockProperty")->SetOnSilently(false);
    Redraw();
}

// ---------------------------------------------------------------- what it shows

bool CrystalUI::KeepsProperties() {
    return _uiType == ECrystalUIType_Upgrade && Need<Toggle>("TglLockProperty")->IsOn();
}

// What a level has brought is seen as it shines.
void CrystalUI::ShowCrystal() {
    // Keeps the old level in view after the answer to Upgrade, whose closing SetData draws the new
    // one.
    if (_glow.IsRunning()) return;
    const auto& crystal = _heroData->HeroInfo()->crystal();
    const auto row = CfgMgr::GetRecordById<Config::crystal>(crystal.level());
    if (!row) return;
    const bool raises = _uiType == ECrystalUIType_Upgrade;
    Need<CrystalFace>("NodeCur/Face")->SetData(crystal);
    Need<PriceLabel>("Costs/Gold")
        ->SetPrice(Msg::EObject_Money, raises ? row->upgrade_money() : row->convert_money());
    Need<PriceLabel>("Costs/Dust")
        ->SetPrice(Msg::EObject_MagicDust, raises ? row->upgrade_dust() : row->convert_dust());
    Need<PriceLabel>("Costs/Diamonds")->SetPrice(Msg::EObject_VRmb, row->lock_pro_vrmb());
    Fill(this)
        .Shown("Costs/Diamonds", KeepsProperties())
        .Shown("Lock", raises)
        .Shown("BtnUpgrade", raises)
        .Shown("BtnConvert", !raises)
        .Shown("BtnSave", !raises && !_tmpProList.empty())
        .Shown("NodeUnkown", !raises && _tmpProList.empty());
    ShowNext();
}

// The same figures a level higher, or the offered ones.
void CrystalUI::ShowNext() {
    // A copy, so the preview doesn't change the hero's own crystal.
    auto next = _heroData->HeroInfo()->crystal();
    if (_uiType == ECrystalUIType_Upgrade)
        next.set_level(next.level() + 1);
    else
        next.mutable_propertylist()->Assign(_tmpProList.begin(), _tmpProList.end());
    // An upgrade without the lock brings figures that aren't known beforehand, so no next crystal
    // is shown. With the lock on, level 3 is previewed as level 4 with today's properties, if the
    // table has a row 4; a conversion shows its offer at the same level.
    const bool isKnown = (KeepsProperties() || !_tmpProList.empty()) &&
                         CfgMgr::GetRecordById<Config::crystal>(next.level());
    Fill(this)
        .Shown("NodeNext", isKnown)
        .Shown("LeadsTo", isKnown || _uiType == ECrystalUIType_Convert);
    if (isKnown) Need<CrystalFace>("NodeNext/Face")->SetData(next);
}

// ---------------------------------------------------------------- what the player does

// Anew, also while it still does.
void CrystalUI::Shine(const char* sparks) {
    Need<Particles>(sparks)->Stop();
    Need<Particles>(sparks)->Play();
}

Routine CrystalUI::Upgrade() {
    const auto row = CfgMgr::NeedRecordById<Config::crystal>(_heroData->CrystalLevel());
    // Diamonds are asked for just when the lock is on; otherwise that check is for 0.
    if (!CanPay(Msg::EObject_Money, row->upgrade_money()) ||
        !CanPay(Msg::EObject_MagicDust, row->upgrade_dust()) ||
        !CanPay(Msg::EObject_VRmb, KeepsProperties() ? row->lock_pro_vrmb() : 0,
                Complaint::InPassing))
        co_return;
    if (!CfgMgr::GetRecordById<Config::crystal>(row->id() + 1))
        co_return TipsMgr::ShowErrTips(Msg::ERR_CrystalMaxLevel);
    Msg::UpgradeCrystalR wish;
    wish.set_heroid(_heroData->DyncID());
    wish.set_islockproperty(KeepsProperties());
    if (!co_await player::Answer<Msg::UpgradeCrystalA>(wish)) co_return;
    constexpr double KUntilItShines = 0.4;
    Shine("LevelUp/Flow");
    // The timer does nothing itself and serves as a flag: for 0.4 seconds IsRunning() holds back
    // ShowCrystal.
    _glow = AfterReal(KUntilItShines, [] {});
    co_await _glow.Ended();
    SetData(_uiType, _heroData);
}

// What was paid for another hero than the one shown now isn't offered.
Routine CrystalUI::Convert() {
    const auto row = CfgMgr::NeedRecordById<Config::crystal>(_heroData->CrystalLevel());
    if (!CanPay(Msg::EObject_Money, row->convert_money()) ||
        !CanPay(Msg::EObject_MagicDust, row->convert_dust()))
        co_return;
    Msg::ConvertCrystalR wish;
    wish.set_heroid(_heroData->DyncID());
    auto end = co_await player::Answer<Msg::ConvertCrystalA>(wish);
    // The form may have been given another hero or mode during the wait. An offer taken over in
    // upgrade mode would make ShowNext preview a level without the lock.
    if (!end || wish.heroid() != _heroData->DyncID() || _uiType != ECrystalUIType_Convert)
        co_return;
    _tmpProList.assign(end->propertylist().begin(), end->propertylist().end());
    Shine("Converted/Flow");
    Redraw();
}

Routine CrystalUI::Save() {
    if (_tmpProList.empty()) co_return;
    Msg::SaveConvertCrystalR wish;
    wish.set_heroid(_heroData->DyncID());
    wish.mutable_propertylist()->Assign(_tmpProList.begin(), _tmpProList.end());
    auto end = co_await player::Answer<Msg::SaveConvertCrystalA>(wish);
    // Without an answer, or with the form closed, the offer isn't touched. Clearing it below hides
    // the save button and brings NodeUnkown back.
    if (!end || !IsStillOpen()) co_return;
    _tmpProList.clear();
    Redraw();
    if (auto hero = player::PlayerData::instance().GetHeroByID(end->heroid()))
        UIManager::instance().Show<GainCrystalUI>()->SetData(hero);
}

}  // namespace ui
