#pragma once

#include "ui/gains/GainUI.h"

namespace ui {

// All that the player has got at once, in the order in which it came.
class GainObjectMultipleUI : public GainUI {
 public:
    // Without isAnimation nothing flies when it closes.
    void SetData(std::vector<Msg::LootObject> objList, bool isAnimation = true);
    // After SetData: that heroes were taken apart by themselves.
    void SetTipsText(bool isShow);
    // Once, when it is closed. After SetData, too.
    engine::Callback<> DoAfterClose;

    void OnCreate() override;

 protected:
    void FlyOut() override;
    void OnClosed() override;

 private:
    void FitToRows();

    std::vector<Msg::LootObject> _objects;
    bool _isAnimation = true;
};

}  // namespace ui
