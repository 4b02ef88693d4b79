#pragma once

#include "framework/FormPart.h"

namespace ui {

// A pack of things for pets: one that is sold, or the free one.
class ItemPetGiftBag : public framework::FormPart {
 public:
    // id: the product of the table iap.
    void SetData(bool isFree, const std::string& id);

    void OnCreate() override;

 private:
    void ShowFree();
    void ShowProduct();
    engine::Routine Take();

    bool _isFree = false;
    std::string _id;
};

}  // namespace ui
