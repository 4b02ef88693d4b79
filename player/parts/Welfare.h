#pragma once

#include <map>
#include <set>

#include "player/Records.h"

namespace player {

// Gifts for coming back: check-ins, ads, alchemy, the wheels and the starter's summon.
class Welfare {
 public:
    std::set<int32_t> RookieCheckInReceived;  // days
    Flags AccumulatedCheckInStatus;           // number of check-ins to claimed
    std::vector<std::shared_ptr<Msg::LootObject>> DailyAdAward;
    int32_t DailyAdProgress = 0;
    Flags AlchemyInfo;  // Msg::TAlchemyType to taken
    std::map<int32_t, std::shared_ptr<Msg::WheelObjectInfo>> NormalWheelList, AdvancedWheelList;
    std::shared_ptr<Msg::StarterSummonTenInfo> StarterSummonInfo;  // or none

    bool CheckRookieCheckIn() const;
    bool IsRookieCheckInShow() const;
    bool CheckLoginAward() const;
    bool CheckAccumulatedCheckInAward() const;
    bool IsDailyADFinished() const;
    bool CheckWheel() const { return false; }
    int32_t GetAlchemyRefreshTime() const;
    bool CheckAlchemy() const;

    int32_t GetStarterSummonTenLeftTime() const;
    bool IsStarterTenSummonShow() const;
    bool CheckStarterSummonTenRp() const;
};

}  // namespace player
