#pragma once

#include <string>
#include <string_view>

#include "battle/units/HeroBase.h"

namespace ui {

class ArtController;
class ArtParticle_Base;
class UI_ArtHp;

// Who stands in the artists' scene; effects choose their target by this, too.
enum class CastTargetKind { PreviewedUnit = 0, HitDummy = 1, HealDummy = 2 };

// A figure that attacks and casts when it is told to. It shows the effects that the scene names,
// and knows no rule of the game.
class ArtHero final : public battle::HeroBase {
 public:
    ArtHero(ArtController& ac, const engine::Ref<engine::Node>& model, CastTargetKind unitKind,
            bool isProtagonist = false);
    ~ArtHero() override;

    const engine::Ref<ArtController> ac;
    const CastTargetKind unitKind;
    const bool isProtagonist;  // the leader, who has five attacks and four skills
    engine::Ref<UI_ArtHp> ui_artHp;

    void Step();

    // ---- what the browsers' buttons ask for
    void StartNormalAttack(bool repeat);
    void StartNewNormalAttack(int32_t number);  // the leader's: 1 to 5
    void StartSkill(std::string_view skill, bool repeat);
    void TeleportBehind(const ArtHero& destination);

    Msg::TCampType Camp() const override { return {}; }
    void OnClipEvent(std::string_view event) override;

 private:
    void FaceAttackTarget();
    void OnNormalAttackPrepareFrame();
    void OnNormalAttackHitFrame();
    void OnSkillPrepareFrame();
    void OnSkillHitFrame();

    engine::Ref<ArtParticle_Base> ShowEffect(const std::string& name);
    void BeginSecondStage(engine::Ref<ArtParticle_Base>& windUp);

    std::string _skill;     // the last one
    int _attackNumber = 0;  // the leader's
    bool _repeatNormalAttack = false, _repeatSkill = false;
    engine::Ref<ArtParticle_Base> _activeNormalAttackWindUp, _activeSkillWindUp;
};

}  // namespace ui
