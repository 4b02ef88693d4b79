/*
 * Runs the choice for forms that offer one of several things. Offer stores the count and clears
 * the mark, Choose moves it, and both redraw the list, whose filled handler calls FillOffer and
 * then sets Chosen. Confirm hands the marked index to the derived form's Take, which can finish
 * with CloseAndFly.
 */
#include "ui/copies/trial/TrailChoiceUI.h"

#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;

void TrailChoiceUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Cards")->filled.Add(this, [this](Ref<Node> row, int index) {
        FillOffer(row, index);
        framework::Fill(row).Shown("Chosen", index == _chosen);
    });
    OnRowClick("Cards", "", &TrailChoiceUI::Choose);
    OnClick("BtnConfirm", &TrailChoiceUI::Confirm);
    Draw([this] { Need<RecyclingList>("Cards")->SetCount(_count); });
}

void TrailChoiceUI::Offer(size_t count) {
    _chosen = -1;
    _count = count;
    Redraw();
}

void TrailChoiceUI::Choose(int index) {
    _chosen = index;
    Redraw();
}

Routine TrailChoiceUI::Confirm() {
    if (_chosen < 0) co_return framework::TipsMgr::ShowTips("Please select a hero!");
    co_await Take(_chosen);
}

void TrailChoiceUI::CloseAndFly(const Ref<Node>& copy, std::string_view part) {
    const auto row = Need<RecyclingList>("Cards")->RowOf(_chosen);  // none: scrolled out of sight
    // The position is read while the form is still open; without a row the copy starts from the
    // list itself.
    copy->SetPosition((row ? row->Need<Node>(part) : Need<Node>("Cards"))->Position());
    CloseUIForm();
    FlyToHub(copy, "btnPackage");
}

}  // namespace ui
