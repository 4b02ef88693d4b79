#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"

namespace ui {

// Gifts for many check-ins within a month. A claimed one keeps its place until the form opens
// again; then it comes last.
class AccumulatedCheckInAwardUI : public framework::BaseUIForm {
 public:
    AccumulatedCheckInAwardUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowGifts();
    engine::Routine Take(int index);

    std::vector<int32_t> _gifts;  // how many check-ins they are for
};

}  // namespace ui
