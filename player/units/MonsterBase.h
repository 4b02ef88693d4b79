/*
 * Lets monsters from different tables share one set of calculations. A derived class copies its
 * record into a Row and passes it to the constructor, and from then on the getters know only the
 * Row and not the table. A new table thus needs no more than its own way to fill a Row.
 */
#pragma once

#include "player/units/BaseData.h"

namespace player {

// What monsters of all tables have in common: their figures come from one record, their level and
// their talents. Nobody owns them, so no aura reaches them.
class MonsterBase : public BaseData {
 public:
    // The flag of these getters has no name because monsters make no use of it: both values give
    // the same figure.
    float GetMaxHP(bool) const override;
    float GetATK(bool) const override;
    float GetDEF(bool) const override;
    float GetSpeed(bool) const override;
    float GetHit(bool) const override;
    float GetCrit(bool) const override;
    float GetCritDamage(bool) const override;
    float GetDEFBreak(bool) const override;
    float GetDodge(bool) const override;
    float GetReduceDamage(bool) const override;
    float GetSkillEffect(bool) const override;
    float GetCampDamage(bool) const override;
    float GetHealEffect(bool) const override;
    // Skill speed and range come straight from the row: neither level nor talents change them.
    float GetSkillSpeed(bool) const override { return _row.skillSpeed; }
    float GetRange() const override { return _row.range; }
    float getRatioAtkDef() const override;
    std::string GetPrepareAttackParticleName() const override { return _row.prepareAttack; }
    std::string GetNormalAttackParticleName() const override { return _row.normalAttack; }
    std::string ImageIcon() const override { return _row.image; }

    // The id the monster was made with, which SetRow leaves alone. StaticID is the id in the
    // present row, so the two can differ after a change of record.
    int32_t StaticId() const { return _static; }
    int32_t StaticID() const override { return _row.id; }
    int32_t Level() const override { return _level; }
    // The level isn't checked against any limit. Nothing has to be summed again, as no stored sum
    // depends on it.
    void SetLevel(int32_t level) override { _level = level; }
    Msg::TCampType Camp() const override { return static_cast<Msg::TCampType>(_row.camp); }
    Msg::TClassesType Classes() const override {
        return static_cast<Msg::TClassesType>(_row.classes);
    }
    int32_t Star() const override { return _row.star; }
    config::RecordRef<Config::skill_Record> RecordSkill() const override { return _recordSkill; }
    // Counts from 0, and gives false for an index outside the three talents.
    bool isTalentActive(int32_t index) const;
    // Worked out from the row with each call, in the order of the row's talents.
    TalentList GetActiveTalent() const override;

 protected:
    // A record, whichever table it is from. Percentages as they stand there.
    struct Row {
        // The zeros matter: an empty Row stands for a monster without a record, and all its base
        // figures are then 0.
        int32_t id = 0, star = 0, classes = 0, camp = 0, skillID = 0;
        std::string image, prepareAttack, normalAttack;
        float range = 0, speed = 0, skillSpeed = 0;
        // The fields ending in Up are the growth for each level, which Amount multiplies by the
        // level.
        float hp = 0, hpUp = 0, atk = 0, atkUp = 0, def = 0, defUp = 0;
        float crit = 0, critDamage = 0, hit = 0, dodge = 0, defBreak = 0, damageReduce = 0;
        // The position of a talent decides the star that wakes it, so the order of the record must
        // be kept.
        std::vector<int32_t> talents;
    };
    // What both tables tell alike; health, attack and defence they tell each in their own way.
    template <class Record>
    static Row CommonRow(const Record& record) {
        // What isn't copied below stays 0. That goes for damageReduce, too, unless the derived
        // class sets it.
        Row row;
        row.id = record.id();
        row.star = record.star();
        row.classes = record.classes();
        row.camp = record.camp();
        row.skillID = record.skill_id();
        row.image = record.image();
        row.prepareAttack = record.prepare_attack();
        row.normalAttack = record.normal_attack();
        row.range = record.range();
        row.speed = record.speed();
        row.skillSpeed = record.skill_speed();
        row.crit = record.crit();
        row.critDamage = record.crit_damage();
        row.hit = record.hit();
        row.dodge = record.dodge();
        row.defBreak = record.def_break();
        row.talents = {record.talent_id().begin(), record.talent_id().end()};
        return row;
    }

    MonsterBase(int32_t static_id, int32_t level, Row row);
    // Exchanges the row alone. The skill and the summed talents are set by the constructor and
    // stay.
    void SetRow(Row row) { _row = std::move(row); }

 private:
    // Amount is for figures that grow with the level, Raised for percentages, which it turns into
    // fractions: 25 becomes 0.25.
    float Amount(int32_t proType, float base, float growth) const;
    float Raised(int32_t proType, float percent) const;
    void calcTalentSkillProperty();

    int32_t _static, _level;
    // Must stay above _recordSkill: members are initialised in this order, and the skill is looked
    // up by the row's skillID.
    Row _row;
    config::RecordRef<Config::skill_Record> _recordSkill;
    // Fractions by property type, 0.15 for 15 percent.
    Properties _talentSkillPropertyList;
};

}  // namespace player
