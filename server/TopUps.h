#pragma once

#include "proto/Records.pb.h"
#include "server/Player.h"

namespace server {

// Awards for topping up on five days. One run belongs to a player's first week, the other to the
// events.
class TopUps {
 public:
    static constexpr int32_t KFinalAward = 0;  // among the days
    static Msg::DailyRechargeInfo FirstDay();

    explicit TopUps(Player& player) : _player(player) {}
    bool IsFirstWeek() const;
    Msg::DailyRechargeInfo& Run();  // the one that can be claimed now

    void Count(float rmb);  // what the player has paid today includes it already
    void NextDay();

 private:
    bool HasEvent() const;

    Player& _player;
};

}  // namespace server
