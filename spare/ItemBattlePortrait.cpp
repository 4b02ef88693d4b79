/*
 * Fills a fighter's card from a hero and his table record, and plays his strike as two chained
 * sequences. AttackState puts the strike picture in place of the normal card and starts the flare;
 * the flare's last step calls EndAttack, which brings the normal look back and starts the swing.
 * SetData has to come before AttackState, since SetIsCombat reads the hero it stores. It also
 * stops both sequences and turns the card straight, so a card can take another hero in the middle
 * of a motion.
 */
#include "spare/ItemBattlePortrait.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/draw/Material.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/units/HeroData.h"
#include "ui/widgets/ItemStarH.h"

namespace spare {

using namespace engine;
using framework::Fill;
using framework::XConsts;

COMPONENT(ItemBattlePortrait) {}

namespace {

constexpr double KStep = 20, KStepSeconds = 0.2;
// Thus 999,999 is still the unit and 1,000,000 is the first hero.
constexpr int32_t KFirstHero = 1'000'000;  // ids below are the player's own unit
constexpr framework::PictureTable KGrounds{{"战斗_骑士阵营背景后", "战斗_水阵营背景后",
                                            "战斗_火阵营背景后", "战斗_木阵营背景后",
                                            "战斗_光阵营背景后", "战斗_暗阵营背景后"}};
constexpr framework::PictureTable KFronts{{"战斗_骑士阵营背景前", "战斗_水阵营背景前",
                                           "战斗_火阵营背景前", "战斗_木阵营背景前",
                                           "战斗_光阵营背景前", "战斗_暗阵营背景前"}};
// Indexed by the record's classes: 0 and 1 share one picture, and 2 is the first with its own.
constexpr framework::PictureTable KClassSigns{{"无", "无", "战斗_职业战士", "战斗_职业刺客",
                                               "战斗_职业法师", "战斗_职业游侠", "战斗_职业牧师"}};

}  // namespace

void ItemBattlePortrait::OnCreate() {
    OnClick("", [this] { OnItemClicked(this); });
}

void ItemBattlePortrait::SetData(const player::HeroRef& hd, int32_t curHP, int32_t curPower) {
    _hd = hd;
    _attack.Stop();
    _swing.Stop();
    Need<Node>("Self")->SetLocalAngles({});
    // Without a record the pictures and stars stay as they were, but the bars and states below are
    // still set.
    if (const auto record = config::CfgMgr::GetRecordById<Config::heroes>(hd->StaticID()))
        ShowHero(*record);
    const int32_t fullPower = config::LuaFunc::instance().KSkillPowerbar;
    // The floor of 1 keeps a maximum of zero from dividing: 50 of 200 gives 0.25. Power is all or
    // nothing, so one point short of full still shows an empty bar.
    Fill(this)
        .Bar("SliderHP", static_cast<float>(curHP) / std::max(hd->GetMaxHP(true), 1.f))
        .Bar("SliderPower", curPower >= fullPower ? 1 : 0);
    SetHeroFloor(true);
    SetIsCombat(false);
    // This also drops the focus and sends MoveObj back to 0, where a stopped swing may not have
    // brought it.
    SetIsDead(false);
}

void ItemBattlePortrait::ShowHero(const Config::heroes_Record& record) {
    Fill(this)
        .Picture("hero", XConsts::KAtlasHeroIcon, record.image())
        .Picture("AttackHero", XConsts::KAtlasHeroIcon, record.image())
        .Picture("HeroBg", XConsts::KAtlasCommon, KGrounds[record.camp()])
        .Picture("HeroFrontBg", XConsts::KAtlasCommon, KFronts[record.camp()])
        .Picture("classes", XConsts::KAtlasCommon, KClassSigns[record.classes()]);
    Need<ui::ItemStarH>("StarPos")->SetStar(record.star(), true);
}

void ItemBattlePortrait::SetIsDead(bool isDead) {
    for (auto name : {"hero", "HeroBg", "HeroFrontBg"}) Need<Image>(name)->SetGrey(isDead);
    for (auto& star : Need<Node>("StarPos")->AllBelow<Image>()) star->SetGrey(isDead);
    SetMoveObjReturn();
    Fill(this).Shown("Shield", isDead).Shown("Death", isDead);
    SetFocus(false);
}

void ItemBattlePortrait::SetFocus(bool isFocus) {
    Fill(this).Shown("ObjFocus", isFocus);
}

void ItemBattlePortrait::SetHeroFloor(bool IsAttack) {
    Fill(this).Shown("floor", IsAttack).Shown("floor1", !IsAttack);
}

// While he strikes nothing but his picture is there.
void ItemBattlePortrait::SetIsCombat(bool isCombat) {
    const bool isRole = _hd->StaticID() < KFirstHero;
    Fill fill(this);
    fill.Shown("Mask", !isCombat).Shown("AttackMask", isCombat);
    for (auto name : {"combatBg", "combatFrontBg"}) fill.Shown(name, isCombat);
    for (auto name : {"HeroBg", "HeroFrontBg", "SliderHP", "SliderPower"})
        fill.Shown(name, !isCombat);
    // The player's own unit has the Leader sign in place of stars and class.
    for (auto name : {"StarPos", "classes"}) fill.Shown(name, !isCombat && !isRole);
    fill.Shown("Leader", !isCombat && isRole);
}

// ---- motions

void ItemBattlePortrait::SetMoveObj() {
    Tween::MoveY(Need<Node>("MoveObj"), KStep, KStepSeconds);
}

void ItemBattlePortrait::SetMoveObjReturn() {
    Tween::MoveY(Need<Node>("MoveObj"), 0, KStepSeconds);
}

void ItemBattlePortrait::AttackState() {
    SetIsCombat(true);
    SetFocus(false);
    // Ends an earlier strike first, or its timed calls would still fire and cut this one short.
    _attack.Stop();
    FlareUp();
}

// Within 0.1 seconds the picture doubles in size, and within 0.2 its brightness runs from 1 to
// 1000. At 0.3 the special material is taken off again, and the plain picture stays until
// EndAttack at 1.5.
void ItemBattlePortrait::FlareUp() {
    constexpr double KWhite = 1000;
    auto picture = Need<Image>("AttackHero");
    auto light = Material::New("Plain");
    picture->SetMaterial(light);
    const auto brighten = [light](float bright) { light->Set("_Bright", bright); };
    _attack = Sequence(this)
                  .Insert(0, Tween::Scale(picture, 2, 0.1).From(1))
                  .Insert(0, Tween::Number(this, 1, KWhite, 0.2, brighten))
                  .Call(0.3, [picture] { picture->SetMaterial(nullptr); })
                  .Call(1.5, [this] { EndAttack(); })
                  .RealTime();
}

// The normal look must be back before the swing, which turns the whole card.
void ItemBattlePortrait::EndAttack() {
    SetIsCombat(false);
    SetFocus(true);
    SwingRound();
}

// A little beyond its edge and back, while it comes to rest.
void ItemBattlePortrait::SwingRound() {
    // At -90 degrees the card would be seen edge on, so -95 goes 5 degrees further. Each half
    // takes about 0.63 seconds; the step from 20 down to 0 is joined to the second half.
    constexpr double KEdge = -95, KSeconds = 19 / 30.0;
    auto card = Need<Node>("Self"), moves = Need<Node>("MoveObj");
    _swing = Sequence(this)
                 .Append(Tween::Turn(card, {0, KEdge, 0}, KSeconds).Ease(Easing::Linear))
                 .Append(Tween::Turn(card, {0, 0, 0}, KSeconds).Ease(Easing::Linear))
                 .Join(Tween::MoveY(moves, 0, KSeconds).From(KStep).Ease(Easing::Linear))
                 .RealTime();
}

void ItemBattlePortrait::Recover(float seconds) {
    Fill(this).Shown("PSRecover", true);
    After(seconds, [this] { Fill(this).Shown("PSRecover", false); });
}

}  // namespace spare
