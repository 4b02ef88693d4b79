/*
 * Shows the crystal of one hero and passes that hero on to CrystalUI, to raise it or to convert
 * it. SetData must come before drawing, since the crystal is read through _heroData.
 */
#include "ui/heroes/crystals/CrystalInfoUI.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/crystal.pb.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/units/HeroData.h"
#include "proto/Records.pb.h"
#include "ui/heroes/Gone.h"
#include "ui/heroes/crystals/CrystalFace.h"
#include "ui/heroes/crystals/CrystalUI.h"

namespace ui {

using namespace framework;

COMPONENT(CrystalInfoUI) {}

void CrystalInfoUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnUpgrade", &CrystalInfoUI::OpenUpgrade);
    OnClick("BtnConvert", &CrystalInfoUI::OpenConversion);
    Draw([this] { CloseIfGone(*this, _heroData); });
    Draw([this] { Need<CrystalFace>("Crystal")->SetData(_heroData->HeroInfo()->crystal()); });
}

void CrystalInfoUI::SetData(const player::HeroRef& hero) {
    _heroData = hero;
    Redraw();
}

void CrystalInfoUI::OpenUpgrade() {
    // Level 7 needs a row 8 to go to; without one the form stays open and the player is told.
    // OpenConversion has no such test, as converting keeps the level.
    if (!config::CfgMgr::GetRecordById<Config::crystal>(_heroData->CrystalLevel() + 1))
        return TipsMgr::ShowErrTips(Msg::ERR_CrystalMaxLevel);
    CloseUIForm();
    UIManager::instance().Show<CrystalUI>()->SetData(ECrystalUIType_Upgrade, _heroData);
}

void CrystalInfoUI::OpenConversion() {
    CloseUIForm();
    UIManager::instance().Show<CrystalUI>()->SetData(ECrystalUIType_Convert, _heroData);
}

}  // namespace ui
