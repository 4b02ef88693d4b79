#pragma once

#include <google/protobuf/repeated_field.h>

#include "ui/copies/trial/TrailChoiceUI.h"

namespace ui {

// Buffs of which the player takes one for the rest of the trial.
class SelectTrailBuffUI : public TrailChoiceUI {
 public:
    void SetData(const google::protobuf::RepeatedField<int32_t>& offered);

 protected:
    void FillOffer(const engine::Ref<engine::Node>& row, int index) override;
    engine::Routine Take(int index) override;

 private:
    std::vector<int32_t> _buffs;
};

}  // namespace ui
