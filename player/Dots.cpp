/*
 * Decides whether a dot shines by walking a table in which each row names a parent and, for most,
 * a question about the player state. Shines asks the dot's own question, then goes down to its
 * children; no result is stored, so each call sees the present state. DotWatch makes itself the
 * current source of dots and has screens ask again after messages and on a timer.
 */
#include "player/Dots.h"

#include <algorithm>

#include "engine/core/Engine.h"
#include "net/MainClient.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/parts/All.h"
#include "player/parts/Guild.h"
#include "proto/Player.pb.h"

namespace player {
namespace {

using Player = const PlayerData&;

// ---- questions that belong to no subject

bool IsNew(Player player, Msg::TGameFunction function) {
    return player.unlocks->NewGameFunctions.contains(function);
}

// Those of pets and dragon end with the first visit.
bool CanRaisePet(Player player) {
    // IsNew comes first, so the pets aren't looked through once the function is no longer new.
    return IsNew(player, Msg::EGameFunction_Pet) &&
           std::ranges::any_of(player.pets->Owned(),
                               [](auto& pet) { return MessageExtend::CanPetGrow(*pet.second); });
}
bool CanHuntDragon(Player player) {
    return IsNew(player, Msg::EGameFunction_HuntingBoss) &&
           player.huntingBoss->GetHuntingBossLeftTimes() > 0;
}

// The question of the Guild row. Shines goes from parent to child only, so asking for GuildBoss by
// itself doesn't come past here.
bool IsInGuild(Player player) {
    return player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_Guild) &&
           player.guild->HasGuild();
}

// Only some buildings call as far as the main screen; tavern and forge remind beginners from there.
bool CallsToTown(Player player) {
    // These go back through Shines, which itself calls this function for WayToTown. WayToTown must
    // therefore stay out of the list, or the calls would never end.
    constexpr Dots KCallAfar[] = {Dots::Mail,     Dots::EventCopies, Dots::Errands, Dots::Colossus,
                                  Dots::Rankings, Dots::Trial,       Dots::StarHall};
    return player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_City) &&
           (player.bag->CheckEquipCompose(true) || player.bag->CheckSummon(true) ||
            std::ranges::any_of(KCallAfar, Shines));
}

// ---- the table

// A dot shines when its question is answered with yes. One with children needs one of them, too,
// and no question of its own.
struct Row {
    // A parent of None puts the dot at the top. A row with neither a question nor children would
    // shine all the time.
    Dots dot, parent;
    bool (*question)(Player) = nullptr;
};

// The text is pasted behind "player.", so it has to begin with a member of PlayerData; only that
// first name gets the prefix. The lambda captures nothing and so converts to the plain function
// pointer in Row.
#define IF(question) [](Player player) -> bool { return player.question; }

// The order of rows doesn't change an answer, only which child is asked first. Heroes, for
// example, needs its guide step finished and one of FreePlace, HeroLevels, GodSkill or Book; Book
// has no question and shines through HeroStories or HeroBook.
const Row KRows[] = {
    {Dots::Profile, Dots::None},
    {Dots::Portraits, Dots::Profile, IF(titles->CheckPortraiRP())},
    {Dots::Frames, Dots::Profile, IF(titles->CheckFrameRP())},
    {Dots::Mail, Dots::None, IF(mail->CheckMail())},
    {Dots::Friends, Dots::None},
    {Dots::FriendGifts, Dots::Friends, IF(friends->CheckFriend())},
    {Dots::FriendRequests, Dots::Friends, IF(friends->CheckFriendRequest())},
    {Dots::Chat, Dots::None, IF(chat->CheckChatAll())},
    {Dots::Notices, Dots::None, IF(redDots->CheckNotice())},
    {Dots::Milestones, Dots::None, IF(copies->CheckCopyExtraAward())},

    {Dots::Quests, Dots::None},
    {Dots::DailyQuests, Dots::Quests, IF(quests->CheckDailyQuest())},
    {Dots::WeeklyQuests, Dots::Quests, IF(quests->CheckWeeklyQuest())},
    {Dots::Achievements, Dots::Quests, IF(quests->CheckAchievement())},

    {Dots::Heroes, Dots::None, IF(guide->IsGuideFinished(Msg::EGuideStep_ChangeFormation))},
    {Dots::FreePlace, Dots::Heroes, IF(formations->CheckFormation(false))},
    {Dots::HeroLevels, Dots::Heroes, IF(formations->CheckLineupHeroes())},
    {Dots::GodSkill, Dots::Heroes, IF(roleUnit->IsShowGodSkillRP)},
    {Dots::Book, Dots::Heroes},
    {Dots::HeroStories, Dots::Book, IF(heroBook->IsHeroStoryRP())},
    {Dots::HeroBook, Dots::Book, IF(heroBook->IsHeroBookActiveOrLevelUp())},

    {Dots::Leader, Dots::None},
    {Dots::LeaderStar, Dots::Leader, IF(roleUnit->CheckRoleStarUpRp())},
    {Dots::LeaderArmour, Dots::Leader, IF(roleUnit->CheckRoleArmorLevelUpRp())},
    {Dots::Titles, Dots::Leader, IF(titles->CheckTitle())},

    {Dots::Bag, Dots::None, IF(bag->CheckFragment())},
    {Dots::StarterPack, Dots::None, IF(purchases->CheckStartPackAward())},
    {Dots::VipAward, Dots::None, IF(purchases->CheckVipAward())},
    {Dots::Alchemy, Dots::None, IF(welfare->CheckAlchemy())},

    {Dots::Guild, Dots::None, IsInGuild},
    {Dots::GuildApplicants, Dots::Guild, IF(guild->CheckGuildApplyNumRed())},
    {Dots::GuildMill, Dots::Guild, IF(guild->MillState() == Guild::Mill::Free)},
    {Dots::GuildMillGoods, Dots::Guild, IF(guild->MillState() == Guild::Mill::Done)},
    {Dots::GuildBoss, Dots::Guild, IF(guild->CheckGuildBossRed())},
    {Dots::GuildSign, Dots::Guild, IF(guild->CheckGuildSignRed())},
    {Dots::GuildMonster, Dots::Guild, IF(guildMonster->CheckGuildMonsterRp())},
    {Dots::GuildMonsterAward, Dots::None, IF(guildMonster->CheckGuildMonsterAwardRp())},

    {Dots::WayToTown, Dots::None, CallsToTown},

    {Dots::StarHall, Dots::None, IF(heroes->CheckHeroStarUp(true))},
    {Dots::Tavern, Dots::None, IF(bag->CheckSummon(false))},
    {Dots::Forge, Dots::None, IF(bag->CheckEquipCompose(false))},
    {Dots::Arena, Dots::None, IF(pvp->CheckLadderAwardRp())},
    {Dots::Tower, Dots::None, IF(copies->CheckChallengeExtraAward())},
    {Dots::EventCopies, Dots::None, IF(copies->CheckEventCopy())},
    {Dots::Colossus, Dots::None, IF(bag->CheckCampSummon())},
    {Dots::Altar, Dots::None, IF(heroes->CheckHeroDecompose())},
    {Dots::Errands, Dots::None, IF(missions->CheckHeroMission())},
    {Dots::Trial, Dots::None, IF(trail->CheckTrail())},
    {Dots::Rankings, Dots::None, IF(rankings->CheckRankingAward())},
    {Dots::Pets, Dots::None, CanRaisePet},
    {Dots::Dragon, Dots::None, CanHuntDragon},
    {Dots::MythicalCopies, Dots::None, IF(copies->CheckMythicalAward())},
    {Dots::College, Dots::None, IF(college->CheckHeroCollege())},
};

#undef IF
// Count stands last in the enum, so its value is the number of dots before it, None included; the
// 1 makes up for None, which has no row.
static_assert(std::size(KRows) + 1 == size_t(Dots::Count), "a row for each dot but None");

// The dot must have a row, as the search result is dereferenced at once. Shines therefore turns
// None away before it comes here.
const Row& RowOf(Dots dot) {
    return *std::ranges::find(KRows, dot, &Row::dot);
}

}  // namespace

bool Shines(Dots dot) {
    if (dot == Dots::None) return false;
    const Row& row = RowOf(dot);
    // A no ends it here, without asking the children.
    if (row.question && !row.question(PlayerData::instance())) return false;
    bool hasChildren = false;
    for (auto& child : KRows) {
        if (child.parent != dot) continue;
        if (Shines(child.dot)) return true;
        hasChildren = true;
    }
    // Reached when no child shines. Portraits has no children, so its own yes makes this true;
    // Profile has two, and when both are dark it stays dark.
    return !hasChildren;
}

DotWatch::DotWatch() {
    SetCurrent(this);
    // Covers what changes with a message. Heartbeats don't raise this signal, so an idle
    // connection leaves the rest to the routine below.
    net::MainClient::instance().talked.Add(this, TellForms);
    engine::Routines::Start(this, LookAtTheClock());
}

engine::Routine DotWatch::LookAtTheClock() {
    constexpr double KSecondsBetweenChecks = 5;
    while (true) {
        // The wait comes before the post, so the first notice goes out five seconds after the
        // start, not at once.
        co_await engine::RealSeconds(KSecondsBetweenChecks);
        Post(NotificationMsg::DotsOfTimeChange);
    }
}

}  // namespace player
