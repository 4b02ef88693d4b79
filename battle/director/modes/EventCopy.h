#pragma once

#include "battle/director/modes/SpecialFight.h"

namespace Config {
class event_copy_Record;
}

namespace battle {

// A short fight for gold, points, fragments or the workshop.
class EventCopy final : public SpecialFight {
 public:
    EventCopy(CopyManager& director, FightStart start);
    int32_t Place() const override;

 private:
    void CreateFoes(const Spot& spot) override;
    float FoesFighting() const override;
    engine::RoutineOf<bool> Report() override;

    const config::RecordRef<Config::event_copy_Record> _copy;
};

}  // namespace battle
