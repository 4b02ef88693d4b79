#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "battle/Units.h"
#include "engine/core/Math.h"

namespace battle {

class HeroTalentHandler;

// A unit's skill, from the wish to its effects; and the player's camp skill, which his own unit
// throws.
class Casting {
 public:
    explicit Casting(Hero& hero);
    ~Casting();

    void SetSkill(config::RecordRef<Config::skill_Record> record);
    const config::RecordRef<Config::skill_Record>& RecordSkill() const { return _record; }
    void PreloadSkillParticle();
    void ReloadSkill();  // after a change of armour

    bool isCasting() const { return _isCasting; }
    void SetCasting(bool casting);
    void GiveUp();  // another clip takes the place of the skill
    void Step();    // a cast that never lands ends after 5 seconds

    bool WantsToCast() const;  // by itself
    bool CastSkill();          // the player taps its portrait; false: not now
    void PrepareSkillCast();
    void EndCastAnimation();
    std::string_view SkillAnimationName() const;

    // ---- its clip has come this far
    void OnSkillChargeFrame();
    void OnSkillKeyFrame();

    // ---- the camp skill
    void CastGodSkill(int32_t skill_id, const std::string& particle_name,
                      const engine::Vec3& posFrom, bool isUltimate);
    void RefreshGodSkillTalent(const std::vector<int32_t>& talentIds);
    HeroTalentHandler* GodSkillTalent() const { return _godSkillTalent.get(); }

    // Its next damage or healing by a skill is a critical one.
    bool isNextEffectSureCrit = false;

 private:
    bool IsReady() const;
    bool CanAct() const;
    void StartSkillAnimation();
    void CreateSkillParticles(const Heroes& targets);
    Heroes HitAtOnce();

    Hero& _hero;
    config::RecordRef<Config::skill_Record> _record;
    std::unique_ptr<HeroTalentHandler> _godSkillTalent;
    engine::Ref<Hero> _blinkTarget;
    bool _blinksBeforeCast = false;
    bool _executesEffectsAtKeyFrame = true;  // in place of something that flies
    bool _isCasting = false;
    float _timer = 0;
};

}  // namespace battle
