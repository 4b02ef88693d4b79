#pragma once

#include "framework/BaseUIForm.h"
#include "spare/PackDetails.h"

namespace spare {

// A luxury pack, in the colors of its hero. One without a theme shows nothing and can't be bought.
class SuperLimitPackUI : public framework::BaseUIForm {
 public:
    SuperLimitPackUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const Pack& pack);
};

}  // namespace spare
