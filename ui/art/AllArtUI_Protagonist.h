#pragma once

#include "ui/art/ArtBrowser.h"

namespace ui {

// Shows what the player's leader can do.
class AllArtUI_Protagonist final : public ArtBrowser {
 public:
    void OnCreate() override;
    void Browse(ArtController& controller) override;
};

}  // namespace ui
