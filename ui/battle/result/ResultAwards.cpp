/*
 * Lays the awards of a fight out in a grid and makes the block as tall as their rows, or as a
 * single note when there are none.
 */
#include "ui/battle/result/ResultAwards.h"

#include <algorithm>

#include "framework/Fill.h"
#include "proto/Enums.pb.h"
#include "proto/Records.pb.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;

COMPONENT(ResultAwards) {}

namespace {

constexpr int KAcross = 5, KRowsInSight = 2;
constexpr float KCell = 160, KGap = 16, KNextRow = 52;

}  // namespace

float HeightOfCells(size_t count) {
    // Rounds up to whole rows: 11 awards give (11 + 4) / 5 = 3.
    const auto rows = static_cast<int>((count + KAcross - 1) / KAcross);
    const auto inSight = static_cast<float>(std::min(rows, KRowsInSight));
    // With 11 awards that is 2 * 176 + 52 = 404, with 10 it is 352.
    return inSight * (KCell + KGap) + (rows > KRowsInSight ? KNextRow : 0);
}

// A mythical copy pays only the first time, and says so.
bool ResultAwards::SetData(const battle::FightResult& result) {
    const bool isEmpty = result.awards.empty();
    if (isEmpty && result.mode != Msg::EBattleType_Mythical) return false;
    constexpr float KNote = 60;
    Need<Widget>("")->SetHeight(isEmpty ? KNote : HeightOfCells(result.awards.size()));
    framework::Fill(this).Shown("AstrictMythicalAward", isEmpty);
    auto grid = Need<AwardGrid>("GridLoot");
    grid->SetData(result.awards);
    // Runs until Cell gives none, each cell a step later than the one before.
    for (int i = 0; auto cell = grid->Cell(i); ++i) PopIn(&cell->Host(), i * KNextOne);
    return true;
}

}  // namespace ui
