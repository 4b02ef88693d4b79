#pragma once

#include "battle/director/modes/SpecialFight.h"
#include "battle/replay/Playback.h"

namespace battle {

// A fight between players, watched again: on the field of the duels, but what was noted decides,
// and nobody is told how it ended.
class Replay final : public SpecialFight {
 public:
    Replay(CopyManager& director, FightStart start);
    ~Replay() override;

    int32_t Place() const override;
    void Begin() override;
    // Who falls ends nothing.
    void OnFoeDie(Hero&) override {}
    void OnAllHeroesDead() override {}

 private:
    void CreateSquad(const Spot& spot) override;
    void CreateFoes(const Spot& spot) override;
    float TimeLimit() const override;
    engine::Routine Watch();
    engine::RoutineOf<bool> Report() override;

    Playback _playback;
    Spot _left;
    PVPReplayManager* _recorder = nullptr;  // takes over again; none before it begins
};

}  // namespace battle
