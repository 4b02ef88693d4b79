#pragma once

#include <vector>

#include "engine/core/Signal.h"
#include "engine/ui/Pointer.h"
#include "framework/BaseUIForm.h"

namespace spare {

// A line-up of cards: one that is dragged lands on the nearest cell that it touches, and whoever is
// there takes its place. It saves nothing. Below "Cells" lie the cells, each with its "Chosen"
// frame, and below "Cards" as many cards.
class ChangeFormationUI_New_Drag : public framework::BaseUIForm, public engine::TouchHandler {
 public:
    ChangeFormationUI_New_Drag() : BaseUIForm(framework::UIType::PopUp()) {}

    static constexpr int64_t KNobody = -1;
    void SetData(std::vector<int64_t> heroes);  // by cell
    const std::vector<int64_t>& Heroes() const { return _heroes; }
    engine::Signal<engine::Ref<engine::Node>, int64_t> filled;  // whom the card has to show

    unsigned Hears() const override { return Drags; }
    void OnBeginDrag(const engine::Touch& touch) override;
    void OnDrag(const engine::Touch& touch) override;
    void OnEndDrag(const engine::Touch& touch) override;

 private:
    void ShowCards();
    void Choose(int cell);

    std::vector<int64_t> _heroes;
    int _held = -1, _nearest = -1;
};

}  // namespace spare
