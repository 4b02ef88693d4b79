/*
 * Fights the hunting boss for damage and not for victory. When a layer is killed, the same unit
 * goes up a level and gets its health back, and counts.layers grows by one. Report works out the
 * result from this, sends it, and counts the hurt and awards the loot only once an answer has
 * come.
 */
#include "battle/director/modes/ElderDragon.h"

#include "config/LuaFunc.h"
#include "config/tables/map.pb.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/HuntingBoss.h"
#include "proto/Copies.pb.h"

namespace battle {

using player::PlayerData;

int32_t ElderDragon::Place() const {
    return PlayerData::instance().huntingBoss->GetHuntingBossMapID();
}

Field ElderDragon::Points() const {
    // The squad stands at the point that Place gives, the dragon at that point's first boss link.
    const auto squad = PointOf(Place());
    return Field::Between(squad, PointOf(squad->boss_next_id(0)));
}

void ElderDragon::CreateSquad(const Spot& spot) {
    battle.calc.huntingAura.InitHuntingAura();
    SpecialFight::CreateSquad(spot);
    // Whatever pet the base has brought goes, even if the hunt has none to put in its place.
    battle.left.DestroyPet();
    if (auto pet = PlayerData::instance().huntingBoss->Pet()) battle.left.CreatePet(*pet);
}

void ElderDragon::CreateFoes(const Spot& spot) {
    constexpr int32_t KMiddle = 5, KFirstLayer = 1;
    battle.right.CreateMonster(PlayerData::instance().huntingBoss->HuntingInfo->bossid(),
                               TBodySize::Boss, THeroType::HuntingBoss, KMiddle, KFirstLayer, spot);
}

float ElderDragon::TimeLimit() const {
    return static_cast<float>(config::LuaFunc::instance().KHuntingBossTimeLimit);
}

void ElderDragon::OnElderDragonLayerKilled(Hero& dragon) {
    ++counts.layers;
    // The level rises before the health is filled, so that MaxHp is read at the new level.
    dragon.baseData->SetLevel(dragon.baseData->Level() + 1);
    dragon.health.SetCurrentHp(dragon.figures.MaxHp());
}

engine::RoutineOf<bool> ElderDragon::Report() {
    const auto& info = PlayerData::instance().huntingBoss->HuntingInfo;
    result.damage = DamageDone();
    // With two layers killed the dragon is on its third, so the result shows 3 while the server
    // gets 2 as the stage.
    result.dragonLevel = counts.layers + 1;
    result.dragonHealth = battle.right.HealthShare();
    // Compared before CountHurt adds this fight's damage. Without info there is no record to beat.
    result.isNewRecord = info && result.damage > info->hurtmax();
    Msg::EndHuntingBossBattleR wish;
    wish.set_stage(counts.layers);
    // The same for each hunt, however it ended; the hurt tells how well it went.
    wish.set_battleresult(Msg::EPVPBattleResult_Win);
    wish.set_hurt(result.damage);
    if (info) wish.set_bossid(info->bossid());
    const auto end = co_await player::Answer<Msg::EndHuntingBossBattleA>(wish);
    if (!end) co_return false;
    PlayerData::instance().huntingBoss->CountHurt(result.damage);
    Award(end->lootlist());
    co_return true;
}

}  // namespace battle
