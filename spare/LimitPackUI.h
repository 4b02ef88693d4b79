#pragma once

#include "framework/BaseUIForm.h"
#include "spare/PackDetails.h"

namespace spare {

// A pack that came up with what the player has done, in one of three layouts.
class LimitPackUI : public framework::BaseUIForm {
 public:
    LimitPackUI() : BaseUIForm(framework::UIType::Dialog()) {}
    // Its picture's name chooses the layout; with an unknown one nothing can be bought.
    void SetData(const Pack& pack);
    void SetDataNoHero(const Pack& pack);

 private:
    void ShowTexts(const std::string& title, const std::string& condition,
                   const std::string& explanation, int32_t discount);
};

}  // namespace spare
