/*
 * Did makes a short-lived OwnCounters and hands the deed to its base, config::Counters, which
 * calls back into the overrides here. They pass the progress on to the player's quests and
 * activities, so nothing is kept here between two deeds.
 */
#include "player/Deeds.h"

#include "player/PlayerData.h"
#include "player/parts/Activities.h"
#include "player/parts/Quests.h"
#include "proto/Enums.pb.h"

namespace player {
namespace {

struct OwnCounters final : config::Counters {
    PlayerData& player = PlayerData::instance();

    void Achieve(Msg::TAchievementType type, int32_t grade, int32_t count) override {
        player.quests->AddAchievementProgress(type, grade, count);
    }
    void DoAsRookie(Msg::TRookieQuestType type, int32_t grade, int32_t count) override {
        player.quests->AddRookieQuestProgress(type, grade, count);
    }
    void DoToday(Msg::TLoopQuestType type, int32_t count) override {
        player.quests->FinishedLoopQuest(type, count);
    }
    void TakePartIn(Msg::TActivityQuestType type, int32_t grade, int32_t camp,
                    int32_t count) override {
        player.activities->AddActivityQuestProgress(type, grade, camp, count);
    }
    void Rank(Msg::TActivityScoreType type, int32_t score) override {
        // A score counts only for the activity type that the player state holds at present; for
        // another type it is dropped.
        if (player.activities->ActivityType == type) player.activities->AddActivityRankScore(score);
    }
};

}  // namespace

void Did(Deed deed, config::How how) {
    OwnCounters().Did(deed, how);
}

}  // namespace player
