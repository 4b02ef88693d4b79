/*
 * Stages a summoned hero's arrival on the nodes of _form: door, particles, light and figure.
 * Gather opens the door at once for an ordinary hero but only shakes its wings for a legend, whose
 * door Burst opens. Show presents the hero, and Clear and Leave hide him and see to the door.
 */
#include "ui/summons/Entrance.h"

#include "engine/audio/Audio.h"
#include "engine/puppet/Puppet.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/units/HeroData.h"
#include "ui/summons/TavernDoor.h"
#include "ui/widgets/HeroShowcase.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::XConsts;

namespace {

// Out of the light: small and dark at first.
void WalkIn(Node& figure) {
    constexpr double KSeconds = 0.3;
    constexpr float KDark = 0.25f, KFar = 0.6f;
    auto puppet = figure.Get<Puppet>();
    // The figure grows from 0.6 of its present scale back to that scale, while its tint rises from
    // a quarter to full light. Both take 0.3 seconds.
    Tween::Scale(figure, TweenValue(figure.LocalScale()), KSeconds)
        .From(TweenValue(figure.LocalScale() * KFar))
        .RealTime();
    Tween::Number(&*puppet, KDark, 1, KSeconds, [puppet](float light) {
        puppet->SetTint({light, light, light, 1});
    }).RealTime();
}

}  // namespace

bool Entrance::IsLegend(const player::HeroRef& hero) {
    constexpr int32_t KStars = 5;
    // Here a legend is a matter of stars alone, from 5 on.
    return hero->Star() >= KStars;
}

void Entrance::Clear() {
    HideHero();
    _form.Need<TavernDoor>("Door")->SetOpen(false);
    for (auto particles : {"PSSummon", "PSSummonAdv1", "PSSummonAdv"})
        _form.Need<Node>(particles)->SetActive(false);
}

void Entrance::Gather(const player::HeroRef& hero) {
    if (IsLegend(hero)) {
        Sparkle(_form.Need<Node>("PSSummonAdv1"));
        Tween::Shake(_form.Need<Node>("Door/Wings"), KTurn, 5).RealTime();
        Audio::Play("召唤5星");
    } else {
        _form.Need<TavernDoor>("Door")->Open();
        Sparkle(_form.Need<Node>("PSSummon"));
        PlaySound();
    }
}

void Entrance::Burst() {
    _form.Need<TavernDoor>("Door")->Open();
    // The particles that Gather started for a legend stop as the burst begins.
    StopGathering();
    Sparkle(_form.Need<Node>("PSSummonAdv"));
    PlaySound();
    Tween::Shake(_form.Need<Node>("ObjectBg"), 1, 50, 10, 90).RealTime();
}

void Entrance::Show(const player::HeroRef& hero) {
    _form.Need<TavernDoor>("Door")->SetOpen(true);
    // The light starts at 4 stars, one below a legend, so a hero with 4 has the light but the
    // ordinary sound.
    Fill(&_form)
        .Shown("ObjHeroInfo", true)
        .Shown("ObjectBgLight", true)
        .Shown("ImgLight", hero->Star() >= 4);
    auto showcase = _form.Need<HeroShowcase>("ObjHeroInfo");
    showcase->SetData(hero);
    _sound = IsLegend(hero) ? XConsts::KSoundEffect_BattleWin : "普通召唤";
    // The showcase may have no figure, and then nobody walks in.
    if (showcase->Figure()) WalkIn(showcase->Figure()->Host());
}

void Entrance::HideHero() {
    Fill(&_form).Shown("ObjHeroInfo", false).Shown("ObjectBgLight", false).Shown("ImgLight", false);
}

void Entrance::PlaySound() {
    // Plays what Show stored last; an empty name stays silent.
    if (!_sound.empty()) Audio::Play(_sound);
}

void Entrance::PlaySkill() {
    if (auto figure = _form.Need<HeroShowcase>("ObjHeroInfo")->Figure()) figure->Play("Skill");
}

void Entrance::Leave() {
    HideHero();
    _form.Need<TavernDoor>("Door")->Shut();
}

void Entrance::StopGathering() {
    _form.Need<Node>("PSSummonAdv1")->SetActive(false);
}

}  // namespace ui
