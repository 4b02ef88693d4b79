/*
 * Holds the game's formulas: constants copied out of a script into members, and functions that
 * call the script each time. Reload runs the stored script and SaveAndReloadLua a downloaded one;
 * both go through Run, which executes it, resets the object and reads the constants. A downloaded
 * script is kept in the cache folder, where LuaBridge::FindFile looks before it takes the built-in
 * one. A script function that is missing or fails yields 0, which a caller cannot tell from a real
 * result.
 */
#include "config/LuaFunc.h"

#include <algorithm>

#include "config/LuaBridge.h"
#include "config/SignedDownload.h"
#include "config/Thing.h"
#include "engine/core/Digest.h"
#include "engine/core/Error.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "proto/Enums.pb.h"
#include "proto/Records.pb.h"

namespace config {
namespace {

constexpr int KCamps = 5, KRoleSkills = 6;
// The level limit comes from the script; with this cap ReadRoleSkills makes at most 2 * 6 * 1000 =
// 12000 calls.
constexpr int KMostRoleSkillLevels = 1000;

LuaBridge& Script() {
    return LuaBridge::instance();
}

std::string DownloadedScript() {
    return engine::Folders::cache + "/" + LuaFunc::KLuaCFileName;
}

}  // namespace

LuaFunc::LuaFunc() = default;
LuaFunc::~LuaFunc() = default;

LuaFunc& LuaFunc::instance() {
    static LuaFunc functions;
    return functions;
}

void LuaFunc::Reload() {
    try {
        RunStored();
    } catch (const engine::Error& problem) {
        // Without a downloaded script it was the built-in one that failed, and nothing is left to
        // fall back on.
        if (!engine::Files::Exists(DownloadedScript())) throw;
        engine::Log::Error("{}; the built-in script serves", problem.what());
        // Must go before the second try, as FindFile would pick it again.
        engine::Files::Remove(DownloadedScript());
        RunStored();
    }
}

// Stored only once it has run: it runs again at each start.
void LuaFunc::SaveAndReloadLua(std::string_view data, const std::string& signature) {
    if (!IsSignedDownload(KLuaCFileName, data, signature))
        throw engine::Error("{}: the download is not signed", KLuaCFileName);
    try {
        Run(data);
    } catch (const engine::Error&) {
        Reload();  // the failed one may have changed some globals
        // Throws the download's own error again, not one that Reload has dealt with inside.
        throw;
    }
    engine::Files::Write(DownloadedScript(), data);
}

void LuaFunc::RunStored() {
    auto script = engine::Files::Read(LuaBridge::FindFile(KLuaCFileName));
    if (!script) throw engine::Error("no formula script {}", KLuaCFileName);
    Run(*script);
}

void LuaFunc::Run(std::string_view script) {
    // Comes first because it may throw; the members then stay as they were.
    Script().Run(KLuaCFileName, script);
    *this = LuaFunc();  // also what the test bench has changed
    // Set after the reset, which would clear it. The reset also empties the lists and maps, so
    // that reading the awards again does not append them to the old ones.
    KLuaMD5 = engine::Md5(script);
    engine::Log::Info("Lua MD5: {}", KLuaMD5);
    ReadConstants();
}

void LuaFunc::ReadConstants() {
// The argument names both the member and the script's global, so renaming one means renaming the
// other. A global that the script lacks overwrites the member with 0 or an empty value.
#define INTEGER(name) name = Script().GetIntValue(#name);
#define FLOAT(name) name = static_cast<float>(Script().GetDoubleValue(#name));
#define TEXT(name) name = Script().GetStringValue(#name);
#define INTEGER_LIST(name) name = Script().GetIntArray(#name);
#define NUMBER_LIST(name) name = Script().GetDoubleArray(#name);
#include "config/LuaConstants.inc"

    for (auto [star, count] : Script().GetIntDict("KFragmentNumRequired"))
        KFragmentNumRequired[star] = count;
    for (auto [type, quality] : Script().GetIntDict("KObjectQuality"))
        KObjectQuality[Msg::TObjectType(type)] = Msg::TQualityType(quality);
    for (auto [key, value] : Script().GetDoubleDict("KDamageReduceParams"))
        KDamageReduceParams[static_cast<float>(key)] = static_cast<float>(value);
    auto stars = Script().GetIntArray("KHeroBookShowStar");
    KHeroBookShowStar = {stars.begin(), stars.end()};
    // Keyed by the ten thousands of a copy id, as GetHuntingBossEquipLootShow looks them up.
    KHuntingBossEquipShow = {{0, Script().GetIntArray("KHuntingBossEquipNormal")},
                             {1, Script().GetIntArray("KHuntingBossEquipHard")},
                             {2, Script().GetIntArray("KHuntingBossEquipTorment")},
                             {3, Script().GetIntArray("KHuntingBossEquipNightmare")}};
    ReadSuperMonthAward();
    ReadCampBuffs();
    // Takes its level limit from KRoleSkillMaxLevel, so the constants must be in place by now.
    ReadRoleSkills();
}

// Five numbers an award: kind, three parameters, count.
void LuaFunc::ReadSuperMonthAward() {
    // Read without a macro because the member and the global differ in name.
    KSuperMonthCardProductID = Script().GetStringValue("KSuperMonthProductID");
    auto numbers = Script().GetIntArray("KSuperMonthAwards");
    // 12 numbers would leave an award incomplete, and then none is taken. GetIntArray reads at
    // most 100 numbers, which makes 20 awards.
    if (numbers.size() % 5 != 0) return;
    for (size_t i = 0; i < numbers.size(); i += 5)
        KSuperMonthCardDailyAward.push_back(Thing(Msg::TObjectType(numbers[i]), numbers[i + 4],
                                                  numbers[i + 1], numbers[i + 2], numbers[i + 3]));
}

void LuaFunc::ReadCampBuffs() {
    for (int camp = 1; camp <= KCamps; ++camp) {
        auto buff = Script().ExecFuncRetIntArray("get_camp_buff", {camp});
        // A camp gets an entry only for exactly a type and a value; a failed call gives an empty
        // list and so none.
        if (buff.size() != 2) continue;
        // The script counts in ten-thousandths: 1500 becomes 0.15. The cast comes before the
        // division, which would otherwise drop the fraction.
        KCampBuffMap[Msg::TCampType(camp)] = {Msg::THeroPropertyType(buff[0]),
                                              static_cast<float>(buff[1]) / 10000};
    }
}

void LuaFunc::ReadRoleSkills() {
    const int levels = std::min(KRoleSkillMaxLevel, KMostRoleSkillLevels);
    auto read = [levels](const char* function) {
        std::map<int32_t, std::map<int32_t, int32_t>> bySkill;
        for (int skill = 1; skill <= KRoleSkills; ++skill) {
            // Makes the skill's entry even when the level limit is 0 and no level follows.
            auto& byLevel = bySkill[skill];
            for (int level = 1; level <= levels; ++level)
                byLevel[level] = Script().ExecFuncRetInt(function, {skill, level});
        }
        return bySkill;
    };
    KRoleSkillLevelUpReqBook = read("get_role_skill_book_req_num");
    KRoleSkillLevelUpReqMoney = read("get_role_skill_money_req_num");
}

double LuaFunc::GetCrystalProperty(int32_t propertyType, int32_t cost, int32_t proNum) {
    // The casts are needed, as braces refuse to turn an int32_t variable into a double by
    // themselves.
    return Script().ExecFuncRetDouble("get_crystal_property",
                                      {double(propertyType), double(cost), double(proNum)});
}

int32_t LuaFunc::GetDailyQuestAwardNum(int32_t player_level, int32_t obj_type) {
    return Script().ExecFuncRetInt("get_daily_quest_award_num", {player_level, obj_type});
}

int32_t LuaFunc::GetAlchemyMoney(int32_t alchemyType, int32_t player_level) {
    return Script().ExecFuncRetInt("get_alchemy_money", {alchemyType, player_level});
}

int32_t LuaFunc::GetBuyHeroBagVrmb(int32_t times) {
    return Script().ExecFuncRetInt("get_buy_hero_bag_vrmb", {times});
}

int32_t LuaFunc::GetTrailStageAward(int32_t level, int32_t stage, int32_t obj_type) {
    return Script().ExecFuncRetInt("get_trail_stage_award", {level, stage, obj_type});
}

int32_t LuaFunc::GetSummonScoreAward(int32_t level, int32_t obj_type) {
    return Script().ExecFuncRetInt("get_summon_score_award", {level, obj_type});
}

int32_t LuaFunc::GetHeroBookAward(int32_t heroStaticID) {
    return Script().ExecFuncRetInt("get_hero_book_award", {heroStaticID});
}

int32_t LuaFunc::GetLadderGuard(int32_t rank) {
    return Script().ExecFuncRetInt("get_ladder_guard", {rank});
}

int32_t LuaFunc::GetCollegeMoneyConsume(int32_t index) {
    return Script().ExecFuncRetInt("get_college_money_consume", {index});
}

double LuaFunc::GetHeroAtk(float base_atk, int32_t hero_star, int32_t hero_level) {
    return Script().ExecFuncRetDouble("get_hero_atk",
                                      {base_atk, double(hero_star), double(hero_level)});
}

double LuaFunc::GetHeroDef(float base_def, int32_t hero_star, int32_t hero_level) {
    return Script().ExecFuncRetDouble("get_hero_def",
                                      {base_def, double(hero_star), double(hero_level)});
}

double LuaFunc::GetHeroMaxHp(float base_hp, int32_t hero_star, int32_t hero_level) {
    return Script().ExecFuncRetDouble("get_hero_max_hp",
                                      {base_hp, double(hero_star), double(hero_level)});
}

const std::vector<int32_t>& LuaFunc::GetHuntingBossEquipLootShow(int32_t copyID) const {
    // Static, so that the returned reference outlives the call. A reference to a found list must
    // not be kept across the next Run, which replaces the map.
    static const std::vector<int32_t> none;
    // 20305 / 10000 is 2, which finds the third list.
    auto shown = KHuntingBossEquipShow.find(copyID / 10000);
    return shown == KHuntingBossEquipShow.end() ? none : shown->second;
}

}  // namespace config
