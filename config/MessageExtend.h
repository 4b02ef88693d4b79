#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Math.h"

namespace Config {
class achievement_Record;
class crystal_Record;
class iap_Record;
class pet_skill_Record;
class rookie_quest_Record;
class skill_Record;
class talent_Record;
class trail_buff_Record;
}  // namespace Config

namespace Msg {
enum TObjectType : int;
}

namespace config {

// The texts that tell of a record: what a skill does, what a quest asks, what a thing is called.
// The templates are in the language tables, the numbers in the records; colours mark the numbers.
class MessageExtend {
 public:
    static std::string GetSkillDesc(const Config::skill_Record& record, const engine::Color& color);
    static std::string GetTalentDesc(const Config::talent_Record& record,
                                     const engine::Color& color);
    static std::string GetPetSkillDesc(const Config::pet_skill_Record& record, int32_t level,
                                       const engine::Color& color);
    static std::string GetBuffDesc(const Config::trail_buff_Record& record,
                                   const engine::Color& color);

    static std::string GetCrystalName(const Config::crystal_Record& record);
    static std::string GetAchievementDesc(const Config::achievement_Record& record);
    static std::string GetRookieQuestDesc(const Config::rookie_quest_Record& record);
    // Of packs that come up: what brought it up, what it is for, and both as its name.
    static std::string GetIapTrigger(const Config::iap_Record& record);
    static std::string GetIapExplanation(const Config::iap_Record& record);
    static std::string GetIapName(const Config::iap_Record& record);
    static std::string GetObjectName(Msg::TObjectType type, int32_t param1, int32_t param2,
                                     int32_t param3);
};

}  // namespace config
