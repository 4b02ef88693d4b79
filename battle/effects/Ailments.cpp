#include "battle/effects/Ailments.h"

#include "battle/FightManager.h"
#include "battle/effects/Buff.h"
#include "config/tables/buff_new.pb.h"
#include "proto/Enums.pb.h"

namespace battle {

namespace {

struct Ailment {
    Msg::TBuffStatus status;
    const char* burst;  // as it ends; null: none
};

// Those that hold a unit, the one that hides the others first.
constexpr Ailment KAilments[] = {
    {Msg::EBuffStatus_Stone, "新Buff粒子/石化爆炸"},
    {Msg::EBuffStatus_Frozen, "新Buff粒子/冰块爆炸"},
    {Msg::EBuffStatus_Dizzy, nullptr},
};

}  // namespace

Msg::TBuffStatus ShownAilment(int32_t status) {
    for (auto& ailment : KAilments)
        if (status & ailment.status) return ailment.status;
    return Msg::EBuffStatus_Null;
}

void EndAilment(const Buff& buff, Hero& hero) {
    for (auto& ailment : KAilments)
        if (ailment.burst && buff.record->buff_status() == ailment.status)
            hero.fight.flights.CreateParticle(ailment.burst, hero, &hero);
    if (!hero.life.isDead()) hero.life.ResetAnimationToIdle(true);
}

}  // namespace battle
