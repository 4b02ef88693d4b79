#pragma once

#include "engine/core/Component.h"
#include "ui/widgets/CanPay.h"

namespace Msg {
enum TObjectType : int;
}

namespace ui {

// What something costs, or how much the player has of it. It works on Kit/Price, Kit/IconButton and
// Kit/Money:
//
//     <use template="Kit/Price" name="Cost"><PriceLabel/></use>
//     Need<PriceLabel>("Cost")->SetPrice(Msg::EObject_Money, 5000);
class PriceLabel : public engine::Component {
 public:
    // Red as long as the player has less, on a button in a well, unless something else can pay for
    // the rest.
    void SetPrice(Msg::TObjectType kind, int64_t number, bool isAllNeeded = true);
    // What he has and what it costs, "860/1,200"; what he has is red as long as it is less.
    void SetCost(Msg::TObjectType kind, int64_t number);
    // Follows what he has; a label that is exact never shortens it.
    void SetOwned(Msg::TObjectType kind);
    bool IsShort() const { return _isShort; }
    // If he has too little, he is told so (CanPay.h).
    bool CanPay(HowToTell how = {}) const;
    bool exact = false;

    void OnEnable() override;
    void OnUpdate() override;

 private:
    enum class Shows { Nothing, Price, Cost, Owned };
    void Show(Shows what, Msg::TObjectType kind, int64_t number);
    void Refresh();

    Shows _shows = Shows::Nothing;
    Msg::TObjectType _kind{};
    int64_t _number = 0, _owned = -1;
    bool _isAllNeeded = true, _isShort = false;
};

}  // namespace ui
