#pragma once

#include <set>

#include "battle/Units.h"
#include "engine/core/Routine.h"

namespace framework {
struct Event;
}

namespace battle {

class CopyManager;

// While the campaign goes on, its squad follows what the player changes: who stands in the
// formation and where, how they look, their pet. Other fights keep those with whom they began.
class SquadChanges : public engine::Tracked {
 public:
    explicit SquadChanges(CopyManager& director);

 private:
    engine::Routine Watch();
    void Apply();
    void FollowFormation();
    void FollowPet(const Msg::PetInfo& info);
    void FollowModels();
    void Renew(int64_t id, int32_t location);
    void Dismiss(Hero& unit);

    void OnHeroModelChange(const framework::Event& event);
    void OnPetInfoChange(const framework::Event& event);
    void OnRoleHeroArmorChange();
    void OnTitleChange();

    FightManager& _battle;
    std::set<int64_t> _looksAnew;  // ids of heroes
};

}  // namespace battle
