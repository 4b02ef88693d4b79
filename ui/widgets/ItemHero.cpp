/*
 * Draws a card for a hero, a monster or a random hero. Heroes go through Show and monsters through
 * ShowMonster; both use ShowUnit for what their records share, then add the quality and the level.
 * SetRandomHero fills the same nodes by itself, since it has no record. Only the two SetData
 * overloads clear the marks; after the other ways they stay as they were. Grey is no mark: no way
 * of filling the card resets it, so a reused card needs SetGrey or SetIsDead again.
 */
#include "ui/widgets/ItemHero.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/guild_monster.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/monsters.pb.h"
#include "engine/draw/Material.h"
#include "engine/tween/PreparedTween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/units/HeroData.h"
#include "proto/Records.pb.h"
#include "ui/widgets/HeroQuality.h"
#include "ui/widgets/ItemStarH.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Fill;
using framework::XConsts;

COMPONENT(ItemHero) {}

constexpr Color KCollegeLevel = framework::Hex(0x8BBAFC);  // which he has by his seat there

// ---------------------------------------------------------------- who is shown

void ItemHero::SetData(int32_t level, int32_t staticID, int32_t FromId) {
    // With an unknown staticID the card keeps its old picture, but its marks are cleared all the
    // same.
    if (auto row = CfgMgr::GetRecordById<Config::heroes>(staticID)) Show(*row, level, FromId);
    ClearMarks();
}

void ItemHero::SetData(const player::HeroRef& hd, bool needCollege) {
    _heroData = hd;
    // Level() may come from the college, while HeroInfo() has the hero's own level.
    if (auto row = hd->Record()) Show(*row, needCollege ? hd->Level() : hd->HeroInfo()->level(), 0);
    // Written on each call, so that a card reused for a hero outside the college loses the tint.
    Fill(this).Color("TextLevel", needCollege && hd->IsInColloge() ? KCollegeLevel : Color());
    ClearMarks();
}

void ItemHero::SetDataMonster(int32_t staticID) {
    ShowMonster<Config::monsters>(staticID);
}

void ItemHero::SetDataGuildMonster(int32_t staticID) {
    ShowMonster<Config::guild_monster>(staticID);
}

// camp 0 hides the camp sign, 1 to 5 show that camp's, and anything higher shows one special
// picture instead of reading past the camps. Portrait and class are hidden; ShowUnit brings the
// portrait back when the card is filled with someone real.
void ItemHero::SetRandomHero(int32_t camp, int32_t star, int32_t level) {
    constexpr int32_t KCamps = 5;
    Fill(this)
        .Shown("ImageIcon", false)
        .Shown("ImageRandom", true)
        .Shown("ImageCamp", camp != 0)
        .Picture("ImageCamp", XConsts::KAtlasCommon,
                 camp > KCamps ? "奇迹宝石" : XConsts::KCampSpriteName[camp])
        .Shown("ImageClasses", false)
        .Picture("Ground", "Kit", GroundOf(camp))
        .Picture("ImageQuality", XConsts::KAtlasCommon, XConsts::GetQualityBgByStar(star));
    SetStar(star);
    ShowLevel(level);
}

void ItemHero::Show(const Config::heroes_Record& row, int32_t level, int32_t FromId) {
    ShowUnit(row);
    // An unknown FromId falls back to the hero's own quality. Only quality and ground come from
    // that row; portrait, camp and stars remain his own.
    auto from = FromId ? CfgMgr::GetRecordById<Config::heroes>(FromId) : nullptr;
    const auto quality = HeroQuality(from ? *from : row);
    Fill(this)
        .Picture("ImageQuality", XConsts::KAtlasCommon, quality.frame)
        .Picture("ImageBg", XConsts::KAtlasCommon, quality.ground);
    ShowLevel(level);
}

template <class Record>
void ItemHero::ShowMonster(int32_t staticID) {
    auto row = CfgMgr::GetRecordById<Record>(staticID);
    // Without a row the card stays as it was, level included.
    if (!row) return;
    ShowUnit(*row);
    Fill(this).Picture("ImageQuality", XConsts::KAtlasCommon,
                       XConsts::GetQualityBgByStar(row->star()));
    // Monsters show no level, and Level() gives 0 for them.
    ShowLevel(0);
}

template <class Record>
void ItemHero::ShowUnit(const Record& row) {
    // Works for any record with image, camp, classes and star. The class picture is filled but
    // hidden, so that SetIsShowClasses(true) only has to show it; it must be called after each
    // filling.
    Fill(this)
        .Shown("ImageIcon", true)
        .Shown("ImageRandom", false)
        .Picture("ImageIcon", XConsts::KAtlasHeroIcon, row.image())
        .Shown("ImageCamp", true)
        .Picture("ImageCamp", XConsts::KAtlasCommon, XConsts::KCampSpriteName[row.camp()])
        .Picture("Ground", "Kit", GroundOf(row.camp()))
        .Picture("ImageClasses", XConsts::KAtlasCommon, XConsts::KClassesSpriteName[row.classes()])
        .Shown("ImageClasses", false);
    SetStar(row.star());
    SetShiny(false);
}

void ItemHero::ShowLevel(int32_t level) {
    _level = level;
    Fill(this).Text("TextLevel", level ? framework::GetString("UI_LevelShort", level) : "");
}

void ItemHero::SetStar(int32_t starLV) {
    Need<ItemStarH>("StarPos")->SetStar(starLV);
}

// ---------------------------------------------------------------- marks

void ItemHero::ClearMarks() {
    // ImageClasses and StarPos are missing here on purpose of order: ShowUnit hides the class
    // itself, and StarPos stays as SetIsStar left it.
    for (auto mark : {"IsSelected", "IsMask", "RP", "IsLocked", "IsForbidden", "IsFocus"})
        Mark(mark, false);
}

void ItemHero::Mark(std::string_view name, bool shown) {
    Fill(this).Shown(name, shown);
}

void ItemHero::SetIsSelected(bool selected) {
    Mark("IsSelected", selected);
}

void ItemHero::SetIsFocus(bool focus) {
    Mark("IsFocus", focus);
}

void ItemHero::SetIsMask(bool masked) {
    Mark("IsMask", masked);
}

void ItemHero::SetIsLocked(bool locked) {
    Mark("IsLocked", locked);
}

bool ItemHero::IsItemLocked() const {
    // The node's own visibility is the state; there is no field to keep in step with it.
    return Need<Node>("IsLocked")->IsActive();
}

void ItemHero::SetIsForbidden(bool forbidden) {
    Mark("IsForbidden", forbidden);
}

void ItemHero::SetIsRp(bool shown) {
    Mark("RP", shown);
}

void ItemHero::SetIsShowClasses(bool shown) {
    Mark("ImageClasses", shown);
}

void ItemHero::SetIsStar(bool shown) {
    Mark("StarPos", shown);
}

void ItemHero::SetShiny(bool shiny) {
    for (auto image : {"ImageQuality", "ImageIcon"})
        Need<engine::Image>(image)->SetMaterial(shiny ? engine::Material::Shared("Shine")
                                                      : nullptr);
}

void ItemHero::SetGrey(bool isGrey) {
    Need<Button>("")->SetGrey(isGrey);
}

void ItemHero::Showflash(float time) {
    // The tween holds on to its delay, so it is written before each Play, also when it is 0.
    Need<PreparedTween>("Flash")->delay = time;
    Need<PreparedTween>("Flash")->Play();
}

}  // namespace ui
