/*
 * Lets the player turn one of three cards and then turns the others for him. SetData lays the
 * cards out and begins to hold the form's buttons. A click leads to TurnOver, which starts the
 * routine for the rest, and End lets the buttons go.
 */
#include "ui/battle/result/ResultCards.h"

#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "proto/Enums.pb.h"
#include "proto/Records.pb.h"
#include "ui/battle/result/ItemPVPReward.h"

namespace ui {

using namespace engine;
using framework::Fill;

COMPONENT(ResultCards) {}

constexpr int KCards = 3;

void ResultCards::OnCreate() {
    OnRowClick("GridPVPReward", "", &ResultCards::TurnOver);
}

bool ResultCards::AreOffered(const battle::FightResult& result) {
    // Exactly three, as the code below reads awards 0 to 2 without asking again.
    return result.awards.size() == KCards;
}

bool ResultCards::SetData(const battle::FightResult& result) {
    // A routine left from an earlier result would turn cards of the new one and end it too early.
    _turning.Stop();
    _result = result;
    _isChosen = false;
    _isHolding = AreOffered(result);
    if (!_isHolding) return false;
    Fill(this).Shown("TextPVPSelectReward", true);
    framework::FillRows(Need<Node>("GridPVPReward"), "UIForm/ItemPVPReward", _result.awards,
                        [](const Ref<Node>& card, const Msg::LootObject&) {
                            card->Need<ItemPVPReward>("")->SetInit();
                        });
    return true;
}

void ResultCards::TurnOver(int card) {
    if (_isChosen) return;
    _isChosen = true;
    Fill(this).Shown("TextPVPSelectReward", false);
    auto& cards = framework::RowsOf(Need<Node>("GridPVPReward"));
    cards.RowOf(card)->Need<ItemPVPReward>("")->SetData(_result.awards[0], true);
    _turning = Run(ShowRewardUnselected(card));
}

// In the arena one goes on when all lie open, on the ladder at once, or when a new best rank
// follows.
Routine ResultCards::ShowRewardUnselected(int card) {
    const bool isLadder = _result.mode == Msg::EBattleType_Ladder;
    // Posts before the wait, while the routine goes on to turn the others; the End at the bottom
    // then does nothing.
    if (isLadder && _result.maxRankChange < 1) End();
    co_await RealSeconds(1);
    auto& cards = framework::RowsOf(Need<Node>("GridPVPReward"));
    // If card 1 was turned, card 0 gets award 1 and card 2 gets award 2.
    for (int other = 0, award = 1; other < KCards; ++other)
        if (other != card)
            cards.RowOf(other)->Need<ItemPVPReward>("")->SetData(
                _result.awards[static_cast<size_t>(award++)], false);
    if (isLadder && _result.maxRankChange > 0) co_await RealSeconds(0.5);
    End();
}

void ResultCards::End() {
    // Clears the flag before it posts, so a listener already finds HoldsButtons false, and a
    // second call posts nothing.
    if (std::exchange(_isHolding, false)) over.Post();
}

}  // namespace ui
