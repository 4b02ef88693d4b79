/*
 * Writes a row's texts and gives one state to both its Ready mark and its ClaimButton, so that the
 * two agree.
 */
#include "ui/widgets/ClaimRow.h"

#include "framework/Fill.h"
#include "ui/widgets/ClaimButton.h"

namespace ui {

COMPONENT(ClaimRow) {}

void ClaimRow::Show(const std::string& title, const std::string& progress,
                    player::AwardState state) {
    framework::Fill(this)
        .Text("TitleText", title)
        .Text("TimesText", progress)
        .Shown("Ready", state == player::AwardState::Ready);
    Need<ClaimButton>("ReceiveBtn")->SetState(state);
}

}  // namespace ui
