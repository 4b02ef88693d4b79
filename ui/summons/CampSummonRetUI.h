#pragma once

#include "engine/tween/Sequence.h"
#include "framework/BaseUIForm.h"
#include "proto/Records.pb.h"
#include "ui/widgets/ItemCommonObject.h"

namespace ui {

// What the wonder summon has brought: a gem trembles and glows, and then everything is there.
class CampSummonRetUI : public framework::BaseUIForm {
 public:
    CampSummonRetUI() : BaseUIForm(framework::UIType::Label()) {}
    // The camp gives the sparks their colour.
    void SetData(int32_t camp, const std::vector<Msg::LootObject>& awards);

    bool IsReusedWhileOpen() const override { return true; }
    void OnCreate() override;
    void OnCloseAsked() override;
    void OnEnable() override;
    void OnDisable() override { _animation.Stop(); }

 private:
    void StartAnimation();
    void Release();
    void ShowAll();
    void ShowContinue();

    std::vector<engine::Ref<ItemCommonObject>> _awards;
    engine::Sequence _animation;
    bool _isShown = true;  // all of it
};

}  // namespace ui
