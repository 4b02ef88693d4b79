#include "battle/director/CampaignBoss.h"

#include "battle/director/CopyManager.h"
#include "battle/director/Lessons.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/monsters.pb.h"
#include "player/Ask.h"
#include "proto/Campaign.pb.h"

namespace battle {

using config::CfgMgr;

namespace {

// One who strikes from afar stands behind the others.
int32_t LeadersPlace(int32_t monster) {
    constexpr float KLongArm = 3;
    return CfgMgr::NeedRecordById<Config::monsters>(monster)->range() > KLongArm ? 5 : 2;
}

}  // namespace

CampaignBoss::CampaignBoss(CopyManager& director, config::RecordRef<Config::copy_Record> stage,
                           const Field& field)
    : Fight(director, {.mode = Msg::EBattleType_Normal, .stage = stage->id()}),
      _stage(std::move(stage)),
      _field(field) {}

void CampaignBoss::SetUp() {
    battle.SetBattleStarted(false);
    battle.right.DestroyAll();
    director.squad.PlaceAt(_field.squad);
    const int32_t first = LeadersPlace(_stage->boss_id(0));
    for (int32_t i = 0; i < _stage->boss_id_size(); ++i)
        battle.right.CreateMonster(_stage->boss_id(i), i == 0 ? TBodySize::Boss : TBodySize::Elite,
                                   THeroType::CopyBoss,
                                   i == 0      ? first
                                   : i < first ? i
                                               : i + 1,
                                   _stage->boss_level(i), _field.foes);
    battle.right.ScanAura();
    battle.RefreshFightingRatio(director.squad.Fighting(),
                                static_cast<float>(_stage->reference_power()));
}

engine::RoutineOf<bool> CampaignBoss::Report() {
    battle.CampaignBossBeaten();
    Msg::CopyBossPassR wish;
    wish.set_copyid(_stage->id());
    *wish.mutable_checkinfo() = *checkInfo;
    const auto end = co_await player::Answer<Msg::CopyBossPassA>(wish);
    if (!end) co_return false;
    result.awards = {end->awardlist().begin(), end->awardlist().end()};
    result.copy = _stage->id();
    Lessons::AfterBoss();
    co_return true;
}

}  // namespace battle
