#pragma once

#include "framework/BaseUIForm.h"

namespace Msg {
enum TErrorCode : int;
}

namespace boot {

// The server doesn't let this player in, and says why.
class DialogLoginErrUI : public framework::BaseUIForm {
 public:
    DialogLoginErrUI() : BaseUIForm(framework::UIType::Dialog()) {}
    void SetErr(Msg::TErrorCode err);

    void OnCreate() override;
    void OnCloseAsked() override {}  // one of the buttons has to be chosen

 private:
    engine::Vec3 oriPosQuit{0};
};

}  // namespace boot
