#pragma once

#include <map>
#include <optional>
#include <vector>

#include "battle/Units.h"
#include "battle/replay/PVPReplayManager.h"
#include "battle/replay/Timeline.h"
#include "battle/sides/FormationGrid.h"
#include "engine/core/Math.h"
#include "engine/core/Routine.h"

namespace Msg {
class ActionInfo;
class PVPReplayHeroAgentInfo;
class PVPReplayHeroAnimatorInfo;
class PVPReplayHeroEnergyInfo;
class PVPReplayHeroHpInfo;
class PVPReplayTextInfo;
class PvpReplayAttackNomal;
class PvpReplayChangeSkin;
class PvpReplayParticle;
class PvpReplaySkill;
class PvpReplayTeleport;
}  // namespace Msg

namespace battle {

struct ReplayPuppet;

// Shows a fight between players again, from its file alone. Ordinary units do what was noted, a
// frame in each step, and reckon nothing: the fight is in the state Replay.
//
//     Playback replay(fight, bytes);      // throws Error for a damaged file
//     replay.SetUp(left, right);          // both sides stand
//     fight.WatchReplay();
class Playback final : public PVPReplayManager, public engine::Tracked {
 public:
    Playback(FightManager& fight, std::string_view file);
    ~Playback() override;

    void SetUp(const Spot& left, const Spot& right);
    int32_t Frame() const { return _frame; }
    bool HasEnded() const;  // nothing more is noted
    // The fight was over by then; what follows is the time until its report.
    bool IsDecided() const;
    // Known from the start, if at all.
    std::optional<Outcome> Result() const { return _timeline.Result(); }

    void updateFrame() override;
    void OnClipEvent(HeroBase& unit, std::string_view event) override;

 private:
    void Take(HeroBase& unit);

    // ---- a frame
    void PlayActions(const Timeline::Actions& actions);
    void PlayAction(const Msg::ActionInfo& action);
    void Do(const Msg::PvpReplayAttackNomal& attack);
    void Do(const Msg::PvpReplayParticle& effect);
    void Do(const Msg::PVPReplayHeroHpInfo& health);
    void Do(const Msg::PVPReplayHeroEnergyInfo& energy);
    void Do(const Msg::PVPReplayTextInfo& text);
    void Do(const Msg::PVPReplayHeroAnimatorInfo& animation);
    void Do(const Msg::PVPReplayHeroAgentInfo& way);
    void Do(const Msg::PvpReplayTeleport& blink);
    void Do(const Msg::PvpReplaySkill& skill);
    void Do(const Msg::PvpReplayChangeSkin& change);
    void Show(const Msg::PvpReplayParticle& effect);
    void ShowBuffs(const ReplayPuppet& puppet);
    void Move(ReplayPuppet& puppet);
    void Turn(ReplayPuppet& puppet);
    void Fall(ReplayPuppet& puppet);
    engine::Routine Blink(engine::Ref<Hero> hero);

    // ---- casts
    engine::Routine HoldTime(engine::Ref<HeroBase> caster, int32_t steps);
    engine::Routine BlinkAndCast(engine::Ref<Hero> caster);
    engine::Routine Pass(int32_t steps);  // also while time stands still, but not while paused
    bool HeldTime(const Hero& caster);
    void StartSkill(Hero& hero);
    void ShowSkill(Hero& hero);

    ReplayPuppet* Find(int32_t id);
    Hero* FindHero(int32_t id);
    ReplayPuppet& PuppetOf(const HeroBase& unit);

    FightManager& _fight;
    Timeline _timeline;
    std::map<int32_t, ReplayPuppet> _puppets;  // by their ids in the file
    Timeline::Actions _waiting;                // until time goes on
    int32_t _frame = 0;
};

}  // namespace battle
