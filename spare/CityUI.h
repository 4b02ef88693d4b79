#pragma once

#include "framework/BaseUIForm.h"

namespace spare {

// A plain list of ways: to whatever has no button or building of its own yet.
class CityUI : public framework::BaseUIForm {
 public:
    CityUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void ShowWays();
    void Go(int way);
};

}  // namespace spare
