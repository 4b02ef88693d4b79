#pragma once

#include <array>
#include <string>

#include "engine/animation/Actor.h"
#include "engine/core/Callback.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"

namespace framework {

// Covers the screen while the client starts, logs in and changes scenes. It lies on the root canvas
// and is no form: callers activate it, raise LoadingMax at their milestones, fill its texts, and
// end with ResetLoadingScreen.
class UI_Loading : public engine::Component {
 public:
    // In percent: what the bar shows, and how far it may run. It follows at 100 percent a second.
    float LoadingNow = 0, LoadingMax = 0;
    void SetLoadingPercentage(int DisplayProgress);
    void ResetLoadingScreen();

    // Loads a scene behind the form. The fast way shows the true progress, the other runs the bar
    // through all of its steps.
    struct Change {
        std::string scene_name;
        engine::Callback<> do_before_change = {}, do_after_change = {};
        bool useFastLoading = false;
        engine::Callback<> do_on_failure = {};  // there is no such scene
    };
    void LoadScene(Change change);
    // Fades to black, calls what happens there, and fades back.
    void PlayBlackWhiteTransition(engine::Callback<> middle = {}, engine::Callback<> after = {});

    void OnCreate() override;
    void OnUpdate() override;

    engine::Ref<engine::Slider> loadingSlider;
    engine::Ref<engine::Image> loadingSliderFillImage;
    engine::Ref<engine::Text> progressPercentText, currentTaskText;
    engine::Ref<engine::Node> slogan;
    engine::Ref<engine::Node> ImageBgLogin, ImageBgChangeScene, ImageBgChangeScene1;

    // The agreement that the player ticks before the first start.
    engine::Ref<engine::Node> userAgreementNode;
    engine::Ref<engine::Toggle> userAgreementToggle;
    engine::Ref<engine::Text> userAgreementTitleText, StartText;
    engine::Ref<engine::Button> ProtocolBtn, PrivacyBtn, StartGameBtn;

    // The line that a change of scene shows; its colour and the bar's go with the background.
    engine::Ref<engine::Text> TextTips;
    static constexpr std::array<std::string_view, 2> sprite_slider_fill{"Kit/bar-brass",
                                                                        "Kit/bar-leaf"};
    static const std::array<engine::Color, 2> color_text;

 private:
    engine::Routine DoLoadScene(Change change);
    engine::Routine FillFast(std::shared_ptr<engine::SceneLoad> load);
    engine::Routine FillInSteps(std::shared_ptr<engine::SceneLoad> load);

    engine::Ref<engine::Actor> _runningHero;
    engine::Ref<engine::Image> fadeOverlayImage;
};

}  // namespace framework
