#pragma once

#include <functional>
#include <string>

#include "framework/BaseUIForm.h"
#include "ui/art/ArtController.h"

namespace ui {

// What lies over the artists' scene: the bars of its figures, and buttons that tell the one in the
// middle what to do. Each browser adds its own.
class ArtBrowser : public framework::BaseUIForm {
 public:
    ArtBrowser() : BaseUIForm({false, framework::UIFormType::Fixed}) {}

    virtual void Browse(ArtController& controller);  // as the scene starts
    engine::Ref<UI_ArtHp> MakeBar(ArtHero& unit);

 protected:
    void AddButton(const std::string& caption, std::function<void(ArtHero&)> tell);
    void AddAttacks();  // those of heroes and monsters

    engine::Ref<ArtController> ac;
};

}  // namespace ui
