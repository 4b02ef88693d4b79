#pragma once

#include "framework/FormPart.h"
#include "ui/summons/SummonWish.h"

namespace ui {

// One camp of the colossus, with its two buttons.
class ItemCampSummon : public framework::FormPart {
 public:
    void SetData(Msg::TCampType camp);
    void OnCreate() override;

 private:
    void ShowPrices();
    void ShowFigures();

    Msg::TCampType _camp = Msg::ECampType_NULL;
};

}  // namespace ui
