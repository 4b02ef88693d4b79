#pragma once

#include "framework/FormPart.h"

namespace ui {

// The tabs below the pages of the player's guild. Its members lie under the other two pages.
class GuildTabs : public framework::FormPart {
 public:
    void OnCreate() override;

 private:
    void Choose();
    void ShowMarks();
};

}  // namespace ui
