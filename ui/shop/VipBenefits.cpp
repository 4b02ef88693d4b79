/*
 * Turns the configured VIP tables into the list of benefits that one level has. Each row of a
 * constant table names where its number or required level is kept, ValueAt works out the text for
 * a level or none, and VipBenefitsOf asks it for the level and for the one before to find out what
 * is new.
 */
#include "ui/shop/VipBenefits.h"

#include <algorithm>
#include <optional>

#include "config/Format.h"
#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "engine/core/Lists.h"
#include "player/PlayerData.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"

namespace ui {

using config::LuaFunc;

namespace {

// It grows with the level, or comes with one.
struct Row {
    Msg::TVipBenefitType type;
    // Pointers to members, applied to the LuaFunc instance on each call. A row with values goes by
    // them; one without goes by fromLevel, and one with neither by the rule for ads.
    std::vector<int32_t> LuaFunc::*values = nullptr;
    const char* form = "+{0}";
    bool isBeyondNone = false;  // what players without VIP have doesn't count
    int32_t LuaFunc::*fromLevel = nullptr;
};
const Row KRows[] = {
    {Msg::EVipBenefitType_OfflineMoney, &LuaFunc::KVipOfflineMoneyAddition, "+{0}%"},
    {Msg::EVipBenefitType_OfflineExp, &LuaFunc::KVipOfflineExpAddition, "+{0}%"},
    {Msg::EVipBenefitType_OfflineUp, &LuaFunc::KVipOfflineUpAddition, "+{0}%"},
    {Msg::EVipBenefitType_Alchemy, &LuaFunc::KVipAlchemyAddition, "+{0}%"},
    {Msg::EVipBenefitType_EventCopyTimes, &LuaFunc::KVipEventCopyExtraTimes},
    {Msg::EVipBenefitType_HeroMissionCount, &LuaFunc::KVipHeroMissionAddition},
    {Msg::EVipBenefitType_HeroBagNum, &LuaFunc::KVipHeroBagAddition},
    {Msg::EVipBenefitType_QuickIdleTimes, &LuaFunc::KFastBattleVipTimes, "+{0}", true},
    {Msg::EVipBenefitType_HuntingBossTimes, &LuaFunc::KHuntingBossVipTimes, "+{0}", true},
    {Msg::EVipBenefitType_IngoreAd},
    {Msg::EVipBenefitType_WheelTenDiscount, nullptr, "", false, &LuaFunc::KWheelTenTimesReqVip},
    {Msg::EVipBenefitType_UnlockWonderSummon, nullptr, "", false,
     &LuaFunc::KWonderSummonUnlockVipLevel},
    {Msg::EVipBenefitType_GuildBossTimes, &LuaFunc::KGuildBossVipTimes, "+{0}", true},
    {Msg::EVipBenefitType_UnlockBattleSpeed, nullptr, "", false,
     &LuaFunc::KBattleSpeedUpUnlockVipLevel},
    {Msg::EVipBenefitType_Unlock5StarHeroDecompose, nullptr, "", false,
     &LuaFunc::K5StarHeroDecomposeReqVipLevel},
};

bool IsSparedFilms(int32_t level) {
    // With ads off, no level has this benefit.
    return config::GameConfigManager::instance().IsAdOn() &&
           level >= player::PlayerData::instance().GameConf->vipignoreadlevel();
}

// None: this level doesn't have it.
std::optional<std::string> ValueAt(const Row& row, int32_t level) {
    const auto& script = LuaFunc::instance();
    if (!row.values) {
        const bool has = row.fromLevel ? level >= script.*row.fromLevel : IsSparedFilms(level);
        return has ? std::optional<std::string>("") : std::nullopt;
    }
    const auto& values = script.*row.values;
    // With isBeyondNone, 5 at this level and 2 at level 0 give 3, shown as "+3"; equal numbers
    // give 0, and so no benefit.
    const int32_t value =
        engine::ShownAt(values, level) - (row.isBeyondNone ? engine::ShownAt(values, 0) : 0);
    return value > 0 ? std::optional(config::Format(row.form, value)) : std::nullopt;
}

}  // namespace

std::vector<VipBenefit> VipBenefitsOf(int32_t level) {
    std::vector<VipBenefit> benefits;
    // Only a benefit that was absent a level earlier is new, not one whose number grew. At level 1
    // nothing is marked.
    for (auto& row : KRows)
        if (const auto value = ValueAt(row, level))
            benefits.push_back({row.type, *value, level > 1 && !ValueAt(row, level - 1)});
    // Sorting true before false puts the new ones first; being stable, it keeps the order of KRows
    // within both groups.
    std::ranges::stable_sort(benefits, std::greater(), &VipBenefit::isNew);
    return benefits;
}

}  // namespace ui
