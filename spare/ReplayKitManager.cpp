/*
 * Turns three button presses into calls on the platform's screen recorder, and the recorder's
 * answers into notifications for the rest of the program. Init hooks the manager to the bridge's
 * callbacks; a press only asks for something, and its outcome comes back through those callbacks.
 * An error is remembered until the next start, which it silences.
 */
#include "spare/ReplayKitManager.h"

#include "engine/core/Log.h"
#include "player/Post.h"

namespace spare {

using engine::Log;
using framework::NotificationMsg;

COMPONENT(ReplayKitManager) {}

static ReplayKitBridge& Bridge() {
    return ReplayKitBridge::Current();
}

static void UseCameraAndMicrophone(bool isOn) {
    Bridge().SetCameraEnabled(isOn);
    Bridge().SetMicrophoneEnabled(isOn);
}

void ReplayKitManager::Init() {
    auto& bridge = Bridge();
    // Wraps a method so that the callback does nothing once this manager is gone, since the bridge
    // may keep the function longer. The open argument list lets one wrapper serve callbacks with
    // and without a text.
    const auto unlessGone = [self = engine::Ref(this)](auto function) {
        return [self, function](auto&&... text) {
            if (self) std::invoke(function, *self, text...);
        };
    };
    bridge.onStartRecordingCallback =
        [start = unlessGone(&ReplayKitManager::OnStartRecording)](const std::string&) { start(); };
    bridge.onCancelRecordingCallback = [] { Log::Info("OnCancelRecording"); };
    bridge.onStopRecordingCallback = unlessGone(&ReplayKitManager::OnStopRecording);
    bridge.onStopRecordingWithErrorCallback =
        [stop = unlessGone(&ReplayKitManager::OnStopRecordingWithError)](const std::string&) {
            stop();
        };
    bridge.onFinishPreviewCallback = unlessGone(&ReplayKitManager::OnFinishPreview);
}

// ---------------------------------------------------------------- buttons

void ReplayKitManager::OnPressStartRecordingButton() {
    if (!Bridge().IsScreenRecorderAvailable() || Bridge().IsRecording())
        return Log::Info("ReplayKit Not Available or IsRecording");
    // Both are switched on before the recording is asked for; cancelling and stopping switch them
    // off again first.
    UseCameraAndMicrophone(true);
    Bridge().StartRecording();
}

void ReplayKitManager::OnPressCancelRecordingButton() {
    if (!Bridge().IsRecording()) return;
    UseCameraAndMicrophone(false);
    Bridge().CancelRecording();
}

void ReplayKitManager::OnPressStopRecordingButton() {
    if (!Bridge().IsRecording()) return;
    UseCameraAndMicrophone(false);
    Bridge().StopRecording();
}

// ---------------------------------------------------------------- what the platform tells

// The first start after an error isn't told.
void ReplayKitManager::OnStartRecording() {
    Log::Info("OnStartRecording");
    // The exchange clears the flag as it reads it: after an error, two starts in a row post
    // ReplaykitStart once, for the second.
    if (!std::exchange(mIsError, false)) player::Post(NotificationMsg::ReplaykitStart);
}

void ReplayKitManager::OnStopRecording() {
    Log::Info("OnStopRecording");
    // The preview is asked for before the listeners hear of the stop; OnFinishPreview takes it
    // down again.
    Bridge().PresentPreviewView();
    player::Post(NotificationMsg::ReplaykitStop);
}

void ReplayKitManager::OnStopRecordingWithError() {
    mIsError = true;
    player::Post(NotificationMsg::ReplaykitLiveError);
}

void ReplayKitManager::OnFinishPreview(const std::string& activityType) {
    Log::Info("OnFinishPreview activityType={}", activityType);
    Bridge().DismissPreviewView();
}

}  // namespace spare
