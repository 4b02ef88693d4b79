#pragma once

#include "framework/BaseUIForm.h"

namespace Msg {
enum TObjectType : int;
}

namespace ui {

// A dialog that sells as many pieces of one thing as the player likes, each for the same price. On
// Form/BuyForDiamonds.
class BuyForDiamonds : public framework::BaseUIForm {
 public:
    explicit BuyForDiamonds(Msg::TObjectType thing)
        : BaseUIForm(framework::UIType::PopUp()), _thing(thing) {}
    void OnCreate() override;
    void OnOpen() override;

 protected:
    virtual int32_t Price() const = 0;
    // Tells how many the server has sold; 0 if it refused.
    virtual engine::RoutineOf<int32_t> Ask(int32_t count) = 0;

 private:
    void ShowPrice();
    engine::Routine Buy();

    Msg::TObjectType _thing;
};

}  // namespace ui
