#pragma once

#include <string>

#include "framework/UI_Loading.h"

namespace scenes {

// Takes the client from one place to another.
class SceneChanges {
 public:
    using Change = framework::UI_Loading::Change;
    static void ChangeScene(Change change);       // with a tip to read
    static void ChangeSceneLogin(Change change);  // behind the picture of the login
    // Clouds cover the screen and stay: the battle of the new scene takes them away.
    static void ChangeSceneBehindClouds(engine::Callback<> do_before_change,
                                        const std::string& scene_name);

    // ---- what the place of the fight does with the cover over it
    static void FinishLoading();  // the place is ready
    // The screen goes black, and whatever happens in the middle isn't seen.
    static void PlayBlackWhiteTransition(engine::Callback<> middle, engine::Callback<> after = {});
    static void Uncover();
    // Clouds from both sides meet over the field, stay for a moment and part again.
    static void CloseClouds();
    static void OpenClouds();        // they have parted
    static void LetCloudsFlyAway();  // those that cover a change of place, if any do
};

}  // namespace scenes
