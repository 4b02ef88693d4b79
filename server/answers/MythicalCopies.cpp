// The mythical copies: puzzles of nine stages, each worth up to three stars.
#include <algorithm>

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/mythical_copy.pb.h"
#include "config/tables/mythical_extra_award.pb.h"
#include "engine/core/Lists.h"
#include "proto/Copies.pb.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Fights.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Unlocks.h"

using config::AwardsOf;
using config::CfgMgr;

namespace server {
namespace {

constexpr int KAllStars = 3;

// Zero means that the stage was never passed, as a win brings at least one star.
int32_t StarsOfStage(const Player& player, int32_t id) {
    auto passed = proto::EntryOf(player.data.mythicalcopypassed(), id);
    return passed ? passed->value() : 0;
}

int32_t StarsOfCopy(const Player& player, int32_t copy) {
    int32_t stars = 0;
    // A stage's id is its copy times 100 plus its number: 304 is the fourth stage of copy 3, and
    // 304 / 100 gives 3.
    for (auto [id, count] : proto::ToMap(player.data.mythicalcopypassed()))
        if (id / 100 == copy) stars += count;
    return stars;
}

// The total isn't counted from the stages: the chest that asks for the most stars stands for it. A
// copy without chests gives zero.
int32_t AllStarsOfCopy(int32_t copy) {
    int32_t stars = 0;
    const auto chests = CfgMgr::GetTable<Config::mythical_extra_award>();
    for (auto& chest : chests->records())
        if (chest.copy_id() == copy) stars = std::max(stars, chest.req_star());
    return stars;
}

// A copy opens along the campaign, once the one before it is half done; its stages open in turn.
bool IsStageOpen(const Player& player, int32_t id) {
    // Any later stage needs only one star on the stage before it: 305 opens once 304 is passed.
    // The rest of the method is about first stages.
    if (id % 100 > 1) return StarsOfStage(player, id - 1) > 0;
    const int32_t copy = id / 100;
    // Copies count from one and the list from zero.
    const int32_t opening =
        engine::DecidingAt(config::LuaFunc::instance().KMythicalCopyUnlockLevel, copy - 1);
    // The campaign must be beyond the opening stage; standing at it isn't enough.
    if (player.info.copy().copyid() <= opening) return false;
    return copy == 1 || StarsOfCopy(player, copy - 1) >= std::max(1, AllStarsOfCopy(copy) / 2);
}

void NeedAllowed(const Player& player, const Config::mythical_copy::Record& stage,
                 const Msg::FormationInfo& team) {
    // An empty list bars nobody.
    auto bars = [](auto& list, int32_t value) { return std::ranges::count(list, value) > 0; };
    for (auto& hero : player.heroes.herolist()) {
        // The formation is looked up by the hero's own id, while the tables need his static id.
        // One barred hero is enough to refuse the whole team.
        if (!proto::EntryOf(team.formation(), hero.id())) continue;
        const auto record = CfgMgr::NeedRecordById<Config::heroes>(hero.staticid());
        if (bars(stage.forbidden_camp(), record->camp()) ||
            bars(stage.forbidden_classes(), record->classes()))
            throw Refusal(Msg::ERR_Mythical_Forbidden);
    }
}

// Nobody may fall for all three, and more than half the team must stand for two.
int32_t StarsFor(const Msg::MythicalCopyBattleEndR& fight) {
    // Of five, none fallen gives three stars, two fallen give two (4 < 5), and three fallen give
    // one. Exactly half isn't enough: three of six fallen give one star.
    const auto fallen =
        std::ranges::count_if(fight.herohp(), [](auto& unit) { return unit.value() <= 0; });
    return fallen == 0 ? KAllStars : 2 * fallen < fight.herohp_size() ? 2 : 1;
}

}  // namespace

ANSWER(MythicalCopyBattleBeginR, MythicalCopyBattleBeginA) {
    NeedOpen(player, Msg::EGameFunction_MythicalCopy);
    const auto stage = CfgMgr::GetRecordById<Config::mythical_copy>(request.id());
    if (!stage || !IsStageOpen(player, request.id())) throw Refusal(Msg::ERR_CopyData);
    // A stage may be fought again until it has all its stars, and then no more.
    if (StarsOfStage(player, request.id()) >= KAllStars) throw Refusal(Msg::ERR_Mythical_Passed);
    NeedAllowed(player, *stage, request.formation());
    BeginWithTeam(player, Msg::EBattleType_Mythical, request.id(), request, answer,
                  DefaultSlot::Stays);
    answer.set_id(request.id());
}

ANSWER(MythicalCopyBattleEndR, MythicalCopyBattleEndA) {
    NeedFight(player, Msg::EBattleType_Mythical, request.id());
    // The fight is over whatever its result, so another try has to begin anew.
    EndFight(player);
    answer.set_id(request.id());
    answer.set_battleresult(request.battleresult());
    // A defeat answers with id and result alone: no stars, no loot, and no deed for the quests.
    if (request.battleresult() != Msg::EPVPBattleResult_Win) return;
    // The old stars must be read before they are overwritten below, for they tell whether this is
    // the first win.
    const int32_t before = StarsOfStage(player, request.id()), stars = StarsFor(request);
    // The stage pays once, its stars count as often as they grow.
    if (before == 0)
        Purse(player).Give(AwardsOf(*CfgMgr::NeedRecordById<Config::mythical_copy>(request.id())),
                           answer.mutable_lootlist());
    // A worse repeat takes nothing away: after two stars, a win with one leaves two.
    proto::EntryFor(player.data.mutable_mythicalcopypassed(), request.id())
        ->set_value(std::max(before, stars));
    // The quests and the answer get the stars of this very fight, not the best that were just
    // kept.
    Quests(player).Did(Deed::MythicalStarsWon, {.count = stars});
    answer.set_star(stars);
}

ANSWER(MythicalCopyGetAwardR, MythicalCopyGetAwardA) {
    const auto chest = CfgMgr::GetRecordById<Config::mythical_extra_award>(request.id());
    // Chests ask for the stars of the whole copy, summed over its stages.
    if (!chest || StarsOfCopy(player, chest->copy_id()) < chest->req_star())
        throw Refusal(Msg::ERR_CopyData);
    auto& received = *player.data.mutable_mythicalawardreceived();
    if (std::ranges::count(received, request.id())) throw Refusal(Msg::ERR_Mythical_AwardReceived);
    // Noted before the award is given; the check above looks for this entry when the same chest is
    // asked for again.
    received.Add(request.id());
    Purse(player).Give(AwardsOf(*chest), answer.mutable_awardlist());
    answer.set_id(request.id());
}

}  // namespace server
