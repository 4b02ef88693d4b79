#pragma once

#include <set>

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"
#include "ui/heroes/stars/StarUpPlans.h"

namespace ui {

// Many stars at once: a row for each hero with those whom he takes, which the player can untick.
class HeroStarUpMultiUI : public framework::BaseUIForm {
 public:
    HeroStarUpMultiUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(StarUpPlan plan);
    void OnCreate() override;

 private:
    void FillRow(engine::Ref<engine::Node> row, int index);
    void OnRowTicked(int index);
    engine::Routine RaiseAll();

    StarUpPlan _heroStarUpData;
    std::set<int64_t> _unticked;
};

}  // namespace ui
