#pragma once

#include "ui/art/ArtBrowser.h"
#include "ui/art/ModelChoice.h"

namespace ui {

// Browses the models of all monsters.
class AllArtUI_Monster final : public ArtBrowser {
 public:
    void OnCreate() override;
    void Browse(ArtController& controller) override;

 private:
    void OnButtonCreateMonsterClick();

    ModelChoice _choice;
};

}  // namespace ui
