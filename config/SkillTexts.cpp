// The descriptions of skills, talents, pet skills and trial buffs: part of MessageExtend.

#include "config/DescriptionText.h"
#include "config/LanguageManager.h"
#include "config/MessageExtend.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/buff_new.pb.h"
#include "config/tables/pet_skill.pb.h"
#include "config/tables/skill.pb.h"
#include "config/tables/talent.pb.h"
#include "config/tables/trail_buff.pb.h"
#include "engine/core/Lists.h"
#include "proto/Enums.pb.h"

namespace config {
namespace {

using engine::ShownAt;

std::string TextOf(const std::string& key) {
    return LanguageManager::instance().GetString(key);
}

// From level 2 on a description has plain numbers of its own.
template <class Record>
std::string LevelDesc(const Record& record) {
    // Only the first two entries of desc_param reach the text; a third would need another argument
    // here.
    return Format(TextOf(record.desc()), ShownAt(record.desc_param(), 0),
                  ShownAt(record.desc_param(), 1));
}

// The figures of the buff with that id, at effect number i. Without such a buff the tokens stay.
void FillBuff(DescriptionText& text, int i, int32_t buffId) {
    // The callers pass an effect's first parameter as this id, so the figures shown under number i
    // are the buff's own and not the effect's.
    auto buff = CfgMgr::GetRecordById<Config::buff_new>(buffId);
    if (!buff) return;
    text.Fill("ep", i, [&] { return buff->effect_param1(); });
    text.Fill("ex", i, [&] { return buff->effect_param2(); });
    text.Fill("bt", i, [&] { return buff->duration(); });
    text.Fill("bs", i, [&] { return buff->max_stack(); });
}

}  // namespace

std::string MessageExtend::GetSkillDesc(const Config::skill_Record& record,
                                        const engine::Color& color) {
    // These texts skip the tokens altogether, and the color with them.
    if (record.level() >= 2) return LevelDesc(record);
    DescriptionText text(TextOf(record.desc()), color);
    // Number 0 stands for figures of the whole skill, as the effects below count from 1.
    text.Fill("rp", 0, [&] { return ShownAt(record.range(), 0); });
    text.Fill("tn", 0, [&] { return record.target_number(); });
    // Tokens count effects from 1 but the record's lists count from 0, hence i - 1 throughout:
    // effect 2 reads entry 1.
    for (int i = 1; i <= record.effect_type_size(); ++i) {
        // For a buff effect_param1 is an id, not a figure to show. With 7 there, effect 2 takes
        // its ep, ex, bt and bs from buff 7.
        if (record.effect_type(i - 1) == Msg::EEffectType_AddBuff) {
            FillBuff(text, i, ShownAt(record.effect_param1(), i - 1));
        } else {
            text.Fill("ep", i, [&] { return ShownAt(record.effect_param1(), i - 1); });
            text.Fill("ex", i, [&] { return ShownAt(record.effect_param2(), i - 1); });
        }
        // These belong to the effect itself, so they are filled for buffs too, even when the buff
        // isn't found.
        text.Fill("ec", i, [&] { return ShownAt(record.effect_chance(), i - 1); });
        text.Fill("etn", i, [&] { return ShownAt(record.effect_target_num(), i - 1); });
        text.Fill("ecp", i, [&] { return ShownAt(record.effect_cond_param(), i - 1); });
    }
    return text.Get();
}

std::string MessageExtend::GetTalentDesc(const Config::talent_Record& record,
                                         const engine::Color& color) {
    if (record.level() >= 2) return LevelDesc(record);
    DescriptionText text(TextOf(record.desc()), color);
    // A talent has one trigger, so its chance and limit are filled once under number 0, while a
    // skill has a chance for each effect.
    text.Fill("tp", 0, [&] { return record.trigger_param(); });
    text.Fill("ec", 0, [&] { return record.trigger_change(); });
    text.Fill("lt", 0, [&] { return record.limit_times(); });
    for (int i = 1; i <= record.effect_type_size(); ++i) {
        int type = record.effect_type(i - 1);
        if (type == Msg::EEffectType_AddBuff) {
            FillBuff(text, i, ShownAt(record.effect_param1(), i - 1));
        } else {
            // The attacked target itself counts too.
            int more = type == Msg::EEffectType_AttackMultiTarget ? 1 : 0;
            // With 2 in the table, an attack on several targets shows 3, and other effects show 2.
            text.Fill("ep", i, [&] { return ShownAt(record.effect_param1(), i - 1) + more; });
            text.Fill("ex", i, [&] { return ShownAt(record.effect_param2(), i - 1); });
        }
        text.Fill("etn", i, [&] { return ShownAt(record.effect_target_num(), i - 1); });
        text.Fill("ecp", i, [&] { return ShownAt(record.effect_cond_param(), i - 1); });
    }
    return text.Get();
}

// Unlike skills and talents, a pet skill keeps its tokens at every level: the level comes from the
// caller and scales the figures, so one text serves them all.
std::string MessageExtend::GetPetSkillDesc(const Config::pet_skill_Record& record, int32_t level,
                                           const engine::Color& color) {
    DescriptionText text(TextOf(record.desc()), color);
    text.Fill("rp", 0, [&] { return record.range(); });
    text.Fill("tn", 0, [&] { return record.target_number(); });
    auto fillGrown = [&](int i, float growth, int32_t param1, int32_t param2) {
        // Growth counts from level 0, so level 1 already adds one step. At level 4 a growth of 0.5
        // adds 2, and a param1 of 10 shows as 12. The same amount is added to ep and ex.
        float grown = growth * static_cast<float>(level);
        text.FillDecimal("ep", i, [&] { return grown + static_cast<float>(param1); });
        text.FillDecimal("ex", i, [&] { return grown + static_cast<float>(param2); });
    };
    for (int i = 1; i <= record.effect_type_size(); ++i) {
        // A plain effect grows by its own entry in the skill's record.
        if (record.effect_type(i - 1) != Msg::EEffectType_AddBuff) {
            fillGrown(i, ShownAt(record.effect_levelup(), i - 1),
                      ShownAt(record.effect_param1(), i - 1),
                      ShownAt(record.effect_param2(), i - 1));
        } else if (auto buff = CfgMgr::GetRecordById<Config::buff_new>(
                       ShownAt(record.effect_param1(), i - 1))) {
            // A buff brings its own growth and parameters, so the skill's effect_levelup isn't
            // used here. Duration and stacks don't grow with the level.
            fillGrown(i, buff->effect_levelup(), buff->effect_param1(), buff->effect_param2());
            text.Fill("bt", i, [&] { return buff->duration(); });
            text.Fill("bs", i, [&] { return buff->max_stack(); });
        }
        // Stands outside the branches, so the chance is filled even if the buff has no record.
        text.Fill("ec", i, [&] { return ShownAt(record.effect_chance(), i - 1); });
    }
    return text.Get();
}

std::string MessageExtend::GetBuffDesc(const Config::trail_buff_Record& record,
                                       const engine::Color& color) {
    // A trial buff has a single effect, so there is no loop and each token goes under number 0.
    DescriptionText text(TextOf(record.desc()), color);
    text.Fill("tn", 0, [&] { return record.target_num(); });
    // Here ec comes from type_param2, not from a list of chances.
    text.Fill("ec", 0, [&] { return record.type_param2(); });
    text.Fill("lt", 0, [&] { return record.limit(); });
    if (record.effect_type() == Msg::ETrailBuffEffectType_AddBuff) {
        // Again effect_param1 is the buff's id; ep, ex, bt and bs then come from that buff.
        FillBuff(text, 0, record.effect_param1());
    } else {
        text.Fill("ex", 0, [&] { return record.effect_param2(); });
    }
    return text.Get();
}

}  // namespace config
