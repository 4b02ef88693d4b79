#pragma once

#include "framework/BaseUIForm.h"
#include "ui/widgets/ItemSkill.h"

namespace ui {

// Explains a skill or a talent above its sign: what it does, and what its higher levels add.
class HeroSkillInfoUI : public framework::BaseUIForm {
 public:
    HeroSkillInfoUI() : BaseUIForm(framework::UIType::Label()) {}
    using TItemSkillType = ItemSkill::TItemSkillType;
    // skillID: at the level that the hero has. unlockTier: what brings a talent that he hasn't yet,
    // else 0. heroStaticID: 0 for nobody's.
    void SetDataHeroSkill(TItemSkillType skillType, int32_t skillID, int32_t unlockTier,
                          engine::Ref<engine::Node> descObj, int32_t heroStaticID);

    void OnCreate() override;

 private:
    void ShowLevels();

    TItemSkillType _type{};
    int32_t _id = 0, _unlockTier = 0, _heroStaticID = 0;
    engine::Ref<engine::Node> _tapped;
};

}  // namespace ui
