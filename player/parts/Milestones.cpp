/*
 * Works out how the player stands with the milestones of the campaign and the tower. No state is
 * stored for a milestone: each question reads the config rows again and compares them with the
 * player's progress and the set of taken ids. An accepted claim puts the objects in the bag and
 * its id in that set, which turns the milestone from Ready to Taken.
 */
#include "player/parts/Milestones.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/challenge_extra_award.pb.h"
#include "config/tables/copy_extra_award.pb.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/parts/Bag.h"
#include "player/parts/Copies.h"
#include "proto/Campaign.pb.h"
#include "proto/Copies.pb.h"
#include "proto/Player.pb.h"

namespace player {
namespace {

using enum ExtraAwardType;

// A milestone is behind the player when the stage or floor before him has a higher id.
AwardState StateOf(ExtraAwardType type, const auto& row) {
    const auto& player = PlayerData::instance();
    const bool isCampaign = type == copy_extra_award;
    const int32_t next =
        isCampaign ? player.PlayerInfo->copy().copyid() : player.PlayerInfo->challengecopyid();
    const auto& taken =
        isCampaign ? player.copies->CopyAwardRecieved : player.copies->ChallengeAwardRecieved;
    // The stage before the player isn't passed yet, hence >=: with next at 12, a milestone at 12
    // is Locked and one at 11 is Ready or Taken.
    if (row.copy_id() >= next) return AwardState::Locked;
    return taken.contains(row.id()) ? AwardState::Taken : AwardState::Ready;
}

// The two tables have different row types, so ask is a generic lambda that is compiled for both
// and must return the same type for each.
auto InRowsOf(ExtraAwardType type, const auto& ask) {
    using config::CfgMgr;
    return type == copy_extra_award
               ? ask(CfgMgr::GetTable<Config::copy_extra_award>()->records())
               : ask(CfgMgr::GetTable<Config::challenge_extra_award>()->records());
}

bool IsSpecial(const Config::copy_extra_award::Record& row) {
    return row.award_show() != 0;
}
// The tower has no special milestones, so IsAnyWaiting with onlySpecial is false for it.
bool IsSpecial(const Config::challenge_extra_award::Record&) {
    return false;
}

}  // namespace

Milestone Milestone::Of(ExtraAwardType type, int32_t id) {
    return InRowsOf(type, [&](auto& rows) -> Milestone {
        const auto row = std::ranges::find_if(rows, [=](auto& row) { return row.id() == id; });
        // An unknown id gives an empty milestone, whose id is 0.
        if (row == rows.end()) return {};
        return {id, row->copy_id(), StateOf(type, *row), IsSpecial(*row), config::AwardsOf(*row)};
    });
}

std::vector<int32_t> Milestone::Left(ExtraAwardType type) {
    return InRowsOf(type, [&](auto& rows) {
        std::vector<int32_t> left;
        // Locked ones are included, not just those that can be taken now.
        for (auto& row : rows)
            if (StateOf(type, row) != AwardState::Taken) left.push_back(row.id());
        return left;
    });
}

bool Milestone::IsAnyWaiting(ExtraAwardType type, bool onlySpecial) {
    return InRowsOf(type, [&](auto& rows) {
        return std::ranges::any_of(rows, [&](auto& row) {
            return (!onlySpecial || IsSpecial(row)) && StateOf(type, row) == AwardState::Ready;
        });
    });
}

// ---------------------------------------------------------------- taking them

ACCEPTED(ReceiveCopyExtraAwardA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_CopyExtraAward);
    player.copies->CopyAwardRecieved.insert(msg.awardid());
}

ACCEPTED(ReceiveChallengeExtraAwardA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_ChallengeExtraAward);
    player.copies->ChallengeAwardRecieved.insert(msg.awardid());
}

}  // namespace player
