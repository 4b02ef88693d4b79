#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"

namespace ui {

// The trial offers several things, of which the player takes one: a tap marks it, the button takes
// it. On Form/Picker, whose rows hold a node "Chosen".
class TrailChoiceUI : public framework::BaseUIForm {
 public:
    TrailChoiceUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 protected:
    void Offer(size_t count);  // nothing is marked yet
    virtual void FillOffer(const engine::Ref<engine::Node>& row, int index) = 0;
    // Asks the server for it.
    virtual engine::Routine Take(int index) = 0;
    // The form closes, and a copy flies from this part of the chosen row into the bag.
    void CloseAndFly(const engine::Ref<engine::Node>& copy, std::string_view part);

 private:
    void Choose(int index);
    engine::Routine Confirm();

    size_t _count = 0;
    int _chosen = -1;
};

}  // namespace ui
