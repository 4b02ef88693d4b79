#pragma once

#include "framework/FormPart.h"
#include "ui/hub/Landing.h"

namespace ui {

// Where the campaign is, how far its stage has come, and the way to the boss.
class HubStageSign : public framework::FormPart {
 public:
    void CallBoss();
    void FoeFell(const engine::Vec3& place);
    void ShowNewStage(int32_t copy);
    void SlideIn();  // when the first lesson is over
    Landing ExpectOnWay();

    void OnCreate() override;

 private:
    void ShowStage();
};

}  // namespace ui
