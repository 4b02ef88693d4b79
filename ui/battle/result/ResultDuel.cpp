/*
 * Shows both sides of a duel with names, portraits and the change of score or rank. SetData
 * decides who stands left and writes the numbers of both, then ShowPlayer and ShowOpponent fill in
 * the rest. The side is handed on as "Left" or "Right" and ends the widgets' names, so these must
 * exist for both. An opponent on the ladder may be a guard, whose name and level come from
 * LadderGuard instead of the duel.
 */
#include "ui/battle/result/ResultDuel.h"

#include "config/LadderGuard.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/Plain.h"
#include "player/PlayerData.h"
#include "player/parts/Pvp.h"
#include "proto/Arena.pb.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "ui/widgets/ItemRolePortrait.h"

namespace ui {

using config::LadderGuard;
using framework::Fill;
using framework::GetString;
using player::PlayerData;

COMPONENT(ResultDuel) {}

namespace {

// Reads result.duel without asking on the ladder, so the caller must have found it set.
bool IsGuard(const battle::FightResult& result) {
    return result.mode == Msg::EBattleType_Ladder &&
           LadderGuard::Is(result.duel->br().opponentplayerid());
}

// A draw of scores is a loss in the arena; keeping one's rank on the ladder isn't. Who has none yet
// has lost his first fight there.
std::string WithChange(int32_t value, int32_t change, bool isLadder) {
    if (isLadder && value < 1) return GetString("UI_Ranklist");
    // Rank 12 with change 0 reads 12 (+0) in the colour of a gain, an arena score of 900 with
    // change 0 reads 900 (0) in that of a loss. A minus comes from to_string itself.
    const bool isGain = change >= (isLadder ? 0 : 1);
    return std::to_string(value) + " (" + (isGain ? "<color=#00FF7B>+" : "<color=#FF8A74>") +
           std::to_string(change) + "</color>)";
}

}  // namespace

// The challenger stands on the left.
bool ResultDuel::SetData(const battle::FightResult& result) {
    if (!result.duel) return false;
    auto& duel = *result.duel;
    const bool isLadder = result.mode == Msg::EBattleType_Ladder;
    const auto& pvp = *PlayerData::instance().pvp;
    const std::string own = duel.br().ischallenger() ? "Left" : "Right";
    const std::string other = duel.br().ischallenger() ? "Right" : "Left";
    const auto label = GetString(isLadder ? "UI_Rank" : "UI_ArenaScore");
    Fill(this)
        .Text("TextPVPScoreStr" + own, label)
        .Text("TextPVPScoreStr" + other, label)
        .Text("TextPVPScore" + own, WithChange(isLadder ? pvp.LadderRank : pvp.PVPScore,
                                               duel.br().scorechangeself(), isLadder))
        .Text("TextPVPScore" + other,
              WithChange(duel.opposcore(), duel.br().scorechangeoppo(), isLadder));
    ShowPlayer(own);
    // Has to follow the texts above, as it blanks the label again for a guard.
    ShowOpponent(other, result);
    return true;
}

void ResultDuel::ShowPlayer(const std::string& side) {
    auto& info = *PlayerData::instance().PlayerInfo;
    // An earlier duel with a guard may have hidden this side.
    Fill(this)
        .Shown("PVPScore" + side, true)
        .Text("TextPVPRoleName" + side, PlayerData::instance().Name());
    Need<ItemRolePortrait>("Portrait" + side)->SetData(info);
}

void ResultDuel::ShowOpponent(const std::string& side, const battle::FightResult& result) {
    auto& duel = *result.duel;
    auto portrait = Need<ItemRolePortrait>("Portrait" + side);
    Fill(this).Shown("PVPScore" + side, !IsGuard(result));
    if (!IsGuard(result)) {
        Fill(this).Text("TextPVPRoleName" + side, framework::Plain(duel.opponame()));
        // Ends here for a player; the lines below are for guards only.
        return portrait->SetData(duel.oppoportrait(), duel.oppolevel(), duel.opposhowportrait(),
                                 duel.opposhowframe());
    }
    const LadderGuard guard(duel.br().opponentplayerid());
    Fill(this).Text("TextPVPRoleName" + side, guard.name).Text("TextPVPScoreStr" + side, "");
    portrait->SetLadderGuard(guard.monster, guard.level);
}

}  // namespace ui
