#pragma once

#include <cstdint>

#include "proto/Named.h"

namespace config {

// What a new day, week or month makes possible again, for client and server alike. Products that
// can be bought again are allowed by both, each in its list of purchases. Screens follow by
// themselves.
//
// Only the server knows the attempts at ladder and dragon, and when the arena's next season ends:
// with each new day the client asks for them anew (PlayerData::AskAnew). Which daily red dots were
// looked at it hears with its next login.
void ForgetDay(Msg::PlayerInfo& info);
void ForgetDay(Msg::LoopQuestInfoAll& quests);
void ForgetDay(Msg::EventCopyInfo& copy);
void ForgetDay(Msg::FriendInfo& gifts);
void ForgetDay(Msg::GuildSelf& guild);
void ForgetDay(Msg::GuildMonsterPInfo& fights);

void ForgetWeek(Msg::PlayerInfo& info);
void ForgetWeek(Msg::LoopQuestInfoAll& quests);

void ForgetMonth(Msg::PlayerInfo& info);

// Events run for whole weeks: the server tells when all of them change, but not until when.
void BeginNextEvents(Msg::PlayerInfo& info, int64_t now);

// Awards for buying on several days. A day without a purchase comes again.
constexpr int32_t KRechargeDays = 5;
void BeginNextDay(Msg::DailyRechargeInfo& run);
// Whether the days of checking in are over, and begin anew today.
bool RestartCheckIn(Msg::PlayerInfo& info, int64_t now);

}  // namespace config
