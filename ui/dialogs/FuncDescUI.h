#pragma once

#include <string_view>

#include "framework/BaseUIForm.h"

namespace ui {

// A title and a text to read: how something works, or what the player agrees to.
class FuncDescUI : public framework::BaseUIForm {
 public:
    FuncDescUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(std::string_view titleKey, std::string_view textKey);
};

}  // namespace ui
