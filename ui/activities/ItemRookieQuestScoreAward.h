#pragma once

#include "framework/FormPart.h"

namespace ui {

// The chest for so many points.
class ItemRookieQuestScoreAward : public framework::FormPart {
 public:
    void SetData(int32_t score);
};

}  // namespace ui
