/*
 * Shows one step of the guide at a time on top of the mask: a speech, or a hand at a target. Each
 * way of opening goes through Open, which clears what the last step left and calls Show, at once
 * or after the delay; from then on OnLateUpdate keeps hand and rim at the target. While the delay
 * runs, the target waits in _next and the mask has none. The callback and the ends of a drag must
 * be set after Open, which empties them.
 */
#include "ui/guide/GuideUI.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/guide_text.pb.h"
#include "engine/core/Clock.h"
#include "engine/puppet/Puppet.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Fade.h"
#include "engine/ui/HitTest.h"
#include "engine/ui/InputField.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "ui/city/TownUI.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;
using framework::GetString;

COMPONENT(GuideUI) {}

namespace {

constexpr double KDelay = 0.4, KSlide = 0.3;
constexpr float KFromBeside = 400;  // so far outside a speaker begins
constexpr float KRim = 16;
constexpr Color KNight(0.106f, 0.149f, 0.278f, 0.62f), KClear(0, 0, 0, 0);

}  // namespace

Ref<GuideUI> GuideUI::Get() {
    const auto& node = framework::UIManager::instance().ui_guide;
    return node ? node->Get<GuideUI>() : nullptr;
}

// ---- opening

void GuideUI::OpenGuideOnlyText(const Record& record, Callback<> onGuideClick, bool isDelay,
                                bool isBlack) {
    Open(record, nullptr, isDelay, isBlack);
    OnNextGuide = std::move(onGuideClick);
}

void GuideUI::OpenGuideOnlyArrow(const Ref<Node>& target, bool isDelay, bool isBlack) {
    Open(nullptr, target, isDelay, isBlack);
}

void GuideUI::OpenGuideDrag(const Ref<Node>& target, const Ref<Node>& from, const Ref<Node>& to) {
    // No delay and no dark sheet, so that both ends of the way can be seen.
    Open(nullptr, target, false, false);
    _from = from;
    _to = to;
    _dragSince = Clock::RealTime();
}

// Until the delay is over, all taps are caught and none counts.
void GuideUI::Open(const Record& record, const Ref<Node>& target, bool isDelay, bool isBlack) {
    // A delay still running from the step before would otherwise call Show in the middle of this
    // one.
    _wait.Stop();
    OnNextGuide = {};
    _recordGuide = record;
    _next = target;
    _from = _to = nullptr;
    // _isWaiting falls when the delay is over; _isDelay stays, since ShowSpeech asks it whether
    // the speaker slides in.
    _isDelay = _isWaiting = isDelay;
    Host().SetActive(true);
    if (!isDelay) return Show(isBlack);
    SetAlpha(0);
    // A mask without a target has no hole, so it catches every tap even while nothing can be seen
    // of it.
    SetTarget(nullptr);
    framework::Fill(this)
        .Shown("NodeGuideText", false)
        .Shown("NodeArrow", false)
        .Shown("Rim", false);
    _wait = AfterReal(KDelay, [this, isBlack] { Show(isBlack); });
}

void GuideUI::Show(bool isBlack) {
    _isWaiting = false;
    SetColor(isBlack ? KNight : KClear);
    SetTarget(_next);
    framework::Fill(this).Shown("NodeGuideText", bool(_recordGuide)).Shown("NodeArrow", false);
    if (_recordGuide) ShowSpeech();
    // Puts the hand in place at once, not where the last target was.
    OnLateUpdate();
}

// The player speaks from the left, under his own name once he has chosen one.
void GuideUI::ShowSpeech() {
    const auto& info = *player::PlayerData::instance().PlayerInfo;
    const bool isLeft = _recordGuide->side() == 0;
    const std::string side = isLeft ? "NodeLeft" : "NodeRight";
    const bool hasOwnName = isLeft && info.ischangename();
    framework::Fill(this)
        .Shown("NodeLeft", isLeft)
        .Shown("NodeRight", !isLeft)
        .Text(side + "/TextGuideName", hasOwnName ? player::PlayerData::instance().Name()
                                                  : std::string(GetString(_recordGuide->name())))
        .Text(side + "/TextGuideText", GetString(_recordGuide->text()));
    auto speaker = Need<Node>(side + "/Stand/ImgMan");
    const auto figure = UIModelManager::ShowHero(_recordGuide->image(), speaker);
    if (figure && !isLeft) figure->Need<Puppet>("")->SetFacing(Puppet::Facing::Left);
    // A further speech opens without delay, so the speaker stays where he is and doesn't slide in
    // again.
    if (!_isDelay) return;
    auto place = Need<Node>(side + "/Stand");
    // He starts 400 outside, on his own side, and reaches 0 in 0.3 seconds of real time, even if
    // the fight stands still.
    place->SetLocalPosition({isLeft ? -KFromBeside : KFromBeside, 0, 0});
    Tween::MoveX(place, 0, KSlide).RealTime();
}

// ---- taps

void GuideUI::OnClick(const Touch&) {
    // With a target, a tap that arrives here went beside it and doesn't count.
    if (_isWaiting || Target()) return;
    const int32_t next = _recordGuide ? _recordGuide->next_id() : 0;
    if (!next) return DoNextGuide();
    // Taken out first, because opening the next speech empties OnNextGuide. So the callback
    // travels along the chain: of two speeches, the first tap opens the second and only the second
    // tap calls it.
    auto last = std::move(OnNextGuide);
    OpenGuideOnlyText(config::CfgMgr::GetRecordById<Config::guide_text>(next), std::move(last),
                      false, true);
}

void GuideUI::DoNextGuide() {
    // Copied and closed before the call: the callback may open the next step, which a later close
    // would shut again.
    const auto next = OnNextGuide;
    CloseGuide();
    next();
}

// A town hears the taps on its signs itself.
bool GuideUI::IsReachable(const Node& target) {
    const auto widget = Widget::Of(target);
    if (!widget || !target.IsShown()) return false;
    // The overlay lies above all forms and would be hit itself. It must take hits again before
    // anything returns.
    SetTakesHits(false);
    const auto hit = HitTest::At(widget->ScreenArea().Center());
    SetTakesHits(true);
    return hit && (hit->IsBelow(target) || (hit->Get<TownUI>() && target.IsBelow(*hit)));
}

// ---- what follows its target

// From below, so that what is written there can be read; from above where there is no room.
void GuideUI::PointAt(const Rect& target) {
    constexpr float KLow = 140, KHand = 120, KPart = 0.25f;
    // The limits are in canvas units but the target's area is on the screen, hence the scale.
    const float scale = Host().Above<Canvas>()->Scale();
    const bool isFromAbove = target.y < KHand * scale;
    // At scale 1, a target at 500 that is 200 high gets the hand a quarter up, at 550; one less
    // than 140 high gets it at its lower edge. Below 120 the hand is flipped and stands at the
    // top.
    const float inside = target.height < KLow * scale ? 0 : target.height * KPart;
    auto hand = Need<Node>("NodeArrow");
    hand->SetPosition({target.Center().x, isFromAbove ? target.Top() : target.y + inside, 0});
    hand->SetLocalScale({1, isFromAbove ? -1 : 1, 1});
}

void GuideUI::OnLateUpdate() {
    const bool hasTarget = Target() && !_isWaiting;
    framework::Fill(this).Shown("NodeArrow", hasTarget).Shown("Rim", hasTarget && Alpha() > 0);
    if (!hasTarget) return;
    auto hand = Need<Node>("NodeArrow");
    if (_from && _to) {
        constexpr double KWay = 1, KLoop = 1.2;
        // A round takes 1.2 seconds: the hand rests for 0.1, travels for 1 and fades during the
        // last 0.3. At 0.6 it is halfway and fully visible; at 1.05 it has gone 0.95 of the way at
        // half alpha.
        const double time = std::fmod(Clock::RealTime() - _dragSince, KLoop);
        const auto part = static_cast<float>(std::clamp((time - 0.1) / KWay, 0., 1.));
        hand->SetPosition(glm::mix(_from->Position(), _to->Position(), part));
        hand->SetLocalScale({1, 1, 1});
        hand->Need<Fade>("")->SetAlpha(static_cast<float>(std::min((KLoop - time) / 0.3, 1.)));
        return;
    }
    const Rect hole = Hole();
    const auto field = Target()->Below<InputField>(Search::ShownOnly);
    // An empty field is pointed at first; once something is written, the hand goes to the target
    // itself.
    const bool isToWrite = field && field->GetText().empty();
    PointAt(Widget::Of(isToWrite ? field->Host() : *Target())->ScreenArea());
    hand->Need<Fade>("")->SetAlpha(1);
    auto rim = Need<Widget>("Rim");
    // 16 on each side: a hole of 100 by 50 gets a rim of 132 by 82.
    rim->SetSize(hole.Size() + Vec2(2 * KRim));
    rim->Host().SetLocalPosition({hole.Center(), 0});
}

// CloseGuide only switches the node off, so this is where the delay is stopped and the nodes are
// let go.
void GuideUI::OnDisable() {
    GuideHighlightMask::OnDisable();
    _wait.Stop();
    _from = _to = nullptr;
    SetTarget(nullptr);
}

}  // namespace ui
