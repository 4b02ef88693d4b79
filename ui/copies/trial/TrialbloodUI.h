#pragma once

#include "framework/BaseUIForm.h"
#include "framework/UINotificationCenter.h"

namespace ui {

// How all heroes stand in this trial, and what a flask can do for them.
class TrialbloodUI : public framework::BaseUIForm {
 public:
    TrialbloodUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void ShowHeroes();
    void ShowHealed(const framework::Event& event);

    std::vector<int64_t> _heroes;
};

}  // namespace ui
