#include "ui/book/ItemHeroForBook_New.h"

#include "config/GameConfigManager.h"
#include "config/HeroBook.h"
#include "config/tables/heroes.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/HeroBook.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/widgets/HeroQuality.h"

namespace ui {

using framework::Fill;
using framework::GetString;
using framework::XConsts;
using player::HeroBook;

COMPONENT(ItemHeroForBook_New) {}

// By camp.
constexpr framework::PictureTable KGrounds{
    {"无", "图鉴_新背景4", "图鉴_新背景5", "图鉴_新背景1", "图鉴_新背景2", "图鉴_新背景3"}};

// Helpers have the looks of monsters, who have no large picture.
static std::string PictureOf(const Config::heroes_Record& record) {
    constexpr int32_t KFirstHero = 3;
    const bool isLarge = config::BookGroupOf(record.id()) >= KFirstHero;
    return record.image() + (isLarge ? "_image" : "");
}

void ItemHeroForBook_New::SetData(const Config::heroes_Record& record, bool isActiveUI) {
    const auto page =
        player::PlayerData::instance().heroBook->HeroBookMap().Get(config::BookIdOf(record.id()));
    const auto waits = page ? HeroBook::WaitsFor(*page) : HeroBook::Waits::ForNothing;
    const bool canOpen = !isActiveUI && waits == HeroBook::Waits::ForOpening;
    const bool canLevelUp = !isActiveUI && waits == HeroBook::Waits::ForLevelUp;
    const bool hasStory = !isActiveUI && waits == HeroBook::Waits::ForStory &&
                          config::GameConfigManager::instance().IsHeroStory;
    const std::string state = !page     ? GetString("UI_NotActive")
                              : canOpen ? "<color=#94FEED>" + GetString("UI_Active") + "</color>"
                              : canLevelUp
                                  ? "<color=#93FE4B>" + GetString("UI_LevelUp") + "</color>"
                                  : GetString("UI_LevelShort", page->level());
    Fill(this)
        .Picture("ImageQuality", XConsts::KAtlasCommon, HeroQuality(record).frame)
        .Picture("CampBGImg", XConsts::KAtlasBackGround, KGrounds[record.camp()])
        .Picture("HeroImg", XConsts::KAtlasHeroIcon, PictureOf(record))
        .Picture("ClassImg", XConsts::KAtlasCommon, XConsts::KClassesSpriteName[record.classes()])
        .Text("TextName", GetString(record.name()))
        .Text("ActiveOrLevelUpText", state)
        .Shown("ObjLock", !page)
        .Shown("ActiveImg", canOpen)
        .Shown("ArrowParent", canLevelUp)
        .Shown("Rp", canOpen || canLevelUp || hasStory);
}

}  // namespace ui
