#pragma once

#include "engine/core/Clock.h"
#include "proto/Records.pb.h"
#include "server/Player.h"

namespace Config {
class daily_recharge_award_Record;
}

namespace server {

// Awards for topping up on five days. One run belongs to a player's first week, the other to the
// events.
class TopUps {
 public:
    static constexpr int32_t KFinalAward = 0;  // among the days
    static Msg::DailyRechargeInfo FirstDay();
    static bool IsEarned(const Msg::DailyRechargeInfo& run,
                         const Config::daily_recharge_award_Record& award);

    explicit TopUps(Player& player) : _player(player) {}
    bool IsFirstWeek(int64_t time = engine::Clock::UtcSeconds()) const;
    Msg::DailyRechargeInfo& Run();  // the one that can be claimed now

    void Count(float rmb);  // what the player has paid today includes it already
    void NextDay();
    int64_t DaysOfSale() const;  // on which something of the opening sale was bought

 private:
    bool HasEvent() const;

    Player& _player;
};

}  // namespace server
