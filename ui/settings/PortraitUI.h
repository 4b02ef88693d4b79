#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"

namespace engine {
class Node;
}

namespace ui {

// What others see of the player: a hero's head or a special portrait, in a frame.
//
// On the maker's channel the choice holds at once. Elsewhere only heads can be changed, and
// ChangePlayerInfoUI saves them.
class PortraitUI : public framework::BaseUIForm {
 public:
    PortraitUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    enum Tab { Heads, Portraits, Frames };
    Tab ShownTab() const;

    void ShowPortraitList();
    void FillCell(engine::Ref<engine::Node> cell, int index);
    bool IsShown(int32_t head) const;
    void Choose(int index);
    void Confirm();
    void Wear();
    engine::Routine SaveHead();

    std::vector<int32_t> _shown;  // what the tab offers
    // Chosen; 0: none. A portrait hides the head.
    int32_t _head = 0, _portrait = 0, _frame = 0;
};

}  // namespace ui
