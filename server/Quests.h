#pragma once

#include "config/Deeds.h"
#include "server/Player.h"

namespace server {

using config::Deed;

// How far a player is with his quests. Whatever lets him do something tells it here:
//     Quests(player).Did(Deed::ArenaWon);
class Quests final : public config::Counters {
 public:
    explicit Quests(Player& player) : _player(player) {}

    // ---- single counters, which the table of deeds moves
    void Achieve(Msg::TAchievementType type, int32_t parameter, int32_t count) override;
    void DoAsRookie(Msg::TRookieQuestType type, int32_t parameter, int32_t count) override;
    void DoToday(Msg::TLoopQuestType type, int32_t times = 1) override;  // and this week
    Msg::LoopQuestInfo* BookOf(int32_t period);  // config::Daily, Weekly; of others there is none
    void TakePartIn(Msg::TActivityQuestType type, int32_t param1, int32_t param2,
                    int32_t count) override;
    void Rank(Msg::TActivityScoreType type, int32_t score) override;  // in the contest that runs

 private:
    Player& _player;
};

}  // namespace server
