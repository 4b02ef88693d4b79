/*
 * Plays a fight back as bars that drain layer by layer and chests that open. At works out the
 * state from the seconds passed alone; OnUpdate adds up the time, draws what At gives and opens
 * the chests that have come due. Playing and holding are apart: the buttons may be free while the
 * last bar still drains. Skip goes straight to the end, and both ways lead through Release, which
 * posts over.
 */
#include "ui/battle/result/ResultDragon.h"

#include <algorithm>
#include <cmath>

#include "config/tables/CfgMgr.h"
#include "config/tables/hunting_boss.pb.h"
#include "engine/core/Clock.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Layout.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "proto/Records.pb.h"
#include "ui/battle/result/ResultAwards.h"
#include "ui/widgets/AwardGrid.h"

namespace ui {

using namespace engine;
using battle::FightResult;
using framework::Fill;
using framework::Number;

COMPONENT(ResultDragon) {}

namespace {

constexpr float KNext = 0.5f;   // seconds from layer to layer, and from chest to chest
constexpr float KDrains = 2;    // bars in a second
constexpr float KShake = 0.4f;  // seconds that a chest takes to open
constexpr float KWay = 0.2f;    // and its award to its place

// The layer the squad got to isn't beaten: level 4 makes 3 layers, level 0 or 1 none.
size_t Layers(const FightResult& result) {
    return static_cast<size_t>(std::max(result.dragonLevel - 1, 0));
}

}  // namespace

ResultDragon::Moment ResultDragon::At(const FightResult& result, float seconds) {
    const int32_t last = std::max(result.dragonLevel, 1);
    Moment moment;
    // A layer drains in half a second, and the first also stands full for the half second before.
    // With dragonLevel 3, second 1.25 gives level 2, drained for 0.25 seconds and so half full.
    moment.level = std::clamp(static_cast<int32_t>(seconds / KNext), 1, last);
    const float left = moment.level == last ? result.dragonHealth : 0;
    const float since = std::max(seconds - KNext * static_cast<float>(moment.level), 0.0f);
    moment.filled = std::max(1 - since * KDrains, left);
    // Chest n opens at 0.5 * n + 0.4 seconds, the first at 0.9. Before 0.4 the floor is negative
    // and must become 0 ahead of the cast to size_t.
    const auto opened = std::floor((seconds - KShake) / KNext);
    moment.chests = std::min(static_cast<size_t>(std::max(opened, 0.0f)), result.awards.size());
    return moment;
}

void ResultDragon::OnCreate() {
    OnClick("SkipBtn", &ResultDragon::Skip);
}

bool ResultDragon::SetData(const FightResult& result) {
    _result = result;
    _seconds = 0;
    _opened = 0;
    _isPlaying = _isHolding = true;
    Fill(this)
        .Shown("SkipBtn", true)
        .Shown("NewRec", result.isNewRecord)
        .Text("Hurt", Number(result.damage))
        .Text("BoxCount/Text", "x" + std::to_string(Layers(result)));
    constexpr float KAboveCells = 420;
    Need<Widget>("")->SetHeight(KAboveCells + HeightOfCells(result.awards.size()));
    Need<AwardGrid>("HuntingGridLoot")->SetData(std::vector<Msg::LootObject>());
    ShowBar(At(_result, 0));
    return true;
}

void ResultDragon::OnUpdate() {
    if (!_isPlaying) return;
    _seconds += Clock::UnscaledDelta();
    const auto now = At(_result, _seconds);
    ShowBar(now);
    if (now.chests > _opened) OpenChests(now.chests);
    // One who has beaten no layer has no chest to wait for: he ends it himself.
    const auto chests = Layers(_result);
    // With 3 layers that is 1.5 + 0.4 + 0.2 = 2.1 seconds, when the third award has reached its
    // place.
    const auto landed = KNext * static_cast<float>(chests) + KShake + KWay;
    if (chests > 0 && _opened >= chests && _seconds >= landed) Release();
    _isPlaying = now.filled > _result.dragonHealth || now.level < _result.dragonLevel ||
                 _opened < _result.awards.size() || (_isHolding && chests > 0);
}

void ResultDragon::ShowBar(const Moment& moment) {
    auto layer = config::CfgMgr::GetRecordById<Config::hunting_boss>(moment.level);
    if (!layer) return;
    const auto health = static_cast<int32_t>(moment.filled * static_cast<float>(layer->hp()));
    Fill(this)
        .Bar("SliderProgress", moment.filled)
        .Text("SliderProgress/Text", std::to_string(health) + "/" + std::to_string(layer->hp()));
}

// The next award leaves the chest for its place.
void ResultDragon::OpenChests(size_t count) {
    // One long frame can bring several chests due; all their awards appear, but only the newest
    // flies.
    _opened = count;
    auto grid = Need<AwardGrid>("HuntingGridLoot");
    grid->SetData(std::vector(_result.awards.begin(),
                              _result.awards.begin() + static_cast<std::ptrdiff_t>(count)));
    // The flight below ends at the cell's position, which is settled only once the new cells are
    // laid out.
    Layout::Rebuild(Host());
    auto chest = Need<Node>("BoxImgTF");
    if (auto cell = grid->Cell(static_cast<int>(count) - 1))
        Tween::MoveWorld(cell, cell->Host().Position(), KWay).From(chest->Position()).RealTime();
    Tween::ShakeRotation(chest, 0.2, Vec3(0, 0, 30)).RealTime();
}

void ResultDragon::Skip() {
    ShowBar({std::max(_result.dragonLevel, 1), _result.dragonHealth, 0});
    Need<AwardGrid>("HuntingGridLoot")->SetData(_result.awards);
    // Otherwise OnUpdate would go on drawing the earlier state over this one.
    _isPlaying = false;
    Release();
}

void ResultDragon::Release() {
    Fill(this).Shown("SkipBtn", false);
    if (std::exchange(_isHolding, false)) over.Post();
}

}  // namespace ui
