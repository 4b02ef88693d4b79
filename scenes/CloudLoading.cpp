/*
 * Covers the screen with clouds and takes them off again, with a fade and a vertical move running
 * side by side. cloudRiseTween holds the current move, which Cover and FlyAway end before they
 * start their own. Clear restores the state from which the next Cover begins.
 */
#include "scenes/CloudLoading.h"

#include "engine/core/Scenes.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Widget.h"

namespace scenes {

using namespace engine;

COMPONENT(CloudLoading) {}

void CloudLoading::Cover(double seconds, double rise, Callback<> covered) {
    Host().SetActive(true);
    Tween::Alpha(Need<Fade>(""), 1, seconds);
    // The new move is relative and starts where the clouds stand, so the earlier one has to be
    // finished first.
    cloudRiseTween.Complete();
    cloudRiseTween =
        Tween::MoveY(this, rise, seconds).Relative().OnEnd(this, [covered] { covered(); });
}

void CloudLoading::FlyAway() {
    constexpr double KSeconds = 3, KRise = 2160;
    Tween::Alpha(Need<Fade>(""), 0, KSeconds);
    cloudRiseTween.Complete();
    cloudRiseTween =
        Tween::MoveY(this, KRise, KSeconds).Relative().OnEnd(this, &CloudLoading::Clear);
}

void CloudLoading::Clear() {
    cloudRiseTween.Stop();
    Need<Fade>("")->SetAlpha(0);
    // Relative rises add up; without this the next Cover would start from the raised place.
    GetWidget().SetOffset({0, 0});
    Host().SetActive(false);
}

void CloudLoading::LoadSceneBehindClouds(Callback<> do_before_change, std::string scene_name) {
    Run(LoadSceneBehindCloudsRoutine(std::move(do_before_change), std::move(scene_name)));
}

Routine CloudLoading::LoadSceneBehindCloudsRoutine(Callback<> do_before_change,
                                                   std::string scene_name) {
    if (do_before_change) {
        do_before_change();
        co_await NextFrame();
    }
    // The scene is let in by Allow, a frame after the progress reaches 0.9 or the load fails.
    auto load = Scenes::LoadInBackground(scene_name, false);
    while (load->Progress() < 0.9f && !load->HasFailed()) co_await EndOfFrame();
    co_await EndOfFrame();
    load->Allow();
}

}  // namespace scenes
