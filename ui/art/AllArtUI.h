#pragma once

#include "ui/art/ArtBrowser.h"
#include "ui/art/ModelChoice.h"

namespace ui {

// Browses the models of all heroes.
class AllArtUI final : public ArtBrowser {
 public:
    void OnCreate() override;
    void Browse(ArtController& controller) override;

 private:
    void OnButtonCreateHeroClick();

    ModelChoice _choice;
};

}  // namespace ui
