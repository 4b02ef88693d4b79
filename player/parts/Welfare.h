#pragma once

#include <map>
#include <set>

#include "player/Records.h"

namespace Config {
class rookie_award_Record;
}

namespace player {

// Gifts for coming back: check-ins, ads, alchemy, the wheels and the starter's summon.
class Welfare {
 public:
    std::set<int32_t> RookieCheckInReceived;  // days
    Flags AccumulatedCheckInStatus;           // number of check-ins to claimed
    std::vector<Kept<Msg::LootObject>> DailyAdAward;
    int32_t DailyAdProgress = 0;
    Flags AlchemyInfo;  // Msg::TAlchemyType to taken
    std::map<int32_t, Kept<Msg::WheelObjectInfo>> NormalWheelList, AdvancedWheelList;
    Kept<Msg::StarterSummonTenInfo> StarterSummonInfo;  // or none

    void Fill(const Msg::GetPlayerDataA& msg);  // at each login
    // The next gift of the first hour, if there is one, and from when on it can be taken.
    config::RecordRef<Config::rookie_award_Record> NextRookieAward() const;
    int64_t NextRookieAwardAt() const;
    bool CheckRookieCheckIn() const;
    bool IsRookieCheckInShow() const;
    bool CheckLoginAward() const;
    bool CheckAccumulatedCheckInAward() const;
    bool IsDailyADFinished() const;
    int32_t GetAlchemyRefreshTime() const;
    bool CheckAlchemy() const;

    int32_t GetStarterSummonTenLeftTime() const;
    bool IsStarterTenSummonShow() const;
    bool CheckStarterSummonTenRp() const;
};

}  // namespace player
