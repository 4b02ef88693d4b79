/*
 * Shows the damage done to the dragon and the number of layers reached, beside the dragon's sign.
 * OnOpen resets the numbers and picks the sign once; after that OnUpdate polls the fight and
 * redraws only what has changed. A new layer also makes the box swell and shake.
 */
#include "ui/battle/UI_HuntingBossBattle.h"

#include "battle/director/CopyManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/monsters.pb.h"
#include "config/tables/talent.pb.h"
#include "engine/tween/Sequence.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/HuntingBoss.h"
#include "proto/Copies.pb.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Fill;

COMPONENT(UI_HuntingBossBattle) {}

void UI_HuntingBossBattle::OnOpen() {
    BaseUIForm::OnOpen();
    // Zero matches the text set below, so the box doesn't play at the start. The damage gets -1
    // instead, which no real damage equals, so the first update writes it even if it is 0.
    _layers = 0;
    _damage = -1;
    Fill(this).Text("BoxCount", "x0");
    ShowSign();
}

// Each week another dragon waits, whose last talent is his sign.
void UI_HuntingBossBattle::ShowSign() {
    auto hunt = player::PlayerData::instance().huntingBoss->HuntingInfo;
    auto dragon = hunt ? CfgMgr::GetRecordById<Config::monsters>(hunt->bossid()) : nullptr;
    // The last talent is read through rbegin, which needs a list that isn't empty. If the record
    // or the talent is missing, the icon stays as it was.
    if (!dragon || dragon->talent_id().empty()) return;
    if (auto talent = CfgMgr::GetRecordById<Config::talent>(*dragon->talent_id().rbegin()))
        Fill(this).Picture("Icon", framework::XConsts::KAtlasTalent, talent->image());
}

void UI_HuntingBossBattle::OnUpdate() {
    auto fight = battle::CopyManager::instance().fight();
    // Without a fight the last numbers stay on the screen.
    if (!fight) return;
    if (const auto damage = fight->DamageDone(); damage != _damage) {
        _damage = damage;
        Fill(this).Text("Text_Hurt",
                        framework::GetString("UI_HuntingAllHurt") + " " + std::to_string(damage));
    }
    // The box plays once for each change seen, however large: from 2 to 5 layers it plays once and
    // reads x5.
    if (fight->counts.layers == _layers) return;
    _layers = fight->counts.layers;
    Fill(this).Text("BoxCount", "x" + std::to_string(_layers));
    PlayBox();
}

void UI_HuntingBossBattle::PlayBox() {
    auto box = Need<Node>("Box");
    Sequence(this)
        .Append(Tween::Scale(box, 1.5, 0.5))
        .Insert(0, Tween::ShakeRotation(box, 0.8, Vec3(0, 0, 30)))
        .Insert(0.8, Tween::Scale(box, 1, 1))
        .RealTime();
}

}  // namespace ui
