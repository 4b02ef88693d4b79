/*
 * Drives one unit's portrait card in a fight. SetData binds the card to a hero, ShowUnit draws
 * what stays the same, and OnUpdate polls the hero for health, energy, buffs and death. A card
 * rises when its hero is ready to cast and sinks when he no longer is. A tap is queued with the
 * battle's steps, and a burst is shown if the skill is really cast.
 */
#include "ui/hub/fight/ItemBattlePortraitNew.h"

#include "battle/FightManager.h"
#include "config/GameConfigManager.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "proto/Enums.pb.h"
#include "ui/widgets/ItemStarH.h"

namespace ui {

using namespace engine;
using battle::Hero;
using framework::Fill;
using framework::XConsts;

COMPONENT(ItemBattlePortraitNew) {}

namespace {

constexpr Vec2 KLow{0, -20}, KHigh{0, 4};  // where the card stands
constexpr double KSeconds = 0.3;
constexpr framework::PictureTable KFrames{{"战斗_头像灰上框", "战斗_头像绿上框", "战斗_头像蓝上框",
                                           "战斗_头像紫上框", "战斗_头像橙上框", "战斗_头像红上框",
                                           "战斗_头像金上框"}};

// By the star, as far as the build's channel tells stars apart.
std::string FrameOf(const Hero& hero) {
    // Where stars are shown, roles and orange heroes get the frame for their star. Otherwise a
    // role has one fixed frame, and the rest use their star as index up to 2; above that, orange
    // quality takes 4 and any other 3. A hero of star 5 without orange quality thus gets
    // KFrames[3].
    const bool showsStars = config::GameConfigManager::instance().IsChannelTarn();
    const int32_t star = hero.baseData->Star();
    int32_t frame = star;
    if (showsStars && (hero.IsRole() || hero.baseData->IsOrangeQuality()))
        frame = XConsts::GetHeroBgByStar(star);
    else if (hero.IsRole())
        return "战斗_骑士上框";
    else if (star > 2)
        frame = hero.baseData->IsOrangeQuality() ? 4 : 3;
    return std::string(KFrames[frame]);
}

struct State {
    const char* node;
    Msg::TBuffStatus status;
};
constexpr State KStates[] = {
    {"ObjIce", Msg::EBuffStatus_Frozen},
    {"ObjStone", Msg::EBuffStatus_Stone},
    {"ObjDizzy", Msg::EBuffStatus_Dizzy},
    {"ObjSilence", Msg::EBuffStatus_Silence},
};

}  // namespace

void ItemBattlePortraitNew::OnCreate() {
    OnClick("", &ItemBattlePortraitNew::Cast);
    Draw(&ItemBattlePortraitNew::ShowUnit);
}

// All cards are told again with each message.
void ItemBattlePortraitNew::SetData(Hero& hero) {
    // For the same hero a raised card and its movement are left as they are. For another one
    // everything starts low, and the old tween is stopped first so that it can't move the card
    // again.
    if (_hero != &hero) {
        _hero = &hero;
        _move.Stop();
        _isRaised = false;
        Need<Widget>("Card")->SetOffset(KLow);
        Fill(this).Shown("Halo", false).Shown("Burst", false);
    }
    // Outside the check, since the same hero may have fallen or risen since the last message.
    SetFallen(!hero.life.IsStanding());
    Redraw();
}

void ItemBattlePortraitNew::ShowUnit() {
    if (!_hero) return;
    const auto& data = *_hero->baseData;
    Fill(this)
        .Picture("Ground", XConsts::KAtlasCommon, XConsts::KVCampBgSpriteName[data.Camp()])
        .Picture("HeroPos", XConsts::KAtlasHeroIcon, data.ImageIcon())
        .Picture("HeroFrame", XConsts::KAtlasCommon, FrameOf(*_hero))
        .Picture("HeroCamp", XConsts::KAtlasCommon, XConsts::KCampSpriteName[data.Camp()])
        .Shown("HeroCamp", !_hero->IsRole());
    Need<ItemStarH>("Stars")->SetStar(data.Star(), true);
}

// ---- what goes on

void ItemBattlePortraitNew::OnUpdate() {
    if (!_hero) return;
    ShowBars();
    const bool isFallen = !_hero->life.IsStanding();
    if (isFallen != _isFallen) SetFallen(isFallen);
    const bool isReady = !isFallen && _hero->energy.IsFull();
    // The flag changes as soon as a movement starts, so each change of readiness starts one tween,
    // not one per frame.
    if (_isRaised && !isReady) Sink();
    // Contact with the foe is needed to rise, but not to stay up.
    if (!_isRaised && isReady && _hero->targets.hasMadeContact) Rise();
    for (auto& [node, status] : KStates)
        Fill(this).Shown(node, !isFallen && _hero->buffs.getBuffStatus(status));
}

void ItemBattlePortraitNew::ShowBars() {
    const auto& energy = _hero->energy;
    Fill(this)
        .Bar("SliderHP", _hero->health.CurrentHpPct())
        .Bar("SliderPower", energy.CurPower(), energy.fullEnergy());
}

void ItemBattlePortraitNew::Rise() {
    _isRaised = true;
    _move.Stop();
    // The halo waits until the card has arrived at the top; in Sink it likewise stays until the
    // card is down.
    _move = Tween::Offset(Need<Widget>("Card"), KHigh, KSeconds).RealTime().OnEnd(this, [this] {
        Fill(this).Shown("Halo", true);
    });
}

void ItemBattlePortraitNew::Sink() {
    _isRaised = false;
    _move.Stop();
    _move = Tween::Offset(Need<Widget>("Card"), KLow, KSeconds).RealTime().OnEnd(this, [this] {
        Fill(this).Shown("Halo", false);
    });
}

void ItemBattlePortraitNew::SetFallen(bool isFallen) {
    // Remembered so that OnUpdate comes here again just when the state changes.
    _isFallen = isFallen;
    Need<Button>("")->SetGrey(isFallen);
    Fill(this).Shown("Shield", isFallen);
}

// ---- the tap

// The battle's next step decides whether it can.
void ItemBattlePortraitNew::Cast() {
    // The card or its hero may be gone, or the fight over, by the time the step ends, so all of it
    // is checked there and not at the tap.
    battle::FightManager::instance().steps.AtEnd([card = Ref(this)] {
        if (!card || !card->_hero || !card->_hero->fight.IsFighting()) return;
        if (card->_hero->casting.CastSkill()) card->Burst();
    });
}

void ItemBattlePortraitNew::Burst() {
    // Hidden and shown again, so that a burst still on screen starts over.
    Fill(this).Shown("Burst", false).Shown("Burst", true);
    AfterReal(2, [this] { Fill(this).Shown("Burst", false); });
}

}  // namespace ui
