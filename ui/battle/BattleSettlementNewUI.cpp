#include "ui/battle/BattleSettlementNewUI.h"

#include "engine/audio/Audio.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "proto/Records.pb.h"

namespace ui {

using namespace framework;
using battle::FightResult;
using battle::Outcome;

COMPONENT(BattleSettlementNewUI) {}

void BattleSettlementNewUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnOne", &BattleSettlementNewUI::CloseUIForm);
    Draw(&BattleSettlementNewUI::ShowHeader);
}

void BattleSettlementNewUI::SetDataNormal(const FightResult& result) {
    _result = result;
    engine::Audio::Play(result.outcome == Outcome::Won ? XConsts::KSoundEffect_BattleWin
                                                       : XConsts::KSoundEffect_BattleLose);
    Redraw();
}

void BattleSettlementNewUI::ShowHeader() {
    const bool isWon = _result.outcome == Outcome::Won;
    Fill(this).Text("Title/Text", GetString(isWon ? "UI_WinTitle" : "UI_LoseTitle"));
}

}  // namespace ui
