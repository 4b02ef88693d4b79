/*
 * Steers a picture frame by frame until its way crosses the area of the target. StartFlight draws
 * a random speed and direction; OnUpdate then turns it, moves it and raises both speeds. Arriving,
 * losing the target and leaving the field all end in StopFlying, which hides the node and calls
 * arrived.
 */
#include "ui/widgets/UI_FlyAnim.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/ui/Image.h"
#include "player/BattleSource.h"

namespace ui {

using namespace engine;

COMPONENT(UI_FlyAnim) {}

namespace {

// The field is left: nothing lies there any more.
bool IsFieldLeft() {
    using player::FightPhase;
    const auto state = player::BattleSource::Current().FightState();
    for (auto mode : {Msg::EBattleType_Event, Msg::EBattleType_Challenge, Msg::EBattleType_PVP})
        if (state == player::FightState{mode, FightPhase::Going}) return true;
    return state == player::FightState::None ||
           state == player::FightState::TeleportingWithinCampaign;
}

}  // namespace

void UI_FlyAnim::StartFlight(bool shrinks) {
    _initialSpeed = static_cast<float>(100 + Random::Below(600));
    _turnSpeed = 0;
    Host().SetLocalAngles({0, 0, static_cast<float>(Random::Below(360))});
    auto image = Need<Image>("");
    image->TakeSpriteSize();
    image->GetWidget().SetSize(image->GetWidget().Size() * (shrinks ? 0.5f : 0.6f));
    _isFlying = true;
}

void UI_FlyAnim::StopFlying() {
    // Cleared before arrived runs, so a second call, even from within arrived, reports nothing
    // again.
    const bool hasFlown = std::exchange(_isFlying, false);
    Host().SetActive(false);
    if (hasFlown) arrived();
}

// The longer it flies, the faster it is and the sharper it turns, so it gets there in the end.
void UI_FlyAnim::OnUpdate() {
    if (!_isFlying) return;
    if (!target || !target->Host().IsShown() || IsFieldLeft()) return StopFlying();
    constexpr float KGrowth = 40;  // a frame
    const Vec2 from(Host().Position());
    Steer(target->ScreenArea().Center() - from, Clock::UnscaledDelta());
    _initialSpeed += KGrowth;
    _turnSpeed += KGrowth;
    if (IsReached(from, Vec2(Host().Position()))) StopFlying();
}

void UI_FlyAnim::Steer(const Vec2& way, float seconds) {
    // The picture flies along its own y axis, hence the 90 less: a target straight to the right
    // gives 0 - 90 = -90.
    const float wanted = std::atan2(way.y, way.x) * 180 / static_cast<float>(M_PI) - 90;
    const float now = Host().LocalAngles().z, most = _turnSpeed * seconds;
    // Takes the shorter way round: wanted -90 and now 260 differ by -350, which becomes 10.
    const float turn = std::remainder(wanted - now, 360.f);
    Host().SetLocalAngles({0, 0, now + std::clamp(turn, -most, most)});
    Host().SetPosition(Host().PointToWorld({0, _initialSpeed * seconds, 0}));
}

// Whether the way touches the target: a fast one would jump over a small one for ever.
bool UI_FlyAnim::IsReached(const Vec2& from, const Vec2& to) const {
    const Rect area = target->ScreenArea();
    const Vec2 low(area.x, area.y), high = low + area.Size(), way = to - from;
    float enters = 0, leaves = 1;
    for (int axis = 0; axis < 2; ++axis) {
        if (way[axis] == 0) {
            // No movement on this axis, so dividing by it is out; the start must already lie
            // between the edges.
            if (from[axis] < low[axis] || from[axis] > high[axis]) return false;
            continue;
        }
        // Shares of the way at which both edges are crossed: from 0 to 100, edges at 40 and 60
        // give 0.4 and 0.6. It touches if the last entry comes no later than the first exit,
        // within 0 to 1.
        const float one = (low[axis] - from[axis]) / way[axis];
        const float other = (high[axis] - from[axis]) / way[axis];
        enters = std::max(enters, std::min(one, other));
        leaves = std::min(leaves, std::max(one, other));
    }
    return enters <= leaves;
}

}  // namespace ui
