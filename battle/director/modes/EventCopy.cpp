/*
 * Fights the bosses of one event copy, whose row is found by start.stage. The row gives the map,
 * the foes and their reference power. The report sends the copy's id, and the awards and the
 * multiple come back with the answer.
 */
#include "battle/director/modes/EventCopy.h"

#include "battle/director/BossGroup.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/event_copy.pb.h"
#include "player/Ask.h"
#include "proto/Copies.pb.h"

namespace battle {

// As the base has already taken begin over, the row is looked up through start.
EventCopy::EventCopy(CopyManager& director, FightStart begin)
    : SpecialFight(director, std::move(begin)),
      _copy(config::CfgMgr::NeedRecordById<Config::event_copy>(start.stage)) {}

int32_t EventCopy::Place() const {
    return _copy->map_id();
}

void EventCopy::CreateFoes(const Spot& spot) {
    CreateBosses(battle.right, BossGroup(*_copy), THeroType::EventBoss, LineUp::LeaderSwaps, spot);
}

float EventCopy::FoesFighting() const {
    return static_cast<float>(_copy->reference_power());
}

engine::RoutineOf<bool> EventCopy::Report() {
    Msg::PassEventCopyR wish;
    wish.set_eventcopyid(_copy->id());
    const auto end = co_await player::Answer<Msg::PassEventCopyA>(wish);
    // Without an answer, awards and multiple stay as they were.
    if (!end) co_return false;
    Award(end->lootobjlist());
    result.multiple = end->multiple();
    co_return true;
}

}  // namespace battle
