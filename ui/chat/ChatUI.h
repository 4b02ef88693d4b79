#pragma once

#include "engine/tween/Tween.h"
#include "framework/BaseUIForm.h"
#include "player/parts/Chat.h"

namespace ui {

// What the others say, a channel at a time, and a place to answer. It slides in from the left.
class ChatUI : public framework::BaseUIForm {
 public:
    ChatUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SlideIn();
    void OnCreate() override;
    void OnOpen() override;
    void OnUpdate() override;
    void OnDisable() override;
    void OnCloseAsked() override;
    bool IsReusedWhileOpen() const override { return true; }

 private:
    void ChooseTab(int tab);
    void ShowCovers();
    void ShowDots();
    bool HasScrolledUp() const;
    void ShowLines();
    void ShowNewest();
    void ChooseFace();
    void Send(const std::string& faceName);

    int32_t _channel = 0;  // Msg::TChatChannelType
    player::Chat::Lines _lines;
    engine::Tween _slide;
};

}  // namespace ui
