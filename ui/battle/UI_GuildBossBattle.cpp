/*
 * Shows the coins, guild coins, kills and chests of the running fight. Totals are read from the
 * fight on each drawing, and the form itself remembers what is still in the air or has landed.
 * Expect holds an amount back and returns a target with a callback, and each arrival releases a
 * share of it. Progress pieces are counted on their own; when enough have landed for a chest, its
 * animation plays and AddChest then raises the number.
 */
#include "ui/battle/UI_GuildBossBattle.h"

#include <algorithm>

#include "battle/director/CopyManager.h"
#include "config/LuaFunc.h"
#include "engine/audio/Audio.h"
#include "engine/draw/Particles.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "proto/Enums.pb.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::XConsts;

COMPONENT(UI_GuildBossBattle) {}

namespace {

battle::Fight::Counts Counts() {
    auto fight = battle::CopyManager::instance().fight();
    // Default counts stand in when there is no fight, so callers needn't check for one.
    return fight ? fight->counts : battle::Fight::Counts();
}

void Bounce(const Ref<Node>& node) {
    Tween::Scale(node, 1.2, 0.1).From(1).BackAndForth(2).RealTime();
}

int KillsPerChest() {
    return config::LuaFunc::instance().KGuildBossCheckKillNumReq;
}

}  // namespace

void UI_GuildBossBattle::OnOpen() {
    BaseUIForm::OnOpen();
    // The form can be opened for one fight after another, so nothing that was expected or had
    // landed earlier may remain when the counts are drawn.
    _coins = _guildCoins = {};
    _pieces = _chests = _shownChests = 0;
    ShowCounts();
    ShowWay();
    Fill(this).Shown("Way", KillsPerChest() > 0).Shown("ImgChestAni", false);
}

// ---- icons that arrive

Landing UI_GuildBossBattle::Expect(Msg::TObjectType kind, int64_t amount, int icons) {
    // Whatever isn't money is counted as guild coins.
    const bool isCoin = kind == Msg::EObject_Money;
    (isCoin ? _coins : _guildCoins).Expect(amount, icons);
    // Drawn at once, so the number holds back the new amount before the first icon lands. With a
    // total of 1000 and 250 expected from 25 icons it shows 750, and 760 after the first arrival.
    ShowCounts();
    if (isCoin) return {Need<Node>("ImgMoney"), {this, &UI_GuildBossBattle::AddCoin}};
    return {Need<Node>("ImgGuildGold"), {this, &UI_GuildBossBattle::AddGuildCoin}};
}

Landing UI_GuildBossBattle::ExpectProgress() {
    // AddMapProgress takes a remainder by PiecesPerChest, which must not be 0. Without a landing
    // no piece flies and that callback isn't reached.
    if (KillsPerChest() < 1) return {};
    return {Need<Node>("RTProgress"), {this, &UI_GuildBossBattle::AddMapProgress}};
}

void UI_GuildBossBattle::AddCoin() {
    _coins.Arrive();
    ShowCounts();
    Audio::PlayUnlessPlaying(XConsts::KSoundEffect_GoldFly);
    Bounce(Need<Node>("ImgMoney"));
}

void UI_GuildBossBattle::AddGuildCoin() {
    _guildCoins.Arrive();
    ShowCounts();
    Bounce(Need<Node>("ImgGuildGold"));
}

void UI_GuildBossBattle::ShowCounts() {
    const auto counts = Counts();
    Fill(this)
        .Text("TextMoney", std::to_string(_coins.Shown(counts.money)))
        .Text("TextGuildGold", std::to_string(_guildCoins.Shown(counts.guildGold)))
        .Text("TextChest", std::to_string(_shownChests));
}

// ---- the way to the next chest

int UI_GuildBossBattle::PiecesPerChest() const {
    return KillsPerChest() * mapProgressPieceCount;
}

void UI_GuildBossBattle::AddMapProgress() {
    // Runs from 1 to PiecesPerChest and then starts at 1 again. With 10 kills for a chest that is
    // 30 pieces, and the bar stays full at 30 until the next piece lands.
    _pieces = _pieces % PiecesPerChest() + 1;
    Audio::PlayUnlessPlaying(XConsts::KSoundEffect_ExpFly);
    Tween::Alpha(Need<Image>("Flash"), 0.8, 0.1).From(0).BackAndForth(2).RealTime();
    ShowWay();
    if (_pieces == PiecesPerChest()) PlayChestAnimation();
}

void UI_GuildBossBattle::ShowWay() {
    const int step = KillsPerChest();
    if (step < 1) return;
    const int kills = Counts().kills;
    // The bar follows the pieces that have landed, but the text below follows the fight's kills,
    // so the text can be ahead.
    Tween::Value(Need<Slider>("SliderProgress"), &Slider::Value, &Slider::SetValue,
                 static_cast<float>(_pieces) / static_cast<float>(PiecesPerChest()), 0.4)
        .RealTime();
    // The goal is the next multiple above the kills: with 10 for a chest, 7 kills read 7/10 and 10
    // kills read 10/20.
    Fill(this).Text("TextProgress",
                    std::to_string(kills) + "/" + std::to_string(step * (kills / step + 1)));
}

void UI_GuildBossBattle::PlayChestAnimation() {
    auto chest = Need<Node>("ImgChestAni");
    // The last run left the chest small and at its destination, so place and size are set back
    // before it shows.
    chest->SetPosition(Need<Node>("ImgChestProgress")->Position());
    chest->SetLocalScale(1);
    chest->SetActive(true);
    Need<Particles>("Sparks")->Play();
    constexpr double KShaken = 0.8;
    // The chest grows for 0.5 seconds and shakes until 0.8, then flies and shrinks until 1.8. Only
    // then is it counted.
    Sequence(this)
        .Append(Tween::Scale(chest, 1.5, 0.5))
        .Insert(0, Tween::ShakeRotation(chest, KShaken, Vec3(0, 0, 30)))
        .Insert(KShaken, Tween::MoveWorld(chest, Need<Node>("ImgChest")->Position(), 1))
        .Insert(KShaken, Tween::Scale(chest, 0.2, 1))
        .Call([this] { AddChest(); })
        .RealTime();
}

void UI_GuildBossBattle::AddChest() {
    Fill(this).Shown("ImgChestAni", false);
    // The fight may have earned more chests than have been played. If the first one lands when 3
    // are earned, 3 is shown; the landed count is the lower bound.
    _shownChests = std::max(++_chests, Counts().chests);
    ShowCounts();
    Bounce(Need<Node>("ImgChest"));
}

void UI_GuildBossBattle::SetFinalData() {
    // Forgetting what is in the air makes the full totals appear. Icons that land later change
    // nothing, because Arrive ignores them when none are expected.
    _coins = _guildCoins = {};
    _shownChests = Counts().chests;
    ShowCounts();
}

}  // namespace ui
