#include "player/parts/Quests.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/achievement.pb.h"
#include "config/tables/quest_award.pb.h"
#include "config/tables/quest_loop.pb.h"
#include "config/tables/rookie_quest.pb.h"
#include "player/Change.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "player/parts/Pvp.h"
#include "player/parts/RedDots.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"

using config::CfgMgr;
using config::LuaFunc;
using proto::EntryFor;
using proto::EntryOf;

namespace player {
namespace {

enum TQuestAwardType { DailyChest = 1, WeeklyChest = 2, BattlePass = 3, TrailPass = 4 };
enum TLoopQuestBook { Daily = 1, Weekly = 2 };

template <class Entries>
bool IsTrue(const Entries& entries, int32_t key) {
    auto entry = EntryOf(entries, key);
    return entry && entry->value();
}

int32_t ScoreOf(const Msg::LoopQuestInfo& book) {
    int32_t score = 0;
    for (auto [id, isClaimed] : proto::ToMap(book.get())) {
        auto quest = isClaimed ? CfgMgr::GetRecordById<Config::quest_loop>(id) : nullptr;
        if (quest) score = Counted(score, quest->score());
    }
    return score;
}

bool CheckBook(const Msg::LoopQuestInfo& book, int32_t chests) {
    for (auto& done : book.num()) {
        auto quest = CfgMgr::GetRecordById<Config::quest_loop>(done.key());
        if (quest && done.value() >= quest->require_times() && !IsTrue(book.get(), done.key()))
            return true;
    }
    int32_t score = ScoreOf(book);
    return std::ranges::any_of(
        CfgMgr::GetTable<Config::quest_award>()->records(), [&](auto& award) {
            return award.type() == chests && award.require_score() <= score &&
                   !IsTrue(book.scoreget(), award.id());
        });
}

bool IsPassOpen(int32_t startSeconds) {
    return PlayerData::instance().serverTime->GetDayFromCreate() >
           startSeconds / ServerTime::KSecondsOfDay;
}

// Each award has a free part and one for who bought the pass: 0 nothing claimed, 1 the free part.
template <class Claims>
bool CheckPass(int32_t awards, int64_t money, const Claims& claims, bool isBought) {
    return std::ranges::any_of(
        CfgMgr::GetTable<Config::quest_award>()->records(), [&](auto& award) {
            if (award.type() != awards || award.require_score() > money) return false;
            auto claim = EntryOf(claims, award.id());
            return !claim || claim->value() == 0 || (claim->value() == 1 && isBought);
        });
}

}  // namespace

Quests::Quests()
    : LootQuests(std::make_shared<Msg::LoopQuestInfoAll>()),
      LootQuests2(std::make_shared<Msg::LoopQuest2InfoAll>()) {}

void Quests::Fill(const Msg::GetPlayerDataA& msg) {
    Change(LootQuests) = msg.loopquestinfolist();
    Change(LootQuests2) = msg.loopquest2infolist();
    Refill(Achievements, msg.achievementlist(), &Msg::AchievementInfo::id);
    RookieQuests.Clear();
    for (auto& chain : msg.rookiequestlist())
        if (auto quest = CfgMgr::GetRecordById<Config::rookie_quest>(chain.currecord()))
            RookieQuests[quest->day()].push_back(Share(chain));
    RookieQuestScoreStatus = proto::ToMap(msg.rookiequestscorestatus());
}

// ---------------------------------------------------------------- achievements

void Quests::AddAchievementProgress(int32_t type, int32_t parameter, int32_t count) {
    auto achievement = Achievements.Get(IdOf(type, 100, parameter));
    if (!achievement) return;
    auto& player = PlayerData::instance();
    auto& info = *player.PlayerInfo;
    int32_t progress = achievement->progress();
    switch (type) {
        case Msg::EAchievementType_PlayerLevel:
            progress = info.level();
            break;
        case Msg::EAchievementType_PlayerTitle:
            progress = info.star();
            break;
        case Msg::EAchievementType_PassMap:
            progress = info.copy().copyid() / 100 - 1;
            break;
        case Msg::EAchievementType_VipLevel:
            progress = info.viplevel();
            break;
        case Msg::EAchievementType_PassCopy:
            progress = count;
            break;
        case Msg::EAchievementType_HeroLevel:
        case Msg::EAchievementType_TrailStage:
            progress = std::max(progress, count);
            break;
        case Msg::EAchievementType_ArenaScore:
            progress = std::max(progress, player.pvp->PVPScore);
            break;
        default:
            progress = Counted(progress, count);
    }
    Change(achievement).set_progress(progress);
    Post(NotificationMsg::LoopQuestChange);
}

bool Quests::CheckAchievement() const {
    return std::ranges::any_of(Achievements, [](auto& entry) {
        auto& achievement = *entry.second;
        auto row = CfgMgr::GetRecordById<Config::achievement>(achievement.currecord());
        return row && !achievement.iscompleted() && achievement.progress() >= row->req_num();
    });
}

// ---------------------------------------------------------------- quests of day and week

void Quests::FinishedLoopQuest(int32_t questType, int32_t times) {
    if (!PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_DailyQuest))
        return;
    auto quests = CfgMgr::GetTable<Config::quest_loop>();
    for (auto& quest : quests->records()) {
        if (quest.quest_type() != questType) continue;
        if (quest.type() != Daily && quest.type() != Weekly) continue;
        auto book = quest.type() == Daily ? Change(LootQuests).mutable_infodaily()
                                          : Change(LootQuests).mutable_infoweek();
        auto done = EntryFor(book->mutable_num(), quest.id());
        done->set_value(std::min(Counted(done->value(), times), quest.require_times()));
    }
    Post(NotificationMsg::LoopQuestChange);
}

bool Quests::CheckDailyQuest() const {
    return CheckBook(LootQuests->infodaily(), DailyChest);
}

bool Quests::CheckWeeklyQuest() const {
    return CheckBook(LootQuests->infoweek(), WeeklyChest);
}

int32_t Quests::GetDailyQuestScoreGet() const {
    return ScoreOf(LootQuests->infodaily());
}

int32_t Quests::GetWeeklyQuestScoreGet() const {
    return ScoreOf(LootQuests->infoweek());
}

// ---------------------------------------------------------------- the two passes

bool Quests::IsLoopQuestsMoneyUnlocked() const {
    return IsPassOpen(LuaFunc::instance().KLoopQuestsMoneyStart);
}

bool Quests::IsLoopQuests2MoneyUnlocked() const {
    return IsPassOpen(LuaFunc::instance().KLoopQuests2MoneyStart);
}

bool Quests::CheckBattlePass() const {
    auto& player = PlayerData::instance();
    if (!player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_IAP) ||
        !IsLoopQuestsMoneyUnlocked())
        return false;
    return player.redDots->CheckDailyRedPoint(Msg::EDailyRedPointType_BattlePass) ||
           CheckPass(BattlePass, LootQuests->loopquestmoney(), LootQuests->loopquestmoneyget(),
                     LootQuests->loopquestisbattlepass() == 1);
}

bool Quests::HasTrailPass() const {
    return LootQuests2->loopquest2isbattlepass() == 1;
}

bool Quests::CheckTrailPass() const {
    auto& player = PlayerData::instance();
    if (!player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_IAP) ||
        !IsLoopQuests2MoneyUnlocked())
        return false;
    return player.redDots->CheckDailyRedPoint(Msg::EDailyRedPointType_TrailPass) ||
           CheckPass(TrailPass, LootQuests2->loopquest2money(), LootQuests2->loopquest2moneyget(),
                     HasTrailPass());
}

// ---------------------------------------------------------------- what the server tells

PUSH(LoopQuestMoneyReset) {
    auto& quests = Change(PlayerData::instance().quests->LootQuests);
    quests.set_loopquestmoneyendtime(msg.loopquestmoneyendtime());
    quests.set_loopquestmoney(0);
    quests.set_loopquestisbattlepass(0);
    for (auto& claim : *quests.mutable_loopquestmoneyget()) {
        auto award = config::CfgMgr::GetRecordById<Config::quest_award>(claim.key());
        if (award && award->type() == BattlePass) claim.set_value(0);
    }
    Post(NotificationMsg::RefreshBattlePassIsEnd);
}

}  // namespace player
