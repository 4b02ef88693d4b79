// The elder dragon: another one each week, layer under layer, with a ranking of all hunters.
#include "server/answers/Dragon.h"

#include <algorithm>
#include <cmath>

#include "config/tables/CfgMgr.h"
#include "config/tables/hunting_boss.pb.h"
#include "config/tables/hunting_rank_award.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Lists.h"
#include "engine/core/Random.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/Fights.h"
#include "server/People.h"
#include "server/Power.h"
#include "server/PracticeServer.h"
#include "server/Prizes.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Unlocks.h"
#include "server/Weeks.h"

using config::CfgMgr;
using proto::FromMap;
using proto::ToMap;

namespace server {
namespace {

// Runs the weekly hunt from the choice of the dragon to the ranking and the loot.
// BringAnotherDragon pays for the old week and then sets the next dragon; starting a hunt checks
// the line-up and opens a fight, and ending it needs that fight and gives the loot. Both ask
// NeedAttempt, but the attempt is counted at the end, so a hunt that was broken off uses up none.
// They share the player's dragon record, whose hurtmax decides his place.
constexpr int32_t KDragons[] = {8411, 8211, 8111};  // of fire, water and wood
// The full ranking has fifty rows, of which the dragon's own screen gets the first three. Helpers
// are counted apart from the line-up.
constexpr int KRanks = 50, KShownRanks = 3, KMostHelpers = 3;

void NeedAttempt(const Player& player) {
    NeedOpen(player, Msg::EGameFunction_HuntingBoss);
    auto& allowed = player.connection->server.settings.huntingbossviptimes();
    // The record is only read here; the cast is there because dragon wants a player that can be
    // changed. How many hunts are allowed depends on the VIP level, and TurnTheDay sets the count
    // back to 0.
    if (dragon(const_cast<Player&>(player)).times() >=
        engine::ShownAt(allowed, player.info.viplevel()))
        throw Refusal(Msg::ERR_HB_TimesNotEnought);
}

// A usual hunt brings a place below a hundred. With good helpers and a good line-up the player can
// be the first.
Ranking Hunters(Player& player) {
    // Power is what a team gives and what it takes; the hunt's time has an end.
    const double usual = 57 * std::pow(PowerOf(player), 0.75);
    // The power below one makes the others grow more slowly than the team: power 10000 gives 57 *
    // 1000 = 57000, and sixteen times that power just eight times as much.
    return TheBest(player, KRanks, dragon(player).hurtmax(), static_cast<int64_t>(usual));
}

// Stops at count rows, so the same ranking serves the short list and the long one. It goes by the
// size of rows, which therefore must be empty at the start.
void Write(const Ranking& hunters, int count,
           google::protobuf::RepeatedPtrField<Msg::RankHuntingBossHure>* rows) {
    for (auto& hunter : hunters.best) {
        if (rows->size() == count) return;
        auto& row = *rows->Add();
        hunter.who.WriteTo(row);
        row.set_rank(hunter.rank);
        row.set_hurt(hunter.score);
    }
}

// What the dragon's screen promises, and a chest for each layer that broke.
std::vector<Msg::LootObject> LootOf(const Player& player, int32_t layers) {
    std::vector<Msg::LootObject> loot;
    auto& promised = player.connection->server.settings.huntingbossbattlev();
    // The setting is a flat list in groups of five numbers, with the type first and the amount
    // last. Of twelve numbers two groups are read, and the incomplete rest is passed over.
    for (int i = 0; i + 4 < promised.size(); i += 5)
        loot.push_back(Thing(static_cast<Msg::TObjectType>(promised[i]), promised[i + 4]));
    for (int32_t layer = 1; layer <= layers; ++layer) {
        const auto record = CfgMgr::GetRecordById<Config::hunting_boss>(layer);
        // The table ends the loot: layers beyond its last row bring nothing, however high the
        // number in the request.
        if (!record) break;
        auto& pieces = record->equip_id();
        // Chests go round in threes: layer 1 gives two PetStone, layer 2 a ForgeStone, layer 3 a
        // random piece from its row, and layer 4 begins again. A third layer without pieces falls
        // through to the ForgeStone.
        if (layer % 3 == 0 && !pieces.empty())
            loot.push_back(
                Thing(Msg::EObject_Equip, 1, pieces[engine::Random::Below(pieces.size())]));
        else
            loot.push_back(layer % 3 == 1 ? Thing(Msg::EObject_PetStone, 2)
                                          : Thing(Msg::EObject_ForgeStone, 1));
    }
    return loot;
}

}  // namespace

// Whoever hunts it as the week ends still fights this one.
CHORE(BringAnotherDragon) {
    constexpr int KLongestHunt = 300;
    const int64_t now = engine::Clock::UtcSeconds();
    auto& hunt = dragon(player);
    const bool isHunting = player.fight.type == Msg::EBattleType_HuntingBoss;
    // The 300 seconds are added just while a hunt is on. Once they have passed, the dragon changes
    // even if that hunt was not ended.
    if (now < hunt.nextweeklyupdatetime() + (isHunting ? KLongestHunt : 0)) return false;
    // The place comes from hurtmax, so the prize has to go out before that is set to 0.
    SendPrize<Config::hunting_rank_award>(player, Hunters(player).own, "DYNC_Hunt");
    // Week 10 gives 10 % 3 = 1 and so dragon 8211.
    hunt.set_bossid(KDragons[WeekOf(now) % std::ssize(KDragons)]);
    hunt.set_hurtmax(0);
    hunt.set_nextweeklyupdatetime(NextMonday(now));
    return true;
}

ANSWER(GetHuntingBossInfoR, GetHuntingBossInfoA) {
    NeedOpen(player, Msg::EGameFunction_HuntingBoss);
    const auto hunters = Hunters(player);
    *answer.mutable_ti() = dragon(player);
    Write(hunters, KShownRanks, answer.mutable_rankplayerlist());
    answer.set_selfrank(hunters.own);
}

ANSWER(GetHuntingBossRankingR, GetHuntingBossRankingA) {
    const auto hunters = Hunters(player);
    Write(hunters, KRanks, answer.mutable_rankplayerlist());
    answer.set_selfrank(hunters.own);
}

ANSWER(StartHuntingBossBattleR, StartHuntingBossBattleA) {
    auto& hunt = dragon(player);
    NeedAttempt(player);
    // Refuses a client that still shows the dragon of the week before.
    if (request.bossid() != hunt.bossid()) throw Refusal(Msg::ERR_HB_DATA);
    Msg::FormationInfo team;
    FromMap(ToMap(request.heroeslocation()), team.mutable_formation());
    NeedLineUp(player, team, request.pet().id());
    if (request.heroeslocationadd_size() > KMostHelpers) throw Refusal(Msg::ERR_BattleHeroMaxNum);
    // A helper must be one of the player's own heroes, and he cannot stand in the line-up as well.
    for (auto& helper : request.heroeslocationadd())
        if (!FindHero(player, helper.key()) || proto::EntryOf(team.formation(), helper.key()))
            throw Refusal(Msg::ERR_HeroID);

    // Line-up and helpers are stored after the last check, so a refused start leaves the earlier
    // ones in place.
    FromMap(ToMap(request.heroeslocation()), hunt.mutable_heroeslocation());
    FromMap(ToMap(request.heroeslocationadd()), hunt.mutable_heroeslocationadd());
    // Without a pet in the request the stored petid stays as it was.
    if (request.has_pet()) hunt.set_petid(request.pet().id());
    BeginFight(player, Msg::EBattleType_HuntingBoss, hunt.bossid());
    answer.set_times(hunt.times());  // without this one: the client adds it as the hunt ends
    FromMap(ToMap(request.heroeslocation()), answer.mutable_heroeslocation());
    FromMap(ToMap(request.heroeslocationadd()), answer.mutable_heroeslocationadd());
    if (request.has_pet()) *answer.mutable_pet() = request.pet();
}

ANSWER(EndHuntingBossBattleR, EndHuntingBossBattleA) {
    NeedFight(player, Msg::EBattleType_HuntingBoss, request.bossid());
    NeedAttempt(player);
    EndFight(player);
    auto& hunt = dragon(player);
    hunt.set_times(hunt.times() + 1);
    // The best hunt of the week counts; a weaker one uses up an attempt but does not lower his
    // place.
    hunt.set_hurtmax(std::max(hunt.hurtmax(), request.hurt()));
    Purse(player).Give(LootOf(player, request.stage()), answer.mutable_lootlist());
    // Quests count in 32 bits and the hurt can be larger: 3000000000 is passed on as 2147483647
    // and does not turn negative.
    const auto hurt = std::min<int64_t>(request.hurt(), INT32_MAX);
    Quests(player).Did(Deed::DragonHurt, {.count = static_cast<int32_t>(hurt)});
    answer.set_stage(request.stage());
    answer.set_battleresult(request.battleresult());
    answer.set_hurt(request.hurt());
}

}  // namespace server
