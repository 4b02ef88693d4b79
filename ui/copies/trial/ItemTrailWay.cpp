/*
 * Draws one stage on a winding path and plays its opening. SetData compares the stage's id with
 * TrailCurStage to choose a State, places the parts, and lets Show turn the State into pictures
 * and switches. Unlock runs a sequence over the same Show, so it needs a stage from SetData first.
 */
#include "ui/copies/trial/ItemTrailWay.h"

#include <cmath>

#include "config/tables/CfgMgr.h"
#include "config/tables/trail.pb.h"
#include "engine/draw/Particles.h"
#include "engine/ui/Control.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/Trail.h"
#include "proto/Enums.pb.h"
#include "ui/copies/trial/TrailStage.h"

namespace ui {

using namespace engine;
using framework::Fill;

COMPONENT(ItemTrailWay) {}

namespace {

// By Msg::TTrailStageType; the protocol has names of the third and fourth the wrong way round.
constexpr const char* KIcons[] = {
    "无",          "英雄试炼骷髅（未通", "英雄试炼关卡（boss", "英雄试炼_buff", "英雄试炼_英雄招募",
    "英雄试炼宝箱"};
// Show indexes KIcons by the stage's type without a check, so a new type must bring its icon.
static_assert(std::size(KIcons) == Msg::TTrailStageType_ARRAYSIZE);

constexpr const char* KProps[] = {"moon-column-1", "moon-toadstool", "moon-crystals",
                                  "moon-column-3", "moon-blades",    "moon-column-5"};

// The path winds from side to side.
float PlaceOf(int32_t stage) {
    // The offset stays within 250 to either side and repeats about every seven stages: stage 1
    // lies near 196, stage 2 near 243, stage 4 near -111.
    return 250 * std::sin(static_cast<float>(stage) * 0.9f);
}

}  // namespace

void ItemTrailWay::SetData(const Stage& stage) {
    const int32_t current = player::PlayerData::instance().trail->TrailCurStage();
    // A redraw of the stage that is just opening must not cut its animation short. Any other call
    // stops the sequence, whose callbacks would otherwise draw Current over the new state.
    if (_unlocking.IsRunning() && stage == _stage && stage->id() == current) return;
    _unlocking.Stop();
    _stage = stage;
    ShowWayOn();
    Show(current == 0 || stage->id() < current ? State::Passed
         : stage->id() == current              ? State::Current
                                               : State::Locked);
}

void ItemTrailWay::ShowWayOn() {
    const float here = PlaceOf(_stage->id()), next = PlaceOf(_stage->id() + 1);
    const float height = Widget::Of(Host())->Height();
    Need<Node>("Place")->SetLocalPosition({here, 0, 0});
    for (int step = 1; step <= 2; ++step) {
        // The steps lie at 0.40 and 0.59 of the way to the next stage, which is taken to be one
        // row height further on.
        const float way = 0.21f + 0.19f * static_cast<float>(step);
        Need<Node>("Step" + std::to_string(step))
            ->SetLocalPosition({here + (next - here) * way, height * way, 0});
    }
    Need<Node>("Prop")->SetLocalPosition({here > 0 ? -400.f : 400.f, 30, 0});
    Fill(this)
        .Shown("Steps", bool(config::CfgMgr::GetRecordById<Config::trail>(_stage->id() + 1)))
        .Picture("Prop", "Places", KProps[static_cast<size_t>(_stage->id()) % std::size(KProps)]);
}

void ItemTrailWay::Show(State state) {
    const bool isLocked = state == State::Locked, isCurrent = state == State::Current,
               isFight = IsTrailFight(*_stage),
               isBoss = _stage->type() == Msg::ETrailStageType_Boss;
    // Indexed by State, so the order must match the enum: Passed, Current, Locked.
    constexpr const char* KSlabs[] = {"slab-leaf", "slab-brass", "slab-wood"};
    Fill(this)
        .Picture("CustomClickBtn", "Hub", KSlabs[static_cast<int>(state)])
        .Picture("Icon", framework::XConsts::KAtlasCommon, KIcons[_stage->type()])
        .Shown("Icon", !isLocked)
        .Shown("Crown", !isLocked && isBoss)
        .Shown("Num", !isLocked && isFight)
        .Text("Num/Text", std::to_string(_stage->param()))
        .Shown("Unlock", isLocked && isFight)
        .Shown("Mark", isLocked && !isFight)
        .Shown("Lights", isCurrent)
        .Shown("Battle", isCurrent && _stage->type() != Msg::ETrailStageType_Award);
    Need<Image>("Icon")->SetGrey(!isCurrent);
    Need<Image>("Crown")->SetGrey(!isCurrent);
    // Unlock may have been stopped while Battle was shrunk, so each draw restores its full size.
    Need<Node>("Battle")->SetLocalScale(1);
    Need<Control>("CustomClickBtn")->SetInteractable(isCurrent);
}

// In real time, as the campaign behind it speeds up and stops.
void ItemTrailWay::Unlock() {
    Show(State::Locked);
    _unlocking = Sequence(this);
    _unlocking.RealTime()
        .Call(0.5,
              [this] {
                  Need<Particles>("PSRefresh")->Play();
                  Show(State::Current);
                  // Show has just enabled the button and set Battle to full size, so these two
                  // lines must follow it. The button stays off until the last call of the
                  // sequence.
                  Need<Control>("CustomClickBtn")->SetInteractable(false);
                  Need<Node>("Battle")->SetLocalScale(0);
              })
        .Insert(1, Tween::Scale(Need<Node>("Battle"), 1, 0.5))
        .Call(1, [this] { Need<Control>("CustomClickBtn")->SetInteractable(true); });
}

}  // namespace ui
