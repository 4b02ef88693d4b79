#pragma once

#include "config/tables/RecordRef.h"
#include "engine/core/Callback.h"
#include "engine/ui/Pointer.h"
#include "ui/guide/GuideHighlightMask.h"

namespace Config {
class guide_text_Record;
}

namespace ui {

// What the player sees of the guide, over all forms: somebody who speaks, or a hand that taps where
// he shall tap, or that shows him how to drag. It is there only while it is needed; who needs it is
// Tutor's affair.
class GuideUI : public GuideHighlightMask, public engine::TouchHandler {
 public:
    using Record = config::RecordRef<Config::guide_text_Record>;

    // The overlay of this client; none until the login has made it.
    static engine::Ref<GuideUI> Get();

    // A speech may go on with further ones; a tap on the last one calls onGuideClick. With isDelay
    // the screen catches all taps for a moment first.
    void OpenGuideOnlyText(const Record& record, engine::Callback<> onGuideClick, bool isDelay,
                           bool isBlack);
    void OpenGuideOnlyArrow(const engine::Ref<engine::Node>& target, bool isDelay, bool isBlack);
    // The hand goes from one node to the other, again and again.
    void OpenGuideDrag(const engine::Ref<engine::Node>& target,
                       const engine::Ref<engine::Node>& from, const engine::Ref<engine::Node>& to);
    void CloseGuide() { Host().SetActive(false); }
    const engine::Ref<engine::Node>& PointsAt() const { return _next; }
    bool IsWaiting() const { return _isWaiting; }  // no tap counts yet
    bool ShowsDrag() const { return Host().IsShown() && bool(_from); }

    // Whether a tap on the middle of this widget would reach it, were the overlay not there.
    bool IsReachable(const engine::Node& target);

    unsigned Hears() const override { return Presses | Clicks | Drags; }
    void OnClick(const engine::Touch& touch) override;
    void OnLateUpdate() override;
    void OnDisable() override;

 private:
    void Open(const Record& record, const engine::Ref<engine::Node>& target, bool isDelay,
              bool isBlack);
    void Show(bool isBlack);
    void ShowSpeech();
    void DoNextGuide();
    void PointAt(const engine::Rect& target);

    Record _recordGuide;
    engine::Callback<> OnNextGuide;
    engine::Ref<engine::Node> _next, _from, _to;  // _next: the target, once the delay is over
    engine::RoutineRef _wait;
    bool _isDelay = false, _isWaiting = false;
    double _dragSince = 0;
};

}  // namespace ui
