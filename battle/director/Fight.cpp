/*
 * Runs what all fights share, from the start of the clock to the result. The last foe's fall, the
 * loss of the squad and the end of the time all lead to End, which accepts only the first of them.
 * End stops the battle, gathers the statistics and starts ReportAndShow, which asks the mode's own
 * Report and hands the result to the director. _begin and _end are step numbers, and -1 means that
 * the moment hasn't come.
 */
#include "battle/director/Fight.h"

#include <numeric>

#include "battle/director/CopyManager.h"
#include "config/LuaFunc.h"
#include "proto/Enums.pb.h"
#include "proto/Records.pb.h"

namespace battle {

using engine::Routine;
using engine::Routines;

namespace {

// The campaign's boss is none of the special modes.
const Mode& RulesOf(Msg::TBattleType type) {
    // Static, because a Fight keeps only a reference to its rules.
    static const Mode campaign{
        .type = Msg::EBattleType_Normal, .report = Mode::Report::Won, .timeUp = Mode::TimeUp::Lost};
    const auto mode = ModeOf(type);
    return mode ? *mode : campaign;
}

void Celebrate(const Side& winners) {
    for (auto hero : winners.Units()) {
        if (hero->walking.IsFree()) hero->walking.ClearPath();
        if (hero->life.IsStanding()) hero->body.PlayVictoryAnimation();
    }
}

float InSeconds(int64_t steps) {
    return static_cast<float>(steps) * Steps::KStep;
}

}  // namespace

Fight::Fight(CopyManager& director, FightStart begin)
    : start(std::move(begin)),
      director(director),
      battle(director.battle),
      mode(RulesOf(start.mode)) {
    result.mode = start.mode;
    result.copy = start.stage;
}

Fight::~Fight() = default;

// ---- what screens read

float Fight::TimeLimit() const {
    return static_cast<float>(config::LuaFunc::instance().KNormalBossTimeLimit);
}

float Fight::TimeLeft() const {
    return std::max(0.f, TimeLimit() - Duration());
}

float Fight::Duration() const {
    if (!HasBegun()) return 0;
    // A fight from step 100 to step 400 lasted 300 steps, and this stays its duration however long
    // the result shows.
    return InSeconds((HasEnded() ? _end : battle.steps.Now()) - _begin);
}

float Fight::OwnHealthShare() const {
    return battle.left.HealthShare();
}

float Fight::FoesHealthShare() const {
    return battle.right.HealthShare();
}

int64_t Fight::DamageDone() const {
    const auto& squad = battle.left.Units();
    return std::accumulate(squad.begin(), squad.end(), int64_t{0}, [](int64_t sum, Hero* hero) {
        return sum + static_cast<int64_t>(hero->statistics.totalDamageDealt);
    });
}

// ---- its life

void Fight::Begin() {
    // Units may still carry numbers from before, which would count in DamageDone and in the
    // result.
    for (auto side : {&battle.left, &battle.right})
        for (auto hero : side->Units()) hero->statistics = {};
    battle.calc.godSkillDamage = 0;
    _begin = battle.steps.Now();
    Routines::Start(this, WatchClock());
    // _begin is set by now, so this time End goes through instead of putting the outcome off
    // again.
    if (_early) EndSoon(*_early);
}

void Fight::EndSoon(Outcome outcome) {
    // The fight can be destroyed before the step ends; the copied life token is asked before the
    // fight itself is touched.
    battle.steps.AtEnd([this, life = GetLife(), outcome] {
        if (!life.IsOver()) End(outcome);
    });
}

Routine Fight::WatchClock() {
    co_await battle.steps.For(TimeLimit());
    const bool isScored = mode.timeUp == Mode::TimeUp::End;  // by what it has brought until now
    const bool isLost = mode.timeUp == Mode::TimeUp::Lost;
    // If the fight has ended earlier, End ignores this outcome.
    EndSoon(isScored ? Outcome::Won : isLost ? Outcome::Lost : Outcome::Draw);
}

void Fight::OnFoeDie(Hero& foe) {
    ++counts.kills;
    if (!battle.right.Units().empty()) return;
    // Has to be stored before End, which starts the report that sends it.
    checkInfo = std::make_shared<Msg::CheckBattlePVEInfo>(RecordBattleCheckData(battle, foe));
    End(Outcome::Won);
}

void Fight::OnAllHeroesDead() {
    // A mode that is scored by what was achieved counts as won even when the whole squad falls.
    End(mode.timeUp == Mode::TimeUp::End ? Outcome::Won : Outcome::Lost);
}

void Fight::End(Outcome outcome) {
    if (HasEnded()) return;
    if (!HasBegun()) {
        // Of several early outcomes the first is kept, as after the beginning.
        if (!_early) _early = outcome;
        return;
    }
    // Sets _end first, so whatever else would end the fight from here on returns at the top.
    Stop();
    // The guild boss's fight lists the squad without marking its dead. The lists are copied into
    // the result below, so they have to be complete here.
    director.statistics.RecordSelfStatistics(battle, start.mode != Msg::EBattleType_GuildBoss);
    result.outcome = outcome;
    result.own = director.statistics.OwnStatistics();
    result.foes = director.statistics.EnemyStatistics();
    result.godSkillDamage = static_cast<int64_t>(battle.calc.godSkillDamage);
    // Those whom one watches again stay on the field when they have fallen.
    const bool isBeaten =
        outcome == Outcome::Won && (mode.isBetweenPlayers || battle.right.Units().empty());
    if (isBeaten) Celebrate(battle.left);
    if (outcome == Outcome::Lost && mode.isBetweenPlayers) Celebrate(battle.right);
    // Also slow without a beaten foe, as when time runs out in a mode that pauses before its
    // report and somebody of the squad still stands.
    const bool isSlow = isBeaten || (mode.pausesBeforeReport && !battle.allOwnUnitsDead);
    if (isSlow && !isSkipped) Routines::Start(this, SlowDown());
    Routines::Start(this, ReportAndShow());
}

void Fight::Stop() {
    if (HasEnded()) return;
    _end = battle.steps.Now();
    battle.EndFight(mode.type);
    battle.pace.SetNormalBattleSpeed();
}

Routine Fight::SlowDown() {
    battle.pace.SetBattleSpeed(0.5f);
    co_await battle.steps.For(1);
    battle.pace.SetNormalBattleSpeed();
}

// ---- after it

Routine Fight::ReportAndShow() {
    const float pause = isSkipped ? 0.3f : 2;
    const bool isWon = result.outcome == Outcome::Won;
    // The pause comes once, either before the report or after it, depending on the mode.
    if (mode.pausesBeforeReport) co_await battle.steps.For(pause);
    if (isWon || mode.report == Mode::Report::All) {
        if (!co_await Report()) co_return director.LeaveFight();
    } else if (mode.report == Mode::Report::WonOrLost) {
        // Runs beside this routine, so a defeat is shown without waiting for the answer. Modes
        // that report only victories send nothing here.
        Routines::Start(this, ReportOnly());
    }
    if (!mode.pausesBeforeReport) co_await battle.steps.For(pause);
    director.ShowResult(result);
}

// The result comes, whatever the server says to a defeat.
Routine Fight::ReportOnly() {
    co_await Report();
}

}  // namespace battle
