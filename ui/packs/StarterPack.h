#pragma once

#include "engine/core/Routine.h"
#include "framework/FormPart.h"

namespace ui {

// What a pack for beginners gives: the hero whom it is about, and gifts on three days from the one
// on which it opened. Template: UIForm/StarterPack.
class StarterPack : public framework::FormPart {
 public:
    // tier: one of the three that stand side by side. isOpen: else all its days are locked.
    void SetPack(int32_t tier, bool isOpen);

    void OnCreate() override;

 private:
    void ShowHero();
    void ShowDays();
    void ShowDay(int32_t day);
    engine::Routine Take(int32_t day);

    int32_t _tier = 0;
    bool _isOpen = false;
};

}  // namespace ui
