/*
 * Draws the health above a fight, as layers of one foe's bar or as a bar for each side, depending
 * on the mode's controls. OnUpdate eases the shown shares towards the fight's real ones and then
 * draws one of the two forms. It also watches which foe is the greatest, and redraws name and head
 * when that changes. OnEnable sets everything back to full for the next fight.
 */
#include "ui/hub/fight/FightHealth.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "battle/director/CopyManager.h"
#include "config/Format.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guild_monster.pb.h"
#include "config/tables/monsters.pb.h"
#include "engine/core/Clock.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "ui/hub/fight/FightControls.h"

namespace ui {

using namespace engine;
using battle::CopyManager;
using battle::Hero;
using config::CfgMgr;
using framework::Fill;
using framework::XConsts;

COMPONENT(FightHealth) {}

namespace {

constexpr float KEasing = 10;    // a second
constexpr int32_t KWaves = 100;  // ids of a guild's monsters: its level, then the wave

// Covers a part of the gap in each frame: 0.02 seconds close 20 percent of it. From 0.1 seconds on
// the part is capped at 1, so a slow frame lands on the target and not beyond it.
float Ease(float shown, float health) {
    return std::lerp(shown, health, std::min(KEasing * Clock::Delta(), 1.f));
}

// The greatest one who stands; of several the first.
Hero* GreatFoe() {
    const auto foes = battle::FightManager::instance().right.GetValidTargets();
    auto foe = std::ranges::max_element(
        foes, {}, [](const Hero* one) { return static_cast<int32_t>(one->BodySize); });
    return foe == foes.end() ? nullptr : *foe;
}

std::string NameOf(const Hero& monster) {
    const int32_t id = monster.baseData->StaticID();
    // A guild monster's name takes its wave and level: id 1207 gives wave 7. The type is checked
    // as well as the record, so another monster with the same id still gets its name from the
    // monsters table.
    if (auto record = CfgMgr::GetRecordById<Config::guild_monster>(id);
        record && monster.HeroType == battle::THeroType::GuildMonster)
        return framework::GetString(record->name(), id % KWaves, record->show_level());
    auto record = CfgMgr::GetRecordById<Config::monsters>(id);
    return record ? framework::GetString(record->name()) : "";
}

}  // namespace

void FightHealth::OnCreate() {
    Draw(&FightHealth::ShowFoe);
}

void FightHealth::OnEnable() {
    _own = _foes = 1;
    // ShowLayers counts at least 1 layer, so 0 makes the first update set pictures and text.
    _layers = 0;
    Redraw();
}

void FightHealth::ShowFoe() {
    const auto foe = GreatFoe();
    if (!foe) return;
    Fill(this)
        .Text("Foe/Name", NameOf(*foe))
        .Picture("Foe/Head", XConsts::KAtlasHeroIcon, foe->baseData->ImageIcon());
}

void FightHealth::OnUpdate() {
    const auto fight = CopyManager::instance().fight();
    if (!fight) return;
    const auto& controls = ControlsOf(*fight);
    // When no foe stands, the exchange is not reached: the last one stays remembered, and his name
    // and head stay on screen.
    if (const auto foe = GreatFoe(); foe && foe != std::exchange(_foe, foe).Get()) Redraw();
    _own = Ease(_own, fight->OwnHealthShare());
    _foes = Ease(_foes, fight->FoesHealthShare());
    if (controls.health == FightControls::Health::OfFoe) return ShowLayers(controls.layers);
    Fill(this).Bar("BothSides/Own", _own).Bar("BothSides/Foes", _foes);
}

// The last layer is red; those above take turns.
void FightHealth::ShowLayers(int layers) {
    // With 3 layers and half the health left this is 1.5: two layers are left, the bar is half
    // full and the text says x2.
    const float health = _foes * static_cast<float>(layers);
    // The floor of 1 matters at zero health: with 0 layers the line below would give 0 - (0 - 1) =
    // 1, a full bar.
    const int left = std::max(static_cast<int>(std::ceil(health)), 1);
    Fill(this).Bar("Foe/Bar", health - static_cast<float>(left - 1));
    if (left == std::exchange(_layers, left)) return;
    constexpr const char* KLooks[] = {"Kit/bar-violet", "Kit/bar-ember"};
    // The layer's parity picks its look, and Next gets the other one, which shows through from
    // beneath. Layer 2 is violet over ember, layer 1 is ember with nothing under it.
    Need<Image>("Foe/Bar/Room/Fill")->SetSprite(KLooks[left % 2]);
    Need<Image>("Foe/Bar/Room/Next")->SetSprite(KLooks[(left + 1) % 2]);
    Fill(this)
        .Shown("Foe/Bar/Room/Next", left > 1)
        .Text("Foe/Bar/Text", left > 1 ? config::Format("x{0}", left) : "");
}

}  // namespace ui
