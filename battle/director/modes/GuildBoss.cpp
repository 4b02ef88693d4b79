/*
 * Runs a fight against waves that come one after another, where each kill adds to the running
 * tallies. SetUp() places only the squad, because CreateFoes() is empty here; Begin() asks for the
 * first wave. After that a wave is called either by the timer of the one before it or by the death
 * of the last foe, and both ways go through CreateNextWave(), which puts the work off to the end
 * of the step. Report() sends the kill count and replaces the local tallies with the server's
 * figures.
 */
#include "battle/director/modes/GuildBoss.h"

#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guild_boss.pb.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "proto/Guild.pb.h"

namespace battle {

using config::CfgMgr;
using config::LuaFunc;
using engine::Routines;

namespace {

constexpr int32_t KFirstWave = 1;
constexpr size_t KCrowd = 10;   // so many keep the next wave from coming by its time
constexpr float KScale = 1.6f;  // of what fights as a small monster
constexpr float KRun = 20;      // from beyond the screen's edge to their places, as it is seen

// For one kill, more with each ten and with the guild.
int32_t CoinsFor(int32_t killsBefore) {
    // Whole division raises the first part by one per ten kills: 0 to 9 kills before give 1, 10 to
    // 19 give 2. With 25 kills before and a guild of level 3 it is 35 / 10 = 3, plus 3 + 8, so 14
    // coins. Without a guild the 9 equals a guild of level 1.
    const auto guild = player::PlayerData::instance().guild->guildSelf;
    return (killsBefore + 10) / 10 + (guild ? guild->guild_lv() + 8 : 9);
}

}  // namespace

int32_t GuildBoss::Place() const {
    return config::GameConfigManager::instance().GuildBossMapID;
}

Field GuildBoss::Points() const {
    const auto first = CfgMgr::NeedRecordById<Config::guild_boss>(KFirstWave);
    return Field::Between(PointOf(Place()), PointOf(first->map()));
}

void GuildBoss::CreateSquad(const Spot& spot) {
    SpecialFight::CreateSquad(spot);
    // The places are noted only after the base has created the units, since they are read from the
    // bodies. RunToPlaces() sends each hero back to exactly this position.
    for (auto hero : battle.left.Units())
        _places.push_back({hero, {hero->body.Position(), spot.yaw}});
}

float GuildBoss::TimeLimit() const {
    return static_cast<float>(LuaFunc::instance().KGuildBossTimeLimit);
}

// ---- waves

void GuildBoss::Begin() {
    SpecialFight::Begin();
    CreateNextWave();
}

void GuildBoss::CreateNextWave() {
    // The fight is held by a Ref and looked at again when the step ends, as it may be gone or over
    // by then.
    battle.steps.AtEnd([fight = engine::Ref<GuildBoss>(this)] {
        if (fight && !fight->HasEnded()) fight->CreateWave();
    });
}

void GuildBoss::CreateWave() {
    // The count starts at 0 and is raised before the lookup, so the first wave is record 1, the
    // same that Points() reads for the field.
    const auto wave = CfgMgr::NeedRecordById<Config::guild_boss>(++_wave);
    const auto spot = Field::Between(PointOf(Place()), PointOf(wave->map())).foes;
    // Monsters beyond the number of places are left out, as each index must be valid in both
    // lists.
    const int count = std::min<int>(wave->monster_id_size(), std::size(KPlacesOfWave));
    for (int i = 0; i < count; ++i) {
        auto& body = battle.right
                         .CreateMonster(wave->monster_id(i), TBodySize::Mob, THeroType::GuildBoss,
                                        KPlacesOfWave[i], wave->monster_level(i), spot)
                         .body;
        body.Model().SetLocalScale(KScale);
        // The offset points against the monster's own facing, 20 units behind it.
        body.inward = -KRun * body.Forward();
    }
    // A wave that came early because the field was empty must not be followed by the timer of the
    // wave before it. With a duration of 0 no timer starts, and only an empty field brings the
    // next wave.
    _nextWave.Stop();
    if (wave->duration() > 0) _nextWave = Routines::Start(this, WaitForNextWave(wave->duration()));
}

// Their time runs on in a pause, but nobody comes before it is over.
engine::Routine GuildBoss::WaitForNextWave(float seconds) {
    co_await battle.steps.ForReal(seconds);
    // At least one step passes before the crowd is counted. With 12 foes left the wave holds back
    // until 9 remain.
    do co_await battle.steps.Next();
    while (battle.right.Units().size() >= KCrowd);
    CreateNextWave();
}

void GuildBoss::OnFoeDie(Hero& boss) {
    if (HasEnded()) return;
    // CoinsFor() gets the count before this kill, while the chest check below sees it with this
    // kill included.
    const int32_t coins = CoinsFor(counts.kills++), money = 100 * coins;
    counts.guildGold += coins;
    counts.money += money;
    const int32_t step = LuaFunc::instance().KGuildBossCheckKillNumReq;
    // With a step of 20 a chest comes at kills 20, 40 and 60. The test for a positive step also
    // keeps the remainder from dividing by zero.
    if (step > 0 && counts.kills % step == 0) ++counts.chests;

    const auto place = boss.body.Position();
    battle.view->FlyLoot(Msg::EObject_Money, money, place);
    battle.view->FlyLoot(Msg::EObject_GuildCoin, coins, place);
    battle.view->FlyProgress(place);
    if (battle.right.Units().empty()) CreateNextWave();
}

// ---- the squad's place

// Asked for in each step in which nobody is near: one way back at a time.
void GuildBoss::ReturnSquad() {
    if (!_wayBack.IsRunning()) _wayBack = Routines::Start(this, RunToPlaces());
}

engine::Routine GuildBoss::RunToPlaces() {
    constexpr float KHere = 0.3f;
    co_await battle.steps.For(0.2);
    battle.left.lead.ResetEmptyAgent(Points().squad);
    for (auto& [hero, place] : _places) {
        // A hero may be gone, fallen or busy; he is passed over this time and can be sent by a
        // later call.
        if (!hero || !hero->life.IsStanding() || !hero->walking.IsFree()) continue;
        const bool isHere = glm::distance(hero->body.Position(), place.position) < KHere;
        if (!isHere && !hero->walking.IsReturning()) hero->walking.ReturnTo(place);
    }
}

// ---- its end

engine::RoutineOf<bool> GuildBoss::Report() {
    Msg::GuildBossEndR wish;
    wish.set_killnum(counts.kills);
    const auto end = co_await player::Answer<Msg::GuildBossEndA>(wish);
    if (!end) co_return false;
    counts.money = end->money();
    counts.guildGold = end->guildgold();
    counts.chests = end->awardlist_size();
    // Money and guild coins take the first two entries and the server's list follows, so three
    // listed awards make five entries but count as three chests.
    std::vector<Msg::LootObject> awards(2);
    awards[0].set_objtype(Msg::EObject_Money);
    awards[0].set_num(end->money());
    awards[1].set_objtype(Msg::EObject_GuildCoin);
    awards[1].set_num(end->guildgold());
    awards.insert(awards.end(), end->awardlist().begin(), end->awardlist().end());
    Award(awards);
    co_return true;
}

}  // namespace battle
