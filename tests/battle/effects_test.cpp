#include "battle/calc/Effects.h"

#include "config/tables/pet_skill.pb.h"
#include "config/tables/skill.pb.h"
#include "config/tables/talent.pb.h"
#include "proto/Enums.pb.h"
#include "tests/battle/support/FightFixture.h"

using config::CfgMgr;

TEST_F(FightFixture, EverySkillAndTalentCanBeRead) {
    const auto readAll = [](const auto& table) {
        for (auto& record : table->records())
            EXPECT_EQ(battle::EffectsOf(record).size(), size_t(record.effect_type_size()));
        EXPECT_GT(table->records_size(), 0);
    };
    readAll(CfgMgr::GetTable<Config::skill>());
    readAll(CfgMgr::GetTable<Config::pet_skill>());
    readAll(CfgMgr::GetTable<Config::talent>());
}

TEST_F(FightFixture, AListThatIsTooShortNamesItsRecord) {
    Config::skill_Record skill;
    skill.set_id(1701);
    skill.add_effect_type(Msg::EEffectType_Damage);
    try {
        battle::EffectsOf(skill);
        FAIL();
    } catch (const engine::Error& error) {
        EXPECT_STREQ(error.what(), "effects of skill 1701: no entry 0 in a list of 0");
    }
}
