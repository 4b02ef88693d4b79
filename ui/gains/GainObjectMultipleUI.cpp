/*
 * Shows several gained objects in a grid that fits their number, lets them pop in one after
 * another and can let them fly out. SetData has to come first, as it resets what the last showing
 * left behind.
 */
#include "ui/gains/GainObjectMultipleUI.h"

#include <algorithm>

#include "engine/audio/Audio.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;
using framework::Fill;

COMPONENT(GainObjectMultipleUI) {}

void GainObjectMultipleUI::OnCreate() {
    GainUI::OnCreate();
    Need<RecyclingList>("GridContainer")->filled.Add(this, [this](Ref<Node> cell, int index) {
        cell->Need<ItemGainObject>("")->SetData(_objects[index]);
    });
}

void GainObjectMultipleUI::SetData(std::vector<Msg::LootObject> objList, bool isAnimation) {
    _objects = std::move(objList);
    _isAnimation = isAnimation;
    // Clears the callback and the tip of the last showing, so a caller who wants either has to set
    // it after SetData.
    DoAfterClose = {};
    SetTipsText(false);
    // The size and number of cells across are settled before SetCount fills the grid.
    FitToRows();
    auto list = Need<RecyclingList>("GridContainer");
    list->Rewind();
    list->SetCount(_objects.size());
    // Cells out of sight have no row and are skipped. The delay grows with the position, so the
    // objects appear in turn.
    for (size_t i = 0; i < _objects.size(); ++i)
        if (auto cell = list->RowOf(static_cast<int>(i)))
            for (auto& part : cell->Find("Whole")->Children())
                PopIn(part, static_cast<double>(i) * KNextOne);
    Audio::Play(framework::XConsts::KSoundEffect_GainObject);
}

// As high as up to three rows need; more of them scroll. A few things are larger.
void GainObjectMultipleUI::FitToRows() {
    constexpr int KAcross = 4, KMostRows = 3;
    constexpr float KGap = 12, KRest = 390;
    constexpr Vec2 KLarge{220, 284}, KUsual{180, 232};
    const int count = static_cast<int>(_objects.size());
    // Rounds up: 5 objects need (5 + 3) / 4 = 2 rows, 13 would need 4 but get 3. An empty list
    // still has the height of one row.
    const int rows = std::clamp((count + KAcross - 1) / KAcross, 1, KMostRows);
    const Vec2 cell = count < KAcross ? KLarge : KUsual;
    Need<RecyclingList>("GridContainer")->SetCell(cell);
    Need<RecyclingList>("GridContainer")->SetAcross(std::clamp(count, 1, KAcross));
    // Five objects give 390 + 2 * (232 + 12) = 878; three large ones give 390 + 284 + 12 = 686.
    Need<Widget>("ObjectBg")->SetHeight(KRest + static_cast<float>(rows) * (cell.y + KGap));
}

void GainObjectMultipleUI::SetTipsText(bool isShow) {
    Fill(this).Shown("TipsText", isShow);
}

void GainObjectMultipleUI::OnClosed() {
    // The callback is taken out before it runs, so it runs once, and one that it sets for a new
    // showing isn't wiped.
    std::exchange(DoAfterClose, {})();
}

void GainObjectMultipleUI::FlyOut() {
    if (!_isAnimation) return;
    auto list = Need<RecyclingList>("GridContainer");
    double delay = 0;
    for (size_t i = 0; i < _objects.size(); ++i) {
        auto cell = list->RowOf(static_cast<int>(i));
        if (!cell) continue;  // out of sight
        GainUI::FlyOut(*cell->Need<ItemGainObject>(""), delay);
        // Only visible cells add to the delay, so the flights follow each other without gaps for
        // the hidden ones.
        delay += KNextFlight;
    }
}

}  // namespace ui
