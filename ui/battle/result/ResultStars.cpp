/*
 * Sets all three stars to grey and then lights those won one by one, each with a shrinking motion,
 * a sound and sparks.
 */
#include "ui/battle/result/ResultStars.h"

#include <algorithm>

#include "engine/audio/Audio.h"
#include "engine/draw/Particles.h"
#include "engine/tween/Tween.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"

namespace ui {

using namespace engine;
using framework::XConsts;

COMPONENT(ResultStars) {}

constexpr int KStars = 3;

bool ResultStars::SetData(const battle::FightResult& result) {
    // An earlier run would go on lighting stars that are to be grey again.
    _lighting.Stop();
    if (result.stars < 1) return false;
    for (int star = 0; star < KStars; ++star) Light(star, false);
    // Light is meant for Star1 to Star3, so a count of 5 is cut to 3.
    _lighting = Run(StarAnim(std::min(result.stars, KStars)));
    return true;
}

Routine ResultStars::StarAnim(int32_t stars) {
    for (int star = 0; star < stars; ++star) {
        co_await RealSeconds(0.3);
        Light(star, true);
    }
}

void ResultStars::Light(int star, bool isOn) {
    const auto name = "Star" + std::to_string(star + 1);
    // Counted from 0, so 1 is the widget Star2.
    const double size = star == 1 ? 1 : 0.86;  // the middle one is the largest
    framework::Fill(this).Picture(name, XConsts::KAtlasCommon,
                                  isOn ? "结算_星星亮" : "结算_星星灰");
    auto node = Need<Node>(name);
    // A grey star gets its size only here, as the method returns before the tween.
    node->SetLocalScale(static_cast<float>(size));
    if (!isOn) return;
    Tween::Scale(node, size, 0.3).From(2.5).RealTime();
    Audio::Play(XConsts::KSoundEffect_Boss);
    Need<Particles>(name + "/Sparks/Flow")->Play();
}

}  // namespace ui
