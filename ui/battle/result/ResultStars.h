#pragma once

#include "engine/core/Routine.h"
#include "ui/battle/result/ResultBlock.h"

namespace ui {

// The stars of a mythical copy light up one after another.
class ResultStars : public ResultBlock {
 public:
    bool SetData(const battle::FightResult& result) override;

 private:
    engine::Routine StarAnim(int32_t stars);
    void Light(int star, bool isOn);

    engine::RoutineRef _lighting;
};

}  // namespace ui
