#pragma once

#include <string>

#include "framework/FormPart.h"

namespace ui {

// Sells a product for real money, on any button of the kit: shows its price, or "Buy" until the
// store has told it. What was bought comes with the server's push.
//
//     <use template="Kit/Button" name="BtnBuy"><BuyButton/></use>
//     Need<BuyButton>("BtnBuy")->SetData(pack->id(), left > 0);
class BuyButton : public framework::FormPart {
 public:
    // canBuy: else it is grey and asks for nothing.
    void SetData(const std::string& product, bool canBuy = true);

    bool reports = true;  // a tap, by the event of the product's kind

    void OnCreate() override;

 private:
    void Show();
    void Buy();

    std::string _product;
    bool _canBuy = false;
};

// "Left: 1/3" beside it, in red once nothing is left.
std::string TimesLeftText(int32_t left, int32_t limit);
// "VIP experience +60".
std::string VipExpText(int32_t points);

}  // namespace ui
