#pragma once

#include "engine/core/Component.h"
#include "player/Records.h"

namespace ui {

// The sign of a skill, of a talent or of what a pet does. A tap does nothing by itself: OnRowClick.
// With tellsMore="true" it opens HeroSkillInfoUI.
class ItemSkill : public engine::Component {
 public:
    enum class TItemSkillType { Skill, Talent };

    // heroStaticID: whose it is; 0 for nobody's.
    void SetDataHeroSkill(TItemSkillType type, int32_t id, int32_t heroStaticID);
    void SetDataPetSkill(int32_t petSkillID, int32_t level);
    void SetGrey(bool isGrey);
    void SetFocus(bool isFocus);
    // Of a talent that its hero hasn't yet: the tier that brings it. 0: he has it.
    void SetUnlockTier(int32_t tier) { _unlockTier = tier; }

    TItemSkillType SkillType() const { return _type; }
    config::RecordRef<Config::skill_Record> RecordSkill() const { return _skill; }
    config::RecordRef<Config::talent_Record> RecordTalent() const { return _talent; }
    config::RecordRef<Config::pet_skill_Record> RecordPetSkill() const { return _petSkill; }
    int32_t PassiveSkillLV() const { return _petSkillLevel; }
    int32_t HeroStaticID() const { return _heroStaticID; }

    void SetTellsMore(bool tells) { _tellsMore = tells; }
    void OnCreate() override;

 private:
    void Show(std::string_view atlas, const std::string& picture, std::string_view quality,
              int32_t level, int32_t firstLevel);
    void TellMore();

    TItemSkillType _type = TItemSkillType::Skill;
    config::RecordRef<Config::skill_Record> _skill;
    config::RecordRef<Config::talent_Record> _talent;
    config::RecordRef<Config::pet_skill_Record> _petSkill;
    int32_t _petSkillLevel = 0, _heroStaticID = 0, _unlockTier = 0;
    bool _tellsMore = false;
};

}  // namespace ui
