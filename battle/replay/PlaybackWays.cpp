// The part of Playback that moves and turns units.
#include "battle/FightManager.h"
#include "battle/replay/Playback.h"
#include "battle/replay/ReplayPuppet.h"
#include "battle/replay/ReplayValues.h"

namespace battle {

using engine::Ref;
using engine::Routine;
using engine::Routines;
using engine::Vec3;

// It takes as long as nothing else is noted of where the unit goes.
void Playback::Do(const Msg::PVPReplayHeroAgentInfo& way) {
    constexpr float KStride = 10 * Steps::KStep;  // for the last one
    const auto puppet = Find(way.whichhero());
    const auto hero = puppet ? puppet->unit->AsHero() : nullptr;
    if (!hero) return;
    const Vec3 from = hero->body.Position();
    Vec3 to = PlaceOf(way);
    to.y = from.y;
    const auto next = puppet->plan->ways.upper_bound(_frame);
    const int32_t steps = next == puppet->plan->ways.end()
                              ? 1 + static_cast<int32_t>(glm::distance(from, to) / KStride)
                              : next->first - _frame;
    puppet->way = {from, to, _frame, steps};
    if (Body::IsJump(from, to)) puppet->isBlinking = false;
}

void Playback::Move(ReplayPuppet& puppet) {
    const auto hero = puppet.unit->AsHero();
    if (!hero) return;
    Turn(puppet);
    if (!puppet.way) return;
    const auto& [from, to, begin, steps] = *puppet.way;
    const float length = glm::distance(from, to);
    const int32_t passed = _frame - begin + 1;
    if (length > 0 && passed <= steps) {
        if (steps > 1) hero->body.LookAt(to);
        hero->body.MoveTo(
            glm::mix(from, to, static_cast<float>(passed) / static_cast<float>(steps)));
        hero->body.SetWalkingSpeed(length / static_cast<float>(steps) / Steps::KStep);
    } else {
        hero->body.SetWalkingSpeed(0);
        puppet.way.reset();
    }
}

// To whom it strikes, then at once to whom it strikes next.
void Playback::Turn(ReplayPuppet& puppet) {
    auto& hero = *puppet.unit->AsHero();
    if (!hero.life.IsStanding() || hero.body.IsInSkill()) return;
    auto& facing = puppet.facing;
    const bool isBusy = hero.body.IsAttacking() && facing && facing->life.IsStanding();
    const auto next = puppet.plan->targets.lower_bound(_frame);
    if (!isBusy && next != puppet.plan->targets.end()) facing = FindHero(next->second);
    if (facing) hero.attacks.TurnToward(*facing);
    // Whom he can reach he stands beside, as in the fight itself.
    hero.targets.SetNormalAttackTarget(facing && hero.targets.IsInRange(*facing) ? facing.Get()
                                                                                 : nullptr);
}

void Playback::Do(const Msg::PvpReplayTeleport& blink) {
    const auto hero = FindHero(blink.sender());
    if (!hero) return;
    PuppetOf(*hero).isBlinking = true;
    Routines::Start(this, Blink(hero));
}

// It is back as its place changes. How long that takes depends on the speed of the fight.
Routine Playback::Blink(Ref<Hero> hero) {
    constexpr int32_t KLongest = 100, KArriving = 10;
    hero->body.SetShown(false);
    for (int32_t step = 0; step < KLongest && hero && PuppetOf(*hero).isBlinking; ++step)
        co_await Pass(1);
    co_await Pass(KArriving);
    if (hero) hero->body.SetShown(true);
}

}  // namespace battle
