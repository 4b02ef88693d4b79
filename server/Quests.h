#pragma once

#include "config/tables/heroes.pb.h"
#include "server/Player.h"

namespace server {

// How far a player is with his quests. Whatever lets him do something reports it here, as the
// client reports it to itself.
class Quests {
 public:
    explicit Quests(Player& player) : _player(player) {}

    void Achieve(Msg::TAchievementType type, int32_t parameter, int32_t count);
    void DoAsRookie(Msg::TRookieQuestType type, int32_t parameter, int32_t count);
    void DoToday(Msg::TLoopQuestType type, int32_t times = 1);  // and this week
    Msg::LoopQuestInfo* BookOf(int32_t period);  // config::Daily, Weekly; of others there is none
    void TakePartIn(Msg::TActivityQuestType type, int32_t param1, int32_t param2, int32_t count);
    void Rank(Msg::TActivityScoreType type, int32_t score);  // in the contest that runs now

    // What counts for several of them.
    void HeroJoined(const Config::heroes::Record& hero, bool isAchievement = true);
    void HeroRose(const Config::heroes::Record& hero);  // by a star
    void LevelsRose(int32_t levels);

 private:
    Player& _player;
};

}  // namespace server
