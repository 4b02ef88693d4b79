#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// What all whole stages of the armour's forge give, above the button that was tapped.
class ArmorPropertyDetailUI : public framework::BaseUIForm {
 public:
    ArmorPropertyDetailUI() : BaseUIForm(framework::UIType::Label()) {}
    void SetData(const engine::Ref<engine::Node>& descObj);
    void OnCreate() override;

 private:
    void Show();

    engine::Ref<engine::Node> _tapped;
};

}  // namespace ui
