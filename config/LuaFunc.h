#pragma once

#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Msg {
class LootObject;
enum TCampType : int;
enum THeroPropertyType : int;
enum TObjectType : int;
enum TQualityType : int;
}  // namespace Msg

namespace config {

// The game's tuning: constants and formulas of the script xshare.luac. The constants are those of
// the last load; what the script lacks is 0, empty or an empty list.
//     LuaFunc::instance().KMaxFriendNum
class LuaFunc {
 public:
    static constexpr const char* KLuaCFileName = "xshare.luac";

    static LuaFunc& instance();

    // Runs the script and reads it: the downloaded one, or the built-in one when that is missing or
    // doesn't run. Throws Error when neither runs; then nothing has changed.
    void Reload();
    // Takes a downloaded script. Throws Error when it isn't signed or doesn't run; then the one in
    // use goes on.
    void SaveAndReloadLua(std::string_view data, const std::string& signature);

    std::string KLuaMD5;  // of the script in use

    // ---- constants
#define INTEGER(name) int32_t name = 0;
#define FLOAT(name) float name = 0;
#define TEXT(name) std::string name;
#define INTEGER_LIST(name) std::vector<int32_t> name;
#define NUMBER_LIST(name) std::vector<double> name;
#include "config/LuaConstants.inc"
#undef INTEGER
#undef FLOAT
#undef TEXT
#undef INTEGER_LIST
#undef NUMBER_LIST

    struct CampBuff {
        Msg::THeroPropertyType property;
        float num;
    };
    std::string KSuperMonthCardProductID;
    std::vector<Msg::LootObject> KSuperMonthCardDailyAward;
    std::unordered_map<int32_t, int32_t> KFragmentNumRequired;  // by star
    std::unordered_map<Msg::TObjectType, Msg::TQualityType> KObjectQuality;
    std::map<float, float> KDamageReduceParams;
    std::set<int32_t> KHeroBookShowStar;
    std::unordered_map<int32_t, std::vector<int32_t>> KHuntingBossEquipShow;  // by region
    std::unordered_map<Msg::TCampType, CampBuff> KCampBuffMap;
    // By skill and level.
    std::map<int32_t, std::map<int32_t, int32_t>> KRoleSkillLevelUpReqBook,
        KRoleSkillLevelUpReqMoney;

    // These are not the script's; only the test bench changes them.
    float KAttackSpeedParam = 1;
    float KHeroFormationSpaceX = 2.5f, KHeroFormationSpaceY = 2.5f;
    float KMonsterFormationSpaceX = 3, KMonsterFormationSpaceY = 3;

    // ---- formulas; 0 when the script has none or it fails
    double GetCrystalProperty(int32_t propertyType, int32_t cost, int32_t proNum);
    int32_t GetDailyQuestAwardNum(int32_t player_level, int32_t obj_type);
    int32_t GetAlchemyMoney(int32_t alchemyType, int32_t player_level);
    int32_t GetBuyHeroBagVrmb(int32_t times);
    int32_t GetTrailStageAward(int32_t level, int32_t stage, int32_t obj_type);
    int32_t GetSummonScoreAward(int32_t level, int32_t obj_type);
    int32_t GetHeroBookAward(int32_t heroStaticID);
    int32_t GetLadderGuard(int32_t rank);
    int32_t GetCollegeMoneyConsume(int32_t index);
    double GetHeroAtk(float base_atk, int32_t hero_star, int32_t hero_level);
    double GetHeroDef(float base_def, int32_t hero_star, int32_t hero_level);
    double GetHeroMaxHp(float base_hp, int32_t hero_star, int32_t hero_level);

    // The equipment that the hunting boss can drop in the region of a campaign stage.
    const std::vector<int32_t>& GetHuntingBossEquipLootShow(int32_t copyID) const;

 private:
    LuaFunc();
    ~LuaFunc();

    void RunStored();
    void Run(std::string_view script);
    void ReadConstants();
    void ReadRoleSkills();
    void ReadCampBuffs();
    void ReadSuperMonthAward();
};

}  // namespace config
