#pragma once

#include "player/Records.h"

namespace player {

// Awards for buying on several days: one track for the player's first days, one of an activity.
class DailyRecharge {
 public:
    Kept<Msg::DailyRechargeInfo> DailyRechargeRookie, DailyRechargeActivity;  // or none

    void Fill(const Msg::GetPlayerDataA& msg);  // at each login
    bool IsDailyRechargeRookie() const;
    bool IsDailyRechargeActivity() const;
    void RefreshDailyRechargeRookieStatus(float addRmb);
    void RefreshDailyRechargeActivityStatus(float addRmb);
    bool IsDailyRechargeRookieFinished() const;
    bool IsDailyRechargeActivityFinished() const;
    int32_t GetDailyRechargeRookieLeftTime() const;
    void SetDailyRechargeRookieStatus(int32_t day);  // its award has been taken
    void SetDailyRechargeActivityStatus(int32_t day);
    bool DailyRechargeRookieRp() const;
    bool DailyRechargeActivityRp() const;
};

}  // namespace player
