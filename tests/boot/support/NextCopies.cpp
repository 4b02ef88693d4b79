/*
 * Builds the request for a fight in each mode from the player's data and sends it off as a
 * routine. The modes with a plain start go through BeginFight with the idle team; the trial and
 * the dragon wait for the answer themselves and enter the fight from it. The dragon and the ladder
 * fetch their data from the server first, since the request repeats it. Start runs such a routine
 * on the CopyManager.
 */
#include "tests/boot/support/NextCopies.h"

#include <algorithm>

#include "battle/director/CopyManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/event_copy.pb.h"
#include "config/tables/mythical_copy.pb.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "player/parts/Copies.h"
#include "player/parts/Formations.h"
#include "player/parts/Guild.h"
#include "player/parts/HuntingBoss.h"
#include "player/parts/Pvp.h"
#include "player/parts/Trail.h"
#include "player/units/HeroData.h"
#include "proto/Arena.pb.h"
#include "proto/Copies.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Trail.pb.h"
#include "ui/battle/EnterFight.h"

using engine::Routine;
using player::PlayerData;

namespace {

// The number of the idle formation. Team and the requests that take a number must mean the same
// one.
int32_t TeamIndex() {
    return PlayerData::instance().PlayerInfo->idleformation();
}

player::Formation Team() {
    return *PlayerData::instance().formations->GetFormation(TeamIndex());
}

// The hardest one for gold that is open.
int32_t NextGoldCopy() {
    const auto& player = PlayerData::instance();
    const int32_t passed =
        player.copies->EventCopyMap.Get(Msg::EEventCopyType_Money)->passcopyrank();
    // The last match in the table's order wins. With rank 3 passed, ranks up to 4 are open, if the
    // level suffices; 0 means that none is.
    int32_t next = 0;
    const auto copies = config::CfgMgr::GetTable<Config::event_copy>();
    for (auto& copy : copies->records())
        if (copy.type() == Msg::EEventCopyType_Money && copy.rank() <= passed + 1 &&
            copy.req_level() <= player.PlayerInfo->level())
            next = copy.id();
    return next;
}

// The first stage that has brought no star yet.
int32_t NextMythicalStage() {
    const auto stages = config::CfgMgr::GetTable<Config::mythical_copy>();
    return std::ranges::find_if(
               stages->records(),
               [](auto& stage) {
                   return !PlayerData::instance().copies->StarsOfMythicalStage(stage.id());
               })
        ->id();
}

// Without those whom the stage keeps out.
player::Formation AllowedIn(int32_t mythicalStage) {
    const auto stage = config::CfgMgr::NeedRecordById<Config::mythical_copy>(mythicalStage);
    player::Formation team;
    for (auto [id, place] : Team()) {
        const auto hero = PlayerData::instance().HeroesList().Get(id);
        // An id without a hero in the list stays in the team, as there is nothing to check. One
        // match, by camp or by class, is enough to be out.
        const bool isOut =
            hero && (std::ranges::count(stage->forbidden_camp(), hero->Camp()) ||
                     std::ranges::count(stage->forbidden_classes(), hero->Classes()));
        // The others keep their places; gaps aren't closed.
        if (!isOut) team.Set(id, place);
    }
    return team;
}

}  // namespace

Routine NextCopies::EventCopy() {
    auto wish = ui::WithTeam<Msg::StartEventCopyR>(TeamIndex());
    wish.set_eventcopyid(NextGoldCopy());
    return ui::BeginFight<Msg::StartEventCopyA>(wish);
}

Routine NextCopies::ChallengeTower() {
    auto wish = ui::WithTeam<Msg::StartChallengeCopyR>(TeamIndex());
    wish.set_challengecopyid(PlayerData::instance().PlayerInfo->challengecopyid());
    return ui::BeginFight<Msg::StartChallengeCopyA>(wish);
}

Routine NextCopies::MythicalCopy() {
    const int32_t stage = NextMythicalStage();
    auto wish = ui::WithTeam<Msg::MythicalCopyBattleBeginR>(TeamIndex());
    // The filtered team must belong to the stage that the wish names, hence the one variable for
    // both.
    proto::FromMap(AllowedIn(stage), wish.mutable_formation()->mutable_formation());
    wish.set_id(stage);
    return ui::BeginFight<Msg::MythicalCopyBattleBeginA>(wish);
}

// Without the leader, who only fights elsewhere.
Routine NextCopies::Trial() {
    const auto& trail = *PlayerData::instance().trail;
    Msg::StartTrailBattleR wish;
    wish.set_stage(trail.TrailCurStage());
    player::Formation team;
    // Those without health stay out too, and the rest keep their places.
    for (auto [id, place] : Team())
        if (id != 0 && trail.HeroOf(id).CurHP > 0) team.Set(id, place);
    proto::FromMap(team, wish.mutable_heroeslocation());
    const auto end = co_await player::Answer<Msg::StartTrailBattleA>(wish);
    // Without an answer no fight is entered.
    if (end) ui::EnterFight(battle::StartOf(*end));
}

Routine NextCopies::ElderDragon() {
    // HuntingInfo can be null until this answer is in, and the wish repeats its times and boss.
    if (!co_await player::Answer<Msg::GetHuntingBossInfoA>(Msg::GetHuntingBossInfoR())) co_return;
    const auto& info = *PlayerData::instance().huntingBoss->HuntingInfo;
    Msg::StartHuntingBossBattleR wish;
    wish.set_times(info.times());
    wish.set_bossid(info.bossid());
    proto::FromMap(Team(), wish.mutable_heroeslocation());
    const auto end = co_await player::Answer<Msg::StartHuntingBossBattleA>(wish);
    if (end) ui::EnterFight(battle::StartOf(*end));
}

Routine NextCopies::GuildBoss() {
    co_await ui::BeginFight<Msg::GuildBossStartA>(ui::WithTeam<Msg::GuildBossStartR>(TeamIndex()));
}

Routine NextCopies::GuildMonster() {
    const auto& guild = *PlayerData::instance().guild;
    if (!player::MessageExtend::IsMonsterStart(guild.Monsters())) {
        Msg::GuildMonsterContributionR gift;
        gift.set_index(1);
        // Neither answer is looked at: the fight is asked for in any case.
        co_await player::Answer<Msg::GuildMonsterContributionA>(gift);
        co_await player::Answer<Msg::GuildMonsterBeginA>(Msg::GuildMonsterBeginR());
    }
    auto wish = ui::WithTeam<Msg::GuildMonsterBattleBeginR>(TeamIndex());
    // Read after the waking, so that it names the monster as it stands now.
    wish.set_bossid(player::MessageExtend::GetCurMonsterStaticID(guild.Monsters()));
    co_await ui::BeginFight<Msg::GuildMonsterBattleBeginA>(wish);
}

Routine NextCopies::Arena() {
    const auto& opponents = PlayerData::instance().pvp->PvpOpponentPlayerList;
    auto wish = ui::WithTeam<Msg::StartPVPBattleR>(TeamIndex());
    // The first of the opponents already known; this mode doesn't fetch them, so they must have
    // come before.
    wish.set_opponentplayerid(opponents.begin()->first);
    return ui::BeginFight<Msg::StartPVPBattleA>(wish);
}

Routine NextCopies::Ladder() {
    if (!co_await player::Answer<Msg::GetLadderInfoA>(Msg::GetLadderInfoR())) co_return;
    // Id and rank below come from one entry of the list just fetched, so they fit together.
    const auto& opponent = *PlayerData::instance().pvp->LadderCurOppoList.front();
    auto wish = ui::WithTeam<Msg::StartLadderBattleR>(TeamIndex());
    wish.set_opponentplayerid(opponent.playerid());
    wish.set_ladderrank(opponent.rank());
    co_await ui::BeginFight<Msg::StartLadderBattleA>(wish);
}

void NextCopies::Start(Routine fight) {
    engine::Routines::Start(&battle::CopyManager::instance(), std::move(fight));
}
