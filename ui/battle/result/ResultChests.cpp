/*
 * Shows the awards in a grid, with a closed chest for each from the third on, and opens these
 * chests in turn. SetData lays both out and starts Open, which calls OpenChest for each closed
 * cell and then posts over. _isOpening holds the form's buttons for that time.
 */
#include "ui/battle/result/ResultChests.h"

#include "engine/audio/Audio.h"
#include "engine/ui/Layout.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "ui/battle/result/ResultAwards.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;

COMPONENT(ResultChests) {}

namespace {

constexpr int KWithoutChest = 2;  // gold and coins
constexpr double KFirst = 0.5, KNext = 0.3;

}  // namespace

bool ResultChests::SetData(const battle::FightResult& result) {
    const int cells = static_cast<int>(result.awards.size());
    Need<Widget>("")->SetHeight(HeightOfCells(result.awards.size()));
    auto grid = Need<AwardGrid>("GridLoot");
    grid->SetData(result.awards);
    int shown = 0;
    framework::FillRows(Need<Node>("Chests"), "UIForm/Result/Chest", result.awards,
                        [&](const Ref<Node>& chest, const Msg::LootObject&) {
                            // The callback gets no index, so this counts the rows; it must match
                            // the cell of the same award in the grid.
                            const int cell = shown++;
                            const bool isClosed = cell >= KWithoutChest;
                            framework::Fill(chest).Shown("Chest", isClosed);
                            if (auto thing = grid->Cell(cell)) thing->SetLoadTheOnject(!isClosed);
                            if (isClosed)
                                PopIn(chest->Need<Node>("Chest"),
                                      KFirst + KNext * (cell - KWithoutChest));
                        });
    _isOpening = cells > KWithoutChest;
    // An earlier run would clear _isOpening and post over while the new chests are still closed.
    _opening.Stop();
    if (_isOpening) _opening = Run(Open(cells));
    return cells > 0;
}

// The first one opens when the last one has come.
Routine ResultChests::Open(int cells) {
    // With 5 awards this waits 0.5 + 0.3 * 4 = 1.7 seconds; the last chest began to come at 1.1.
    co_await RealSeconds(KFirst + KNext * (cells - 1));
    for (int cell = KWithoutChest; cell < cells; ++cell) {
        OpenChest(cell);
        co_await RealSeconds(KNext);
    }
    _isOpening = false;
    over.Post();
}

void ResultChests::OpenChest(int cell) {
    const auto chest = framework::RowsOf(Need<Node>("Chests")).RowOf(cell);
    if (!chest) return;
    framework::Fill(chest).Shown("Chest", false);
    Sparkle(chest->Need<Node>("Sparks"));
    Audio::Play("技能CD");
    if (auto thing = Need<AwardGrid>("GridLoot")->Cell(cell)) thing->SetLoadTheOnject(true);
}

}  // namespace ui
