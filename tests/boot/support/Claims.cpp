// The quests' claims, answered and booked until their screens bring both: then this file goes.
#include <algorithm>

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/achievement.pb.h"
#include "config/tables/quest_award.pb.h"
#include "config/tables/quest_loop.pb.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/parts/Bag.h"
#include "player/parts/Quests.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Purse.h"

using config::CfgMgr;

namespace server {

// Pays for the current step of an achievement and moves it on to the next. An unknown id, a step
// whose number isn't reached and an achievement that is already completed all end in the refusal
// below the loop, before anything is changed.
ANSWER(RecieveAchievementAwardR, RecieveAchievementAwardA) {
    for (auto& achievement : *player.data.mutable_achievementlist()) {
        if (achievement.id() != request.achievementid()) continue;
        const auto step = CfgMgr::NeedRecordById<Config::achievement>(achievement.currecord());
        if (achievement.iscompleted() || achievement.progress() < step->req_num()) break;
        Purse(player).Give(config::AwardsOf(*step), answer.mutable_awardlist());
        // If next_id is 7, the achievement goes on with record 7 and stays open. If it is 0, the
        // record stays as it is and the achievement is completed, which bars further claims.
        achievement.set_iscompleted(step->next_id() == 0);
        if (step->next_id()) achievement.set_currecord(step->next_id());
        answer.set_achievementid(achievement.id());
        answer.set_currecord(achievement.currecord());
        answer.set_iscompleted(achievement.iscompleted());
        return;
    }
    throw Refusal(Msg::ERR_LogicErr);
}

// Marks a finished quest as claimed, in the daily book for type 1 and in the weekly one otherwise.
// Nothing is paid here: the mark makes the quest's score count towards the chests of
// LoopQuestAwardGetR. Claiming twice sets the same mark and adds no score.
ANSWER(LoopQuestScoreGetR, LoopQuestScoreGetA) {
    const auto quest = CfgMgr::NeedRecordById<Config::quest_loop>(request.questid());
    auto& books = *player.data.mutable_loopquestinfolist();
    auto& book = *(quest->type() == 1 ? books.mutable_infodaily() : books.mutable_infoweek());
    // A quest without an entry has never been counted, so it is refused like one with too few
    // times.
    const auto done = proto::EntryOf(book.num(), quest->id());
    if (!done || done->value() < quest->require_times())
        throw Refusal(Msg::ERR_LoopQuestNotFinished);
    proto::EntryFor(book.mutable_get(), quest->id())->set_value(true);
    answer.set_questid(quest->id());
    answer.set_type(quest->type());
}

// Of day and week. Gold and points are so many hours of the player's level.
ANSWER(LoopQuestAwardGetR, LoopQuestAwardGetA) {
    const auto chest = CfgMgr::NeedRecordById<Config::quest_award>(request.id());
    auto& books = *player.data.mutable_loopquestinfolist();
    auto& book = *(chest->type() == 1 ? books.mutable_infodaily() : books.mutable_infoweek());
    // The score isn't stored but added up from the claimed quests at each request. With quests of
    // 10 and 20 claimed it is 30, and a chest that requires 50 is refused.
    int32_t score = 0;
    for (auto& got : book.get())
        if (got.value()) score += CfgMgr::NeedRecordById<Config::quest_loop>(got.key())->score();
    auto taken = proto::EntryFor(book.mutable_scoreget(), chest->id());
    // A chest that is already taken gets the same refusal as one whose score isn't reached.
    if (taken->value() || score < chest->require_score())
        throw Refusal(Msg::ERR_LoopQuestScoreNotEnought);
    taken->set_value(true);
    std::vector<Msg::LootObject> things;
    for (auto& thing : config::AwardsOf(*chest)) {
        const int32_t kind = thing.objtype();
        // These two kinds are left out of what is paid and so don't appear in the answer either.
        if (kind == Msg::EObject_LoopQuestMoney || kind == Msg::EObject_LoopQuest2Money) continue;
        if (kind == Msg::EObject_Money || kind == Msg::EObject_UpgradePoint)
            thing.set_num(
                config::LuaFunc::instance().GetDailyQuestAwardNum(player.info.level(), kind));
        things.push_back(thing);
    }
    Purse(player).Give(things, answer.mutable_awardlist());
    answer.set_id(chest->id());
    answer.set_type(chest->type());
}

}  // namespace server

namespace player {

// Books on the client what the server has answered. The record and its completion are copied from
// the message, not worked out again, so both sides agree.
ACCEPTED(RecieveAchievementAwardA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_AchievementAward);
    auto achievement = player.quests->Achievements.Get(msg.achievementid());
    Change(achievement).set_currecord(msg.currecord());
    Change(achievement).set_iscompleted(msg.iscompleted());
}

// Chooses between day and week just as the server's answers do, so that a mark lands in the same
// book on both sides. The reference leads into the player's own data, so writing through it
// changes the quests.
static Msg::LoopQuestInfo& BookOf(int32_t type) {
    auto& books = Change(PlayerData::instance().quests->LootQuests);
    return *(type == 1 ? books.mutable_infodaily() : books.mutable_infoweek());
}

// Only the mark is set, as this answer carries no awards.
ACCEPTED(LoopQuestScoreGetA) {
    proto::EntryFor(BookOf(msg.type()).mutable_get(), msg.questid())->set_value(true);
}

ACCEPTED(LoopQuestAwardGetA) {
    PlayerData::instance().bag->GainObjects(msg.awardlist(),
                                            Msg::EObjectSourceType_AchievementAward);
    // The chest's mark goes into scoreget, apart from the quests' marks in get, so a chest and a
    // quest with the same id don't collide.
    proto::EntryFor(BookOf(msg.type()).mutable_scoreget(), msg.id())->set_value(true);
}

}  // namespace player
