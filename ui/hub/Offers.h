#pragma once

#include "framework/FormPart.h"

namespace ui {

// Packs that are sold in the first days or for a while.
class Offers : public framework::FormPart {
 public:
    void OnCreate() override;

 private:
    void ShowStarterPack();
    void ShowTimedPack();
};

}  // namespace ui
