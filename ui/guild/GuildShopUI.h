#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// What guild coins buy.
class GuildShopUI : public framework::BaseUIForm {
 public:
    GuildShopUI() : BaseUIForm(framework::UIType::PopUp()) {}
};

}  // namespace ui
