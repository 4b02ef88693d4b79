#pragma once

#include "battle/units/Body.h"
#include "battle/units/Hat.h"
#include "battle/units/ReplayNotes.h"
#include "battle/units/Statistics.h"

namespace Msg {
enum TCampType : int;
}

namespace battle {

// What units and pets have in common: whoever can cast.
class HeroBase : public engine::Tracked {
 public:
    HeroBase(Side& side, const engine::Ref<engine::Node>& model);
    virtual ~HeroBase();

    FightManager& fight;
    Side& own;   // whose units stand beside it
    Side& foes;  // whom it fights
    BattleSide Where() const;
    bool IsOwn() const { return Where() == BattleSide::Left; }  // of the player's side

    Body body;
    ReplayNotes replay;
    Hat hat;
    Statistics statistics;

    // ---- who it is; none for the other kind
    virtual Hero* AsHero() { return nullptr; }
    virtual Pet* AsPet() { return nullptr; }
    virtual Msg::TCampType Camp() const = 0;

    // ---- the clips have reached this point of an attack or skill
    virtual void OnClipEvent(std::string_view /*event*/) {}

    // It moves on while time stands still for its skill; and goes back among the others.
    void HeroSkillFreezeStart();
    void HeroSkillFreezeEnd();
};

}  // namespace battle
