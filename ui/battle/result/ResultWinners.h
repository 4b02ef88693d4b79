#pragma once

#include "battle/FightResult.h"
#include "engine/core/Component.h"

namespace ui {

// The best of the squad look over the title of their victory.
class ResultWinners : public engine::Component {
 public:
    void SetData(const battle::FightResult& result);
};

}  // namespace ui
