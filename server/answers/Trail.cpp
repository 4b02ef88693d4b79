// The trial: fight after fight with one life, and what is found between them.
#include "server/answers/Trail.h"

#include <algorithm>
#include <cmath>

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/QuestAwards.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/trail.pb.h"
#include "engine/core/Clock.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/Fights.h"
#include "server/Power.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/TrialRun.h"
#include "server/Unlocks.h"
#include "server/Weeks.h"

using config::CfgMgr;
using config::LuaFunc;
using proto::EntryFor;
using proto::EntryOf;
using proto::FromMap;
using proto::ToMap;

namespace server {
namespace {

// Wounds are kept by id, for own heroes and helpers alike. Whoever has none yet is unhurt.
struct Wounds {
    // The members are references into the player's kept data, so what is written through them
    // needs no saving back. The object must not outlive the player.
    explicit Wounds(Player& player)
        : player(player),
          run(*trail(player).mutable_ti()),
          known(*contenders(player).mutable_selfheroes()) {}

    // The client also counts what only it knows of.
    int32_t FullHealth(const Msg::HeroInfo& hero) const {
        // Takes the greater of the reckoned health and the highest that a report has told, so the
        // full health is not set below what the client has shown.
        const auto own = EntryOf(std::as_const(known), hero.id());
        return std::max(static_cast<int32_t>(HealthOf(player, hero)),
                        own ? own->value().curhp() : 0);
    }
    // Calls with each record and the hero's own full health.
    template <class Act>
    void ForEach(Act act) {
        // An own hero whom the player no longer has is passed over. Helpers bring their own hero
        // data, so they need no such search.
        for (auto& entry : *run.mutable_selfheroes())
            if (auto hero = FindHero(player, entry.key()))
                act(*entry.mutable_value(), FullHealth(*hero));
        for (auto& entry : *run.mutable_assistheroes())
            act(*entry.mutable_value(), static_cast<int32_t>(HealthOf(entry.value().hi())));
    }
    void NeedAlive(int64_t id) const {
        auto helper = EntryOf(std::as_const(run).assistheroes(), id);
        // The id must be that of a helper or of an own hero. Having no record of wounds is no
        // reason to refuse.
        if (!helper && !FindHero(player, id)) throw Refusal(Msg::ERR_HeroID);
        auto own = EntryOf(std::as_const(run).selfheroes(), id);
        if ((helper && helper->value().curhp() <= 0) || (own && own->value().curhp() <= 0))
            throw Refusal(Msg::ERR_HeroIsDead);
    }
    void Place(int64_t id, int32_t location) {
        if (auto helper = EntryOf(*run.mutable_assistheroes(), id))
            return helper->mutable_value()->set_location(location);
        // An own hero's place is noted among the known ones in any case, but in the run only if he
        // has a record there. A new record would hold a health of 0, and NeedAlive would take an
        // unhurt hero for dead.
        EntryFor(&known, id)->mutable_value()->set_location(location);
        if (auto own = EntryOf(*run.mutable_selfheroes(), id))
            own->mutable_value()->set_location(location);
    }
    // As the client tells of him after a fight.
    void Report(int64_t id, const Msg::TrailHeroStatus& status) {
        if (auto helper = EntryOf(*run.mutable_assistheroes(), id))
            return Write(status, *helper->mutable_value());
        const auto placed = EntryOf(known, id);
        // Without a place noted by Place, he took no part in any fight, and the report about him
        // is ignored.
        if (!placed) return;
        auto& most = *placed->mutable_value();
        // Among the known ones, curhp is the highest health ever reported, for FullHealth. The
        // current health is in the run.
        most.set_curhp(std::max(most.curhp(), status.curhp()));
        auto& own = *EntryFor(run.mutable_selfheroes(), id)->mutable_value();
        own.set_heroid(id);
        // The record in the run may have been made just now, so the place comes from the known
        // one. Write clears it again if he has fallen.
        own.set_location(most.location());
        Write(status, own);
    }
    template <class Record>
    static void Write(const Msg::TrailHeroStatus& status, Record& record) {
        record.set_curhp(status.curhp());
        record.set_curpower(status.curpower());
        // The fallen leave their place in the team.
        if (status.curhp() <= 0) record.set_location(0);
    }

    Player& player;
    Msg::TrailInfo& run;
    google::protobuf::RepeatedPtrField<Msg::TrailInfo::SelfHeroesEntry>& known;
};

// Gold and points come by the player's level, the pass's medals once that pass has begun.
std::vector<Msg::LootObject> LootOf(const Player& player, const Config::trail::Record& stage) {
    auto& script = LuaFunc::instance();
    // A copy that can be thinned out and changed, while the table stays as it is.
    auto loot = config::AwardsOf(stage);
    const int32_t day = DayFrom(player.info.createtime());
    std::erase_if(loot, [&](auto& object) {
        return object.objtype() == Msg::EObject_LoopQuest2Money &&
               !config::HasPassBegun(config::TrailPass, day);
    });
    // For these two kinds the number from the table is replaced by the script's, for the player's
    // level and the stage's param.
    for (auto& object : loot)
        if (object.objtype() == Msg::EObject_Money || object.objtype() == Msg::EObject_UpgradePoint)
            object.set_num(
                script.GetTrailStageAward(player.info.level(), stage.param(), object.objtype()));
    return loot;
}

}  // namespace

CHORE(RenewTheTrial) {
    const int64_t end = player.info.lasttrailresetat() + LuaFunc::instance().KTrailResetCD;
    // Without a mouldhero the run counts as over at once, so the first trial needn't wait for the
    // time to pass.
    const bool isOver =
        trail(player).ti().mouldhero().empty() || engine::Clock::UtcSeconds() >= end;
    if (!isOver || player.heroes.herolist().empty() || !IsOpen(player, Msg::EGameFunction_Trail))
        return false;
    TrialRun(player).Begin();
    Msg::NotifyTrailReset push;
    // Read after Begin, so that the notice goes with the new run.
    push.set_lasttrailresetat(player.info.lasttrailresetat());
    player.Push(push);
    return true;
}

ANSWER(GetTrailInfoR, GetTrailInfoA) {
    answer = trail(player);
}

// ---------------------------------------------------------------- fights

ANSWER(StartTrailBattleR, StartTrailBattleA) {
    NeedOpen(player, Msg::EGameFunction_Trail);
    TrialRun run(player);
    Wounds wounds(player);
    if (request.stage() != run.Stage() || !run.IsFight()) throw Refusal(Msg::ERR_LogicErr);
    if (request.heroeslocation().empty()) throw Refusal(Msg::ERR_NoHeroInTrail);
    constexpr int KMostHeroes = 6;  // one in place of the leader, who stays away
    if (request.heroeslocation_size() > KMostHeroes) throw Refusal(Msg::ERR_BattleHeroMaxNum);
    // All the refusals come before the first change, so a refused team leaves places and pet as
    // they were.
    for (auto& hero : request.heroeslocation()) wounds.NeedAlive(hero.key());
    NeedPet(player, request.pet().id());

    // All places are cleared first, or whoever fought last time and is left out now would still
    // seem to stand in the team.
    wounds.ForEach([](auto& hero, int32_t) { hero.set_location(0); });
    for (auto& hero : request.heroeslocation()) wounds.Place(hero.key(), hero.value());
    wounds.run.clear_pet();
    // An id of 0 means no pet, and then the field stays unset.
    if (request.pet().id()) *wounds.run.mutable_pet() = request.pet();
    BeginFight(player, Msg::EBattleType_Trail, run.Stage());
    answer.set_stage(run.Stage());
    FromMap(ToMap(request.heroeslocation()), answer.mutable_heroeslocation());
    *answer.mutable_pet() = request.pet();
}

ANSWER(EndTrailBattleR, EndTrailBattleA) {
    NeedFight(player, Msg::EBattleType_Trail, request.stage());
    EndFight(player);
    answer.set_battleresult(request.battleresult());
    TrialRun run(player);
    Wounds wounds(player);
    if (request.stage() == run.Stage()) {  // else a new run has begun meanwhile
        for (auto& status : request.herostatus()) wounds.Report(status.key(), status.value());
        // Enemies that the run doesn't know are passed over. Their wounds are kept even after a
        // lost fight, so the next try meets them weakened.
        for (auto& status : request.enemystatus())
            if (auto enemy = EntryOf(*wounds.run.mutable_curenemies(), status.key())) {
                enemy->mutable_value()->set_curhp(status.value().curhp());
                enemy->mutable_value()->set_curpower(status.value().curpower());
            }
    }
    if (request.battleresult() == Msg::EPVPBattleResult_Win) {
        const auto stage = CfgMgr::NeedRecordById<Config::trail>(request.stage());
        // The loot is for the stage that was fought, also when a new run has begun since. The new
        // run itself doesn't move on through an old win.
        Purse(player).Give(LootOf(player, *stage), answer.mutable_lootlist());
        Quests quests(player);
        quests.Did(Deed::TrialStageWon, {.count = stage->param()});
        quests.Did(Deed::TrialWon);
        if (request.stage() == run.Stage()) run.GoOn();
    }
    answer.set_stage(run.Stage());
    // The run is held by reference, so after a win these are the enemies as GoOn has left them.
    FromMap(ToMap(wounds.run.curenemies()), answer.mutable_curenemies());
}

// ---------------------------------------------------------------- between the fights

ANSWER(GetSelectBuffListR, GetSelectBuffListA) {
    TrialRun run(player);
    run.NeedStage(Msg::ETrailStageType_Assist);  // the protocol has these two the wrong way round
    for (int32_t buff : run.OfferedBuffs()) answer.add_bufflistselect(buff);
}

ANSWER(SelectTrailBuffR, SelectTrailBuffA) {
    TrialRun run(player);
    run.NeedStage(Msg::ETrailStageType_Assist);
    // The choice is checked against the offer asked for anew, so OfferedBuffs has to give the same
    // list as it did for GetSelectBuffList.
    if (!std::ranges::count(run.OfferedBuffs(), request.buff())) throw Refusal(Msg::ERR_LogicErr);
    EntryFor(trail(player).mutable_ti()->mutable_bufflist(), request.buff())->set_value(true);
    // Moving on ends the choice: a second one would have to get past NeedStage at the new stage.
    run.GoOn();
    answer.set_buff(request.buff());
    answer.set_stage(run.Stage());
}

ANSWER(GetAssistHeroListR, GetAssistHeroListA) {
    TrialRun run(player);
    run.NeedStage(Msg::ETrailStageType_Buff);
    for (auto& helper : run.OfferedHelpers()) *answer.add_assistlistselect() = helper;
}

ANSWER(SelectTrailAssistR, SelectTrailAssistA) {
    TrialRun run(player);
    run.NeedStage(Msg::ETrailStageType_Buff);
    // A list of its own, so the chosen helper is still there for the answer after GoOn has changed
    // the run.
    const auto offered = run.OfferedHelpers();
    auto chosen = std::ranges::find(offered, request.assistheroid(),
                                    [](auto& helper) { return helper.hi().id(); });
    if (chosen == offered.end()) throw Refusal(Msg::ERR_HeroID);
    *EntryFor(trail(player).mutable_ti()->mutable_assistheroes(), request.assistheroid())
         ->mutable_value() = *chosen;
    run.GoOn();
    *answer.mutable_assisthero() = *chosen;
    answer.set_stage(run.Stage());
}

ANSWER(GetTrailStageAwardR, GetTrailStageAwardA) {
    TrialRun run(player);
    run.NeedStage(Msg::ETrailStageType_Award);
    // The record must be fetched before GoOn, which changes the stage that the run names.
    const auto stage = CfgMgr::NeedRecordById<Config::trail>(run.Stage());
    Purse(player).Give(config::AwardsOf(*stage), answer.mutable_awardlist());
    run.GoOn();
    answer.set_stage(run.Stage());
}

// A flask heals whoever still stands, or two raise the fallen.
ANSWER(UseTrailItemR, UseTrailItemA) {
    auto& script = LuaFunc::instance();
    Wounds wounds(player);
    const bool isRevival = request.effecttype() == Msg::ETrailItemEffectType_Reborn;
    // Revival is for the fallen and healing for the standing, so a hero fits one of the two.
    // Whoever has full health is not helped.
    auto isHelped = [&](auto& hero, int32_t full) {
        return isRevival == (hero.curhp() <= 0) && hero.curhp() < full;
    };
    bool isNeeded = false;
    // A first pass that changes nothing: if nobody can be helped, the request is refused before
    // any flask is taken.
    wounds.ForEach([&](auto& hero, int32_t full) { isNeeded |= isHelped(hero, full); });
    if (!isNeeded) throw Refusal(isRevival ? Msg::ERR_NoHeroDead : Msg::ERR_LogicErr);
    const int32_t price = isRevival ? script.KTrailItemConsumeReborn : script.KTrailItemConsumeHP;
    Purse(player).Take(Msg::EObject_TrailItem, price);

    auto heal = [&](auto& hero, int32_t full) {
        if (!isHelped(hero, full)) return;
        // Rounded up. With 50 percent and a full health of 1001, one flask gives 501 and not 500,
        // so two reach 1002, which the next step cuts to 1001. Rounded down, one point would be
        // lacking.
        const double gain = std::ceil(full * script.KTrailItemHPRecoverPct / 100.0);
        const int64_t healed = hero.curhp() + static_cast<int64_t>(gain);  // two halves are a whole
        hero.set_curhp(static_cast<int32_t>(std::min<int64_t>(healed, full)));
        auto& status = *answer.add_herostatus();
        // ForEach calls this with two kinds of record. A helper's id is in his hero data, an own
        // hero's in the record itself, and the branch is chosen when compiling because neither
        // kind has to have the other's field.
        if constexpr (requires { hero.hi(); })
            status.set_heroid(hero.hi().id());
        else
            status.set_heroid(hero.heroid());
        status.set_curhp(hero.curhp());
        status.set_curpower(hero.curpower());
    };
    // The second pass uses the same test as the first, so the answer lists just those who were
    // helped. One price covers them all.
    wounds.ForEach(heal);
    answer.set_trailitemconsume(price);
}

}  // namespace server
