#include "ui/battle/result/ResultHelp.h"

namespace ui {

COMPONENT(ResultHelp) {}

void ResultHelp::OnCreate() {
    OnClick("BtnEquip", [this] { chosen.Post(BattleFailedOperation::Equip); });
    OnClick("BtnHeroes", [this] { chosen.Post(BattleFailedOperation::Heroes); });
    OnClick("BtnSummon", [this] { chosen.Post(BattleFailedOperation::Summon); });
}

bool ResultHelp::SetData(const battle::FightResult&) {
    return true;
}

}  // namespace ui
