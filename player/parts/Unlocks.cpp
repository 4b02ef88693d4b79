/*
 * Tells from the player's campaign progress which functions and battle speeds are open, and
 * changes the battle's speed and automatic skills. Functions are looked up in GameConf, which
 * names the stage that opens each, and compared with the copyid in PlayerInfo. The two settings
 * are written into PlayerInfo first and then sent to the server, without waiting for an answer.
 * NewGameFunctions is filled at login and shrinks as the player opens the new screens.
 */
#include "player/parts/Unlocks.h"

#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/StagePlace.h"
#include "engine/core/Clock.h"
#include "net/MainClient.h"
#include "player/BattleSource.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Reports.h"
#include "player/parts/RoleUnit.h"
#include "proto/Maps.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"

using config::LuaFunc;

namespace player {
namespace {

// None for a function that nothing unlocks.
auto UnlockCopy(Msg::TGameFunction gameFunction) {
    return proto::EntryOf(std::as_const(*PlayerData::instance().GameConf).gamefunctionunlockcopy(),
                          gameFunction);
}

const Msg::CopyInfo& Copy() {
    return PlayerData::instance().PlayerInfo->copy();
}

}  // namespace

void Unlocks::Fill(const Msg::GetPlayerDataA& msg) {
    NewGameFunctions.clear();
    for (int function : msg.unlockedfunctionlist())
        NewGameFunctions.insert(static_cast<Msg::TGameFunction>(function));
}

// ---------------------------------------------------------------- functions

bool Unlocks::IsGameFunctionEnable(Msg::TGameFunction gameFunction) const {
    auto unlock = UnlockCopy(gameFunction);
    // The comparison is strict because copyid is the stage still to be passed: a function with
    // stage 10 is closed at copyid 10 and open at 11.
    return unlock && unlock->value() < Copy().copyid();
}

// 0 means that no stage opens the function, which is then never enabled; it doesn't mean that it
// is open from the start.
int32_t Unlocks::GetGameFunctionUnlockCopy(Msg::TGameFunction gameFunction) const {
    auto unlock = UnlockCopy(gameFunction);
    return unlock ? unlock->value() : 0;
}

std::string Unlocks::StringGameFunctionUnlockCopy(Msg::TGameFunction gameFunction) const {
    auto unlock = UnlockCopy(gameFunction);
    return unlock ? config::ShortNameOf(unlock->value()) : "";
}

void Unlocks::KnowNewFunction(Msg::TGameFunction function) {
    // erase returns 0 for a function that isn't new, so the server hears of each new one once,
    // however often its screen is opened.
    if (!NewGameFunctions.erase(function)) return;
    Msg::SyncUnlockedFunctionKnown notice;
    notice.set_function(function);
    net::MainClient::instance().WriteMsg(notice);
    // This function has a further mark of its own in roleUnit, which must go out together with the
    // entry.
    if (function == Msg::EGameFunction_CampSkill)
        PlayerData::instance().roleUnit->IsShowGodSkillRP = false;
}

void Unlocks::TarnEventUnlockFunc(int32_t copyID) const {
    using Values = std::vector<Reports::Value>;
    const std::string action = "unclock";
    struct Event {
        Msg::TGameFunction function;
        const char* name;
        Values values;
    };
    const Event events[] = {
        {Msg::EGameFunction_FastBattle, "quick_idle", {action}},
        {Msg::EGameFunction_Guild, "guild_boss", {action}},
        {Msg::EGameFunction_HeroMisssion, "hero_mission", {action}},
        {Msg::EGameFunction_Challenge, "challenge", {action, 0}},
        {Msg::EGameFunction_EventCopy, "event_copy", {action, 0}},
        {Msg::EGameFunction_Ranking, "rank_list", {action}},
        {Msg::EGameFunction_Arena, "arena", {action}},
        {Msg::EGameFunction_Trail, "trial", {action, 0}},
        {Msg::EGameFunction_HuntingBoss, "hunting_boss", {action}},
        {Msg::EGameFunction_MythicalCopy, "mythical_boss", {action, 0, 0}},
        {Msg::EGameFunction_Ladder, "ladder", {action}},
    };
    // Compares for equality and not with IsGameFunctionEnable, so that a function is reported for
    // the one stage that opens it and not again for later ones. If one stage opens two functions
    // of this list, two events go out.
    for (auto& event : events) {
        auto unlock = UnlockCopy(event.function);
        if (unlock && unlock->value() == copyID)
            Reports::Current().SendEvent(event.name, event.values);
    }
}

bool Unlocks::IsTopCopy() const {
    return Copy().copyid() == Copy().idlecopyid();
}

// ---------------------------------------------------------------- battle speed

float Unlocks::BattleSpeedFactor() const {
    const auto& settings = config::GameConfigManager::instance();
    const int32_t speed = PlayerData::instance().PlayerInfo->battlespeed();
    // Any value other than 1 or 2 leaves the battle's time as it is.
    return speed == 1 ? settings.BattleSpeedMulti : speed == 2 ? settings.BattleSpeedMultiX3 : 1;
}

void Unlocks::SetBattleSpeed(int32_t battleSpeed) {
    // The record must change first: BattleSpeedFactor and TellBattleSpeed both read the speed from
    // it.
    Change(PlayerData::instance().PlayerInfo).set_battlespeed(battleSpeed);
    const float factor = BattleSpeedFactor();
    auto& battle = BattleSource::Current();
    battle.SetBattleSpeed(factor);
    // During a skill's freeze the clock's scale is left alone. The battle already has the new
    // factor from the line before.
    if (!battle.IsInSkillFreeze()) engine::Clock::SetScale(factor);
    TellBattleSpeed();
}

void Unlocks::TellBattleSpeed() const {
    Msg::SyncBattleSpeed notice;
    notice.set_battlespeed(PlayerData::instance().PlayerInfo->battlespeed());
    net::MainClient::instance().WriteMsg(notice);
}

void Unlocks::SetAutoSkill(bool isAuto) {
    Change(PlayerData::instance().PlayerInfo).set_isautoskill(isAuto);
    Msg::SyncAutoSkillState notice;
    notice.set_isautoskill(isAuto);
    net::MainClient::instance().WriteMsg(notice);
}

// Either condition is enough. With afterCopy 20 the speed is closed at copyid 20 and open at 21.
// Both speeds use the same VIP level, so reaching it opens the two at once, whatever the stage.
static bool IsSpeedUnlocked(int32_t afterCopy) {
    return Copy().copyid() > afterCopy || PlayerData::instance().PlayerInfo->viplevel() >=
                                              LuaFunc::instance().KBattleSpeedUpUnlockVipLevel;
}

bool Unlocks::IsBattleSpeedX2Unlock() const {
    return IsSpeedUnlocked(LuaFunc::instance().KBattleSpeedUpUnlockCopy);
}

bool Unlocks::IsBattleSpeedX3Unlock() const {
    return IsSpeedUnlocked(LuaFunc::instance().KBattleSpeedUpX3UnlockCopy);
}

}  // namespace player
