#pragma once

#include <google/protobuf/repeated_ptr_field.h>

#include "player/Records.h"
#include "ui/copies/trial/TrailChoiceUI.h"

namespace Msg {
class TrailHeroRobot;
}

namespace ui {

// Heroes who offer to come along until the trial ends.
class SelectAssistHeroUI : public TrailChoiceUI {
 public:
    void SetData(const google::protobuf::RepeatedPtrField<Msg::TrailHeroRobot>& offered);
    void OnCreate() override;

 protected:
    void FillOffer(const engine::Ref<engine::Node>& row, int index) override;
    engine::Routine Take(int index) override;

 private:
    player::HeroList _heroes;
};

}  // namespace ui
