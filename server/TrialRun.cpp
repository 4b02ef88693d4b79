#include "server/TrialRun.h"

#include <algorithm>
#include <cmath>

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/trail.pb.h"
#include "config/tables/trail_buff.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Dice.h"
#include "proto/Maps.h"
#include "server/Figures.h"
#include "server/Power.h"
#include "server/Recruits.h"
#include "server/Refusal.h"
#include "server/answers/Trail.h"

using config::CfgMgr;

namespace server {
namespace {

constexpr int KTeam = 5, KOffers = 3;
// The fighting power of the enemies in the first and the last fight, against the player's best team
// as the run began.
constexpr double KFirstPower = 0.45, KLastPower = 1.2;
constexpr int64_t KFirstStranger = 1000000;  // above all ids of the player's own heroes
constexpr int32_t KPlaces[KTeam] = {2, 1, 3, 7, 9};

auto StageOf(int32_t id) {
    return CfgMgr::GetRecordById<Config::trail>(id);
}

bool IsFightType(int32_t type) {
    return type == Msg::ETrailStageType_Normal || type == Msg::ETrailStageType_Boss;
}

double PowerAt(int32_t fight) {
    int32_t last = 1;
    const auto stages = CfgMgr::GetTable<Config::trail>();
    for (auto& stage : stages->records()) last = std::max(last, stage.difficult());
    return KFirstPower + (KLastPower - KFirstPower) * (fight - 1) / std::max(1, last - 1);
}

}  // namespace

class TrialRun::Chance {
 public:
    Chance(const Player& player, const Msg::TrailInfo& run)
        : _dice(player.info.id() * 1000 + int64_t{player.info.lasttrailresetat()} * 31 +
                run.curstage()) {}

    // So many different ones of the list, in the order of the draws.
    template <class Thing>
    std::vector<Thing> Draw(std::vector<Thing> things, size_t count) {
        std::vector<Thing> drawn;
        while (drawn.size() < count && !things.empty()) {
            const int index = _dice.Below(static_cast<int>(things.size()));
            drawn.push_back(things[index]);
            things.erase(things.begin() + index);
        }
        return drawn;
    }

 private:
    engine::Dice _dice;
};

TrialRun::TrialRun(Player& player) : _player(player), _run(*trail(player).mutable_ti()) {}

// The best heroes of the moment are the mould for all that follows.
void TrialRun::Begin() {
    const int32_t flasks = _run.trailitem();
    _run.Clear();
    contenders(_player).Clear();
    _run.set_trailitem(flasks);
    _run.set_curstage(1);
    _player.info.set_lasttrailresetat(static_cast<int32_t>(engine::Clock::UtcSeconds()));
    std::vector<Msg::HeroInfo> heroes(_player.heroes.herolist().begin(),
                                      _player.heroes.herolist().end());
    std::ranges::stable_sort(heroes, std::greater(),
                             [](auto& hero) { return FiguresOf(hero).Strength(); });
    if (heroes.size() > KTeam) heroes.resize(KTeam);
    _run.mutable_mouldhero()->Assign(heroes.begin(), heroes.end());
    PlaceEnemies();
}

void TrialRun::NeedStage(Msg::TTrailStageType type) const {
    const auto stage = StageOf(Stage());
    if (!stage || stage->type() != type) throw Refusal(Msg::ERR_LogicErr);
}

bool TrialRun::IsFight() const {
    const auto stage = StageOf(Stage());
    return stage && IsFightType(stage->type());
}

// The client learns of enemies as a fight ends, and keeps them until the next one.
void TrialRun::GoOn() {
    const bool hasFought = IsFight();
    _run.set_curstage(Stage() + 1);
    if (hasFought) PlaceEnemies();
}

// ---------------------------------------------------------------- strangers

// Somebody of the camps, as strong as that and unhurt.
Msg::TrailHeroRobot TrialRun::Stranger(Chance& chance, double strength) const {
    int32_t star = 0;
    for (auto& hero : _run.mouldhero())
        star = std::max(star, CfgMgr::NeedRecordById<Config::heroes>(hero.staticid())->star());
    Msg::TrailHeroRobot stranger;
    auto& hero = *stranger.mutable_hi();
    hero.set_staticid(chance.Draw(HeroesWith(std::clamp(star, 3, 5)), 1).at(0));
    hero.set_level(LevelFor(strength, hero.staticid()));
    stranger.set_curhp(static_cast<int32_t>(HealthOf(hero)));
    return stranger;
}

void TrialRun::PlaceEnemies() {
    auto next = StageOf(Stage());
    while (next && !IsFightType(next->type())) next = StageOf(next->id() + 1);
    _run.clear_curenemies();
    if (!next || _run.mouldhero().empty()) return;
    Chance chance(_player, _run);
    // Power is what all of them have together, and grows with the square of each one's strength.
    double power = 0;
    for (auto& hero : _run.mouldhero()) power += std::pow(FiguresOf(hero).Strength(), 2);
    const double strength = std::sqrt(power * PowerAt(next->difficult()) / KTeam);
    for (int i = 0; i < KTeam; ++i) {
        auto enemy = Stranger(chance, strength);
        const int64_t id = next->id() * 10 + i;
        enemy.mutable_hi()->set_id(id);
        enemy.set_location(KPlaces[i]);
        *proto::EntryFor(_run.mutable_curenemies(), id)->mutable_value() = enemy;
    }
}

// ---------------------------------------------------------------- offers

std::vector<int32_t> TrialRun::OfferedBuffs() const {
    std::vector<int32_t> free;
    const auto buffs = CfgMgr::GetTable<Config::trail_buff>();
    for (auto& buff : buffs->records())
        if (!proto::EntryOf(_run.bufflist(), buff.id())) free.push_back(buff.id());
    return Chance(_player, _run).Draw(free, KOffers);
}

std::vector<Msg::TrailHeroRobot> TrialRun::OfferedHelpers() const {
    Chance chance(_player, _run);
    double best = 0;
    for (auto& hero : _run.mouldhero()) best = std::max(best, FiguresOf(hero).Strength());
    std::vector<Msg::TrailHeroRobot> helpers;
    for (int i = 0; i < KOffers; ++i) {
        helpers.push_back(Stranger(chance, best));
        helpers.back().mutable_hi()->set_id(KFirstStranger + Stage() * 10 + i);
    }
    return helpers;
}

}  // namespace server
