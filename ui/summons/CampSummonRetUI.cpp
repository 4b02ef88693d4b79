/*
 * Plays the reveal of summoned awards as one timed sequence and then lets the player close it.
 * SetData builds the items at scale zero and starts the sequence, which shakes the gem, releases
 * the sparks, pops up the items one by one and ends in ShowContinue. Skipping, or coming back
 * after being disabled midway, goes to ShowAll, which ends in the same place. _isShown tells
 * whether that end is reached, and closing waits for it.
 */
#include "ui/summons/CampSummonRetUI.h"

#include "engine/audio/Audio.h"
#include "engine/core/Assets.h"
#include "engine/draw/Particles.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;
using namespace framework;

COMPONENT(CampSummonRetUI) {}

namespace {

// Seconds: when the gem gives way to the awards, and the gap between two of them.
constexpr double KOpens = 3, KNextAward = 0.3;

Color ColorOf(int32_t camp, float alpha) {
    constexpr std::string_view KColors[] = {"#FFE8A0", "#79CBEE", "#FF9C7A",
                                            "#B2D96F", "#FFE8A0", "#AE8CE2"};
    // A camp outside 0 to 5 gets the first colour instead of reading past the array.
    auto color = ParseValue<Color>(KColors[camp >= 0 && camp < 6 ? camp : 0]);
    color.a = alpha;
    return color;
}

}  // namespace

void CampSummonRetUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnSkip", &CampSummonRetUI::ShowAll);
    OnClick("ObjButton", &CampSummonRetUI::OnCloseAsked);
}

void CampSummonRetUI::SetData(int32_t camp, const std::vector<Msg::LootObject>& awards) {
    for (auto effects : {"EffectsShaking", "EffectsLooting"})
        Need<Node>(effects)->Below<Particles>()->colors = {Color(), ColorOf(camp, 1),
                                                           ColorOf(camp, 0)};
    // The form can be reused while open, so the items of the last summon go first.
    _awards.clear();
    Need<Node>("GridAward")->DestroyChildren();
    for (auto& award : awards) {
        auto item = Assets::Create("UIForm/ItemCommonObject", Need<Node>("GridAward"))
                        ->Need<ItemCommonObject>("");
        item->SetData(award, true);
        item->SetTellsMore(true);
        item->Host().SetLocalScale(Vec3(0));
        _awards.push_back(item);
    }
    Fill(this).Shown("ObjButton", false).Shown("BtnSkip", true).Shown("ImgMiracleGem", true);
    StartAnimation();
}

void CampSummonRetUI::StartAnimation() {
    _isShown = false;
    auto gem = Need<Node>("ImgMiracleGem");
    auto bright = Need<Image>("ImgMiracleGem/Bright");
    gem->SetLocalScale(Vec3(0));
    bright->SetAlpha(0);
    Audio::Play("阵营召唤");
    _animation.Stop();
    _animation = Sequence(this).RealTime();
    _animation.Insert(0, Tween::Scale(gem, 1.1, 0.4))
        .Insert(0.4, Tween::Scale(gem, 1, 0.1))
        .Call(0.2, [this] { Sparkle(Need<Node>("EffectsShaking")); })
        .Insert(0.5, Tween::Shake(gem, KOpens - 0.5, 10, 10, 90))
        .Insert(0.5, Tween::Alpha(bright, 1, KOpens - 0.5))
        .Call(KOpens, [this] { Release(); });
    // With 3 awards the pops start at 3, 3.3 and 3.6 seconds, and ShowContinue comes at 3.9; with
    // none, it comes at 3.
    double at = KOpens;
    for (auto& award : _awards) {
        AddPop(_animation, at, &award->Host());
        at += KNextAward;
    }
    _animation.Call(at, [this] { ShowContinue(); });
}

void CampSummonRetUI::Release() {
    Fill(this).Shown("ImgMiracleGem", false).Shown("EffectsShaking", false);
    Sparkle(Need<Node>("EffectsLooting"));
    Audio::Play(XConsts::KSoundEffect_TabChange);
}

void CampSummonRetUI::ShowAll() {
    // Stopped first, so that the sequence doesn't go on scaling the items or start the sparks
    // after this.
    _animation.Stop();
    Fill(this)
        .Shown("ImgMiracleGem", false)
        .Shown("EffectsShaking", false)
        .Shown("EffectsLooting", false);
    for (auto& award : _awards) Tween::Scale(&award->Host(), 1, 0.1).RealTime();
    ShowContinue();
}

void CampSummonRetUI::ShowContinue() {
    _isShown = true;
    Fill(this).Shown("BtnSkip", false).Shown("ObjButton", true);
}

// Whatever had covered it, all of it is there now.
void CampSummonRetUI::OnEnable() {
    // OnDisable has stopped the sequence, so it can't finish by itself. The flag starts as true,
    // which makes enabling before the first SetData do nothing.
    if (!_isShown) ShowAll();
}

void CampSummonRetUI::OnCloseAsked() {
    if (!_isShown) return;
    double delay = 0;
    for (auto& award : _awards) {
        const bool isHero = award->Obj().objtype() == Msg::EObject_Hero;
        LeaveForHub(&award->Host(), isHero ? "btnRoles" : "btnPackage", delay);
        delay += KNextFlight;
    }
    _awards.clear();
    CloseUIForm();
}

}  // namespace ui
