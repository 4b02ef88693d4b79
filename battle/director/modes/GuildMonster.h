#pragma once

#include "battle/director/modes/SpecialFight.h"

namespace Config {
class guild_monster_Record;
}

namespace battle {

// A monster that the whole guild wears down: each fight goes on where the last one has ended.
class GuildMonster final : public SpecialFight {
 public:
    GuildMonster(CopyManager& director, FightStart start);
    int32_t Place() const override;

 private:
    Field Points() const override;
    void CreateFoes(const Spot& spot) override;
    float TimeLimit() const override;
    engine::RoutineOf<bool> Report() override;

    const config::RecordRef<Config::guild_monster_Record> _monster;
};

}  // namespace battle
