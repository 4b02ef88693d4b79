/*
 * Draws the prizes around a disc and moves the disc and its pointer. Two sequences share these
 * nodes, _sway for idling and _turn for a spin, so Rest, TurnTo and TurnWildly call Stop before
 * they set or turn anything. WheelUI decides when each movement begins and ends; nothing here
 * reports that a turn is over.
 */
#include "ui/wheel/PrizeWheel.h"

#include <array>
#include <cmath>
#include <numbers>

#include "engine/core/Random.h"
#include "engine/ui/Widget.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/Welfare.h"
#include "proto/Daily.pb.h"
#include "ui/widgets/ItemCommonObject.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;
using framework::XConsts;

COMPONENT(PrizeWheel) {}

namespace {

// How far each place lies from the top, against the clock.
constexpr std::array<float, 8> KAngles{45, 225, 135, 315, 270, 90, 180, 0};
constexpr float KSway = 65, KEighth = 45, KSixTurns = 2160;
constexpr double KSwaySeconds = 10, KTurnSeconds = 5, KWildSeconds = 10;

Vec3 Angle(float degrees) {
    return {0, 0, degrees};
}

}  // namespace

void PrizeWheel::OnCreate() {
    _prizes = Need<Node>("ObjList");
}

bool PrizeWheel::HasPlace(int32_t place) {
    // Places count from 1, so place 8 is the last and 0 or 9 has no angle.
    return place >= 1 && place <= static_cast<int32_t>(KAngles.size());
}

void PrizeWheel::ShowPrizes(bool isAdvanced) {
    framework::Fill(this)
        .Picture("ImgWheelOuter", XConsts::KAtlasSummon,
                 isAdvanced ? "高级转盘-底板" : "普通转盘-底板")
        .Picture("ImgWheelInner", XConsts::KAtlasSummon,
                 isAdvanced ? "高级转盘-内" : "普通转盘-内");
    const auto& welfare = *player::PlayerData::instance().welfare;
    framework::FillRows(
        _prizes, "UIForm/ItemCommonObject",
        isAdvanced ? welfare.AdvancedWheelList : welfare.NormalWheelList,
        [](const Ref<Node>& cell, const auto& entry) {
            constexpr float KSize = 132, KFromMiddle = 292;
            const auto& [place, prize] = entry;
            // Angles are in degrees and must become radians for sin and cos. Place 1 at 45 lies at
            // about (-206, 206) from the middle, place 8 at 0 straight up at (0, 292). A place out
            // of range lands at the top too, instead of reading past the table.
            const float angle =
                HasPlace(place) ? KAngles[place - 1] * std::numbers::pi_v<float> / 180 : 0;
            Widget::Of(*cell)->SetSize({KSize, KSize});
            Widget::Of(*cell)->SetOffset(Vec2(-std::sin(angle), std::cos(angle)) * KFromMiddle);
            auto item = cell->Need<ItemCommonObject>("");
            item->SetTellsMore(true);
            item->SetData(prize->obj(), true);
            item->SetGrey(prize->isrecieved());
        });
}

void PrizeWheel::Flash() {
    Sparkle(Need<Node>("PsRefresh"));
}

void PrizeWheel::Rest() {
    Stop();
    // This is the angle at which a round of Sway ends, so swaying sets out from there.
    Need<Node>("NodeWheelInner")->SetLocalAngles(Angle(-KSway));
    Need<Node>("NodePointer")->SetLocalAngles(Angle(0));
}

void PrizeWheel::Sway() {
    const auto disc = Need<Node>("NodeWheelInner");
    _sway.Stop();
    // Ten seconds to 0 and ten back to -65. The round ends where Rest has put the disc, so the
    // next one joins without a jump.
    _sway = Sequence(this)
                .Append(Tween::Turn(disc, Angle(0), KSwaySeconds).Ease(Easing::InOutQuad))
                .Append(Tween::Turn(disc, Angle(-KSway), KSwaySeconds).Ease(Easing::InOutQuad))
                .Repeat(0)
                .RealTime();
}

// The pointer stops anywhere, and the prize below it.
void PrizeWheel::TurnTo(int32_t place) {
    Stop();
    // The pointer's goal is a multiple of 45 degrees, so it always points at one of the eight
    // places. The disc's goal is worked out from it.
    const float pointer = KEighth * static_cast<float>(Random::Below(7));
    // Pointer and disc turn opposite ways and meet. For place 2, at 225, and a pointer at 90, the
    // disc goes to 90 - 2160 - 225 = -2295. The prize, 225 further round, is then at -2070, which
    // is 90 again after six full turns. The place must have passed HasPlace, as the table is read
    // unchecked here.
    _turn = Sequence(this)
                .Append(Tween::Turn(Need<Node>("NodePointer"), Angle(pointer + KSixTurns),
                                    KTurnSeconds))
                .Join(Tween::Turn(Need<Node>("NodeWheelInner"),
                                  Angle(pointer - KSixTurns - KAngles[place - 1]), KTurnSeconds))
                .RealTime();
}

void PrizeWheel::TurnWildly() {
    // Stop has to come before Sparkle, since it switches PsTen off.
    Stop();
    Sparkle(Need<Node>("PsTen"));
    _turn = Sequence(this)
                .Append(Tween::Turn(Need<Node>("NodePointer"), Angle(KSixTurns), KWildSeconds))
                .Join(Tween::Turn(Need<Node>("NodeWheelInner"), Angle(-KSixTurns), KWildSeconds))
                .Join(Tween::Shake(Need<Node>("NodeWheel"), KWildSeconds, Vec3(20, 20, 0)))
                .RealTime();
}

void PrizeWheel::Stop() {
    _sway.Stop();
    _turn.Stop();
    Need<Node>("PsTen")->SetActive(false);
}

// The prizes stay upright.
void PrizeWheel::OnLateUpdate() {
    // The turning disc would tilt its prizes, so they get the wheel's own rotation back after the
    // tweens have moved it.
    for (size_t i = 0; i < _prizes->ChildCount(); ++i)
        _prizes->Child(i)->SetRotation(Host().Rotation());
}

}  // namespace ui
