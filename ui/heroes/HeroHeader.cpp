/*
 * Fills the upper part of a hero page from one hero reference. SetData keeps the reference and
 * asks for a redraw, and Show, registered in OnCreate, then writes names, pictures, stars and tier
 * from it. The figure is kept apart from that: it outlives redraws until another hero comes, and
 * Cheer and PlaySkill act on whatever figure stands there. The remaining taps open forms of their
 * own, which are handed the hero's static id and not the hero.
 */
#include "ui/heroes/HeroHeader.h"

#include "config/GameConfigManager.h"
#include "config/HeroBook.h"
#include "config/tables/heroes.pb.h"
#include "framework/Fill.h"
#include "framework/Plain.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/HeroBook.h"
#include "player/units/HeroData.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/formation/CampRestrainUI.h"
#include "ui/heroes/HeroStoryUI.h"
#include "ui/heroes/HeroTitle.h"
#include "ui/widgets/HeroQuality.h"
#include "ui/widgets/ItemStarH.h"
#include "ui/widgets/ItemTier.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::UIManager;
using framework::XConsts;
using player::PlayerData;

COMPONENT(HeroHeader) {}

namespace {

// The name's cloth tells how far he can go: legends have that of the fourth rank.
constexpr framework::PictureTable KCloths{{"英雄详情_标题背景品质灰", "英雄详情_标题背景品质绿",
                                           "英雄详情_标题背景品质蓝", "英雄详情_标题背景品质紫",
                                           "英雄详情_标题背景品质橙", "英雄详情_标题背景品质红"}};
// An index into KCloths, counted from 0: a legend takes 4, the fifth of its six pictures, whatever
// his book group is. Anybody else's group is the index itself, so a group of 2 gives the third
// picture.
int32_t RankOf(int32_t staticID) {
    return config::IsLegend(staticID) ? 4 : config::BookGroupOf(staticID);
}

}  // namespace

void HeroHeader::OnCreate() {
    OnClick("RawImgHeroModel", &HeroHeader::PlaySkill);
    OnClick("BtnHeroStory", &HeroHeader::ShowStory);
    OnClick("ImgCamp", [this] { TellOfCamp(false); });
    OnClick("ImgClasses", [this] { TellOfCamp(true); });
    Draw(&HeroHeader::Show);
    // The condition reads _hero when it is asked, not now, so it must bear being asked before
    // SetData; HasStoryAward answers false then.
    Dot("BtnHeroStory/RedDot", [this] { return HasStoryAward(); });
}

void HeroHeader::SetData(const player::HeroRef& hero) {
    _hero = hero;
    Redraw();
}

void HeroHeader::Show() {
    // ShowFigure takes the prefab from the record without asking again, so a hero without one has
    // to be turned away here.
    if (!_hero || !_hero->Record()) return;
    // The player's own unit shows no camp, class, stars, tier or story; their nodes are hidden,
    // though stars and tier are still set below.
    const bool isRole = _hero->IsRoleHero();
    ShowNames();
    ShowFigure();
    constexpr int32_t KStoryFrom = 3;  // stars
    Fill(this)
        .Picture("Ground", "Kit", GroundOf(_hero->Camp()))
        .Picture("ImgCamp/Icon", XConsts::KAtlasCommon, XConsts::KCampSpriteName[_hero->Camp()])
        .Picture("ImgClasses/Icon", XConsts::KAtlasCommon,
                 XConsts::KClassesSpriteName[_hero->Classes()])
        .Shown("ImgCamp", !isRole)
        .Shown("ImgClasses", !isRole)
        .Shown("StarPos", !isRole)
        .Shown("TierPos", !isRole)
        .Shown("BtnHeroStory", !isRole && _hero->Star() >= KStoryFrom &&
                                   config::GameConfigManager::instance().IsHeroStory);
    Need<ItemStarH>("StarPos")->SetStar(_hero->Star());
    Need<ItemTier>("TierPos")->SetTier(_hero->GetMaxTier(), _hero->Tier());
}

// For the player's own unit the heading is the player's name and the line of the title holds the
// unit's name. Others have their own name and their title there, and without a title that line is
// hidden.
void HeroHeader::ShowNames() {
    const bool isRole = _hero->IsRoleHero();
    const auto title = isRole ? _hero->GetName() : TitleOfHero(_hero->StaticID());
    Fill(this)
        .Text("Title/Text",
              isRole ? framework::Plain(PlayerData::instance().Name()) : _hero->GetName())
        .Picture("Title", XConsts::KAtlasCommon,
                 isRole ? "英雄详情_名称背景" : KCloths[RankOf(_hero->StaticID())])
        .Text("HeroTitleText/Text", title)
        .Shown("HeroTitleText", !title.empty());
}

// The one that stands there goes on breathing while numbers change.
void HeroHeader::ShowFigure() {
    // The id alone isn't enough: as long as _figure is empty, one is made even if the id is the
    // same.
    if (_figure && _shownID == _hero->StaticID()) return;
    _shownID = _hero->StaticID();
    _figure = UIModelManager::ShowHero(_hero->Record()->prefab(), Need<Node>("RawImgHeroModel"),
                                       _hero->Star());
}

// Does nothing until the first redraw has made a figure.
void HeroHeader::Cheer() {
    if (_figure) _figure->Play("Cheer");
}

// The routine stays unfinished for half a second of real time after the skill has begun; without a
// figure it ends at once.
Routine HeroHeader::PlaySkill() {
    if (!_figure) co_return;
    _figure->Play("Skill");
    co_await RealSeconds(0.5);
}

// ---------------------------------------------------------------- more about him

bool HeroHeader::HasStoryAward() const {
    // True for a hero whose page is in the player's book with its award not yet taken. A hero who
    // has no page there gives false, as does a story feature that is switched off.
    if (!_hero || !config::GameConfigManager::instance().IsHeroStory) return false;
    const auto page = PlayerData::instance().heroBook->HeroBookMap().Get(
        player::HeroData::GetHeroBookID(_hero->StaticID()));
    return page && !page->isgetaward();
}

void HeroHeader::ShowStory() {
    UIManager::instance().Show<HeroStoryUI>()->SetData(_hero->StaticID());
}

void HeroHeader::TellOfCamp(bool classes) {
    UIManager::instance().Show<CampRestrainUI>()->SetData(_hero->StaticID(), classes);
}

}  // namespace ui
