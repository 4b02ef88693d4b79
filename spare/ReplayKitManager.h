#pragma once

#include <functional>
#include <string>

#include "engine/core/FromAbove.h"
#include "framework/VaroSingleton.h"

namespace spare {

// Records the screen where the platform can. What it tells comes to the callbacks.
class ReplayKitBridge : public engine::FromAbove<ReplayKitBridge> {
 public:
    virtual void StartRecording() {}
    virtual void CancelRecording() {}
    virtual void StopRecording() {}
    virtual bool PresentPreviewView() { return false; }
    virtual void DismissPreviewView() {}
    virtual bool IsScreenRecorderAvailable() const { return false; }
    virtual bool IsRecording() const { return false; }
    virtual void SetCameraEnabled(bool) {}
    virtual void SetMicrophoneEnabled(bool) {}

    std::function<void(const std::string&)> onStartRecordingCallback,
        onStopRecordingWithErrorCallback, onFinishPreviewCallback;
    std::function<void()> onCancelRecordingCallback, onStopRecordingCallback;
};

// Buttons that record the screen, and events for the form that would have them.
class ReplayKitManager : public framework::VaroSingleton<ReplayKitManager> {
 public:
    void OnPressStartRecordingButton();
    void OnPressCancelRecordingButton();
    void OnPressStopRecordingButton();

 private:
    void Init() override;
    void OnStartRecording();
    void OnStopRecording();
    void OnStopRecordingWithError();
    void OnFinishPreview(const std::string& activityType);

    bool mIsError = false;
};

}  // namespace spare
