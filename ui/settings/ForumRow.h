#pragma once

#include "framework/FormPart.h"

namespace ui {

// Leads out of the game to where the players talk. There only when the server knows where.
class ForumRow : public framework::FormPart {
 public:
    void OnCreate() override;
};

}  // namespace ui
