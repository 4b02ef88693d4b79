#pragma once

#include "config/MessageExtend.h"
#include "player/Records.h"

namespace player {

// Adds to the texts the small questions about a record and the player that many screens ask.
class MessageExtend : public config::MessageExtend {
 public:
    // ---- quests and activities
    static bool IsQusetFinished(const Msg::ActivityQuestInfo& quest);
    static bool IsQuestReceived(const Msg::ActivityQuestInfo& quest);
    // Items of a sale count from 1.
    static bool IsActivitySellBought(const Msg::ActivityUnit& activity, int32_t item);
    static void SetActivitySellBought(Msg::ActivityUnit& activity, int32_t item);
    static int32_t GetCompletedDay(const Msg::DailyRechargeInfo& info);

    // ---- things
    static int32_t GetFragmentStar(const Msg::FragmentInfo& fragment);

    // ---- pets
    static config::RecordRef<Config::pet_Record> GetPetRecord(const Msg::PetInfo& pet);
    static config::RecordRef<Config::pet_skill_Record> GetPetSkillRecord(const Msg::PetInfo& pet);
    struct PetTalent {
        config::RecordRef<Config::pet_skill_Record> record;
        int32_t level;
    };
    static std::vector<PetTalent> GetPetAuraInfo(const Msg::PetInfo& pet);
    static void GetPetAuraProperty(const Msg::PetInfo& pet, Properties& properties);
    static bool PetUpgradeAndAdvancedRP(const Msg::PetInfo* pet);
    static int32_t PetSkillUpgradeRPSKillRPID(const Msg::PetInfo* pet);  // a talent's id, or 0
    static bool CanPetGrow(const Msg::PetInfo& pet);                     // either of them

    // ---- the hero book
    static int32_t GetHeroPropertyStaticID(const Msg::HeroBookUnit& unit);
    static int32_t GetMaxLevel(const Msg::HeroBookUnit& unit);
    static bool IsCanLevelUp(const Msg::HeroBookUnit& unit);
    static config::RecordRef<Config::heroes_Record> GetHeroRecord(const Msg::HeroBookUnit& unit);

    // ---- opponents and the guild's monsters
    static int32_t GetCurMonsterStaticID(const Msg::GuildMonsterGInfo& guild);
    static const Msg::GuildMonsterBoss* GetCurMonster(const Msg::GuildMonsterGInfo& guild);
    static const Msg::GuildMonsterBoss* GetMonsterByID(const Msg::GuildMonsterGInfo& guild,
                                                       int32_t bossID);
    static bool IsAllMonsterKilled(const Msg::GuildMonsterGInfo& guild);
    static bool IsMonsterStart(const Msg::GuildMonsterGInfo& guild);
};

}  // namespace player
