#pragma once

#include "framework/FormPart.h"

namespace Msg {
class ActivityRankScore;
}

namespace ui {

// A place of the contest.
class ItemActivityRanking : public framework::FormPart {
 public:
    void SetData(int32_t place, const Msg::ActivityRankScore* who);  // null: nobody has it yet
};

}  // namespace ui
