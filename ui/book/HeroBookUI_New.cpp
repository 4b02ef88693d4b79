#include "ui/book/HeroBookUI_New.h"

#include <algorithm>

#include "config/GameConfigManager.h"
#include "config/HeroBook.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/book_total_property.pb.h"
#include "config/tables/heroes.pb.h"
#include "engine/ui/ScrollView.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/Guide.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "player/parts/HeroBook.h"
#include "proto/Heroes.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/book/HeroBookActiveUI.h"
#include "ui/book/HeroBookLevelUpUI.h"
#include "ui/book/HeroBookTotalLevelUpUI.h"
#include "ui/book/ItemHeroForBook_New.h"
#include "ui/heroes/HeroBriefUI_New.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Fill;
using framework::GetString;
using framework::NotificationMsg;
using framework::UIManager;
using player::HeroBook;
using player::PlayerData;

COMPONENT(HeroBookUI_New) {}

namespace {

constexpr int KCamps = 5;
constexpr const char* KGroupNodes[] = {"Legend", "Senior", "Ordinary"};

const HeroBook& Book() {
    return *PlayerData::instance().heroBook;
}

bool IsLesson() {
    return player::GuideManager::Current().IsGuideDoing(Msg::EGuideStep_HeroBook);
}

// Heroes are born with five stars, three, or fewer; others aren't in the book.
int GroupOf(int32_t staticID) {
    switch (config::BookGroupOf(staticID)) {
        case 5:
            return 0;
        case 3:
            return 1;
        case 2:
        case 1:
            return 2;
        default:
            return -1;
    }
}

bool CanBeOpened(const Msg::HeroBookUnit& page) {
    return HeroBook::WaitsFor(page) == HeroBook::Waits::ForOpening;
}

// The first camp in which the lesson has a page to open.
int TabOfLesson() {
    int first = KCamps;
    for (auto& [id, page] : Book().HeroBookMap())
        if (const auto hero = player::MessageExtend::GetHeroRecord(*page);
            hero && hero->camp() > 0 && CanBeOpened(*page))
            first = std::min(first, hero->camp() - 1);
    return first < KCamps ? first : 0;
}

// The points of the chapter that is reached and of the next one: the last when all are reached.
struct Way {
    int32_t from = 0, to = 0;
    bool isOver = true;
};

Way WayToTheNextChapter() {
    Way way;
    const auto chapters = CfgMgr::GetTable<Config::book_total_property>();
    for (auto& chapter : chapters->records()) {
        if (chapter.id() == Book().HeroBookLevel()) way.from = chapter.req_point();
        if (!way.isOver) continue;
        way.to = chapter.req_point();
        way.isOver = chapter.req_point() <= Book().HeroBookPoint();
    }
    return way;
}

}  // namespace

void HeroBookUI_New::OnCreate() {
    BaseUIForm::OnCreate();
    Need<TabBar>("Counter")->chosen.Add(this, &HeroBookUI_New::ChooseCamp);
    for (size_t group = 0; group < KGroups; ++group)
        OnRowClick(std::string(KGroupNodes[group]) + "/Pos", "",
                   [this, group](int index) { TapHero(group, index); });
    Listen(NotificationMsg::RefreshHeroBookTotalLevelUp, &HeroBookUI_New::TellOfChapter);
    Listen(NotificationMsg::RefreshHeroBookLvAndProperty, &HeroBookUI_New::Remember);
    Draw(&HeroBookUI_New::ShowPages);
    Draw(&HeroBookUI_New::ShowDots);
    Draw(&HeroBookUI_New::ShowTotal);
}

void HeroBookUI_New::OnOpen() {
    BaseUIForm::OnOpen();
    Remember();
    const int tab = IsLesson() ? TabOfLesson() : 0;
    Need<TabBar>("Counter")->Choose(tab);
    ChooseCamp(tab);
    if (ItemBookGuide) Routines::Start(this, ScrollToLesson());
}

// The list has its height a frame later.
Routine HeroBookUI_New::ScrollToLesson() {
    co_await EndOfFrame();
    if (ItemBookGuide) Need<ScrollView>("SR")->Show(*Widget::Of(ItemBookGuide->Host()));
}

// ---------------------------------------------------------------- the pages

void HeroBookUI_New::ChooseCamp(int tab) {
    _camp = tab + 1;
    ListHeroes();
    Need<ScrollView>("SR")->Rewind();
    Redraw();
}

// Each at his last star.
void HeroBookUI_New::ListHeroes() {
    for (auto& group : _heroes) group.clear();
    const auto table = CfgMgr::GetTable<Config::heroes>();
    for (auto& hero : table->records()) {
        const int group = GroupOf(hero.id());
        if (group >= 0 && hero.classes() != Msg::EClassesType_Role && hero.next_id() == 0 &&
            hero.camp() == _camp)
            _heroes[group].push_back({table, &hero});
    }
}

void HeroBookUI_New::ShowPages() {
    const bool isLesson = IsLesson();
    ItemBookGuide = nullptr;
    for (size_t group = 0; group < KGroups; ++group) {
        Fill(this).Shown(KGroupNodes[group], !_heroes[group].empty());
        framework::FillRows(
            Need<Node>(std::string(KGroupNodes[group]) + "/Pos"), "UIForm/ItemHeroForBook_New",
            _heroes[group], [&](Ref<Node> cell, auto& hero) {
                auto item = cell->Need<ItemHeroForBook_New>("");
                item->SetData(*hero, false);
                const auto page = Book().HeroBookMap().Get(config::BookIdOf(hero->id()));
                if (isLesson && !ItemBookGuide && page && CanBeOpened(*page)) ItemBookGuide = item;
            });
    }
}

void HeroBookUI_New::TapHero(size_t group, int index) {
    const auto hero = _heroes[group][index];
    const int32_t bookID = config::BookIdOf(hero->id());
    const auto page = Book().HeroBookMap().Get(bookID);
    const auto waits = page ? HeroBook::WaitsFor(*page) : HeroBook::Waits::ForNothing;
    if (waits == HeroBook::Waits::ForOpening) {
        Routines::Start(this, OpenPage(hero));
    } else if (waits == HeroBook::Waits::ForLevelUp) {
        UIManager::instance().Show<HeroBookLevelUpUI>()->SetData(bookID);
    } else {
        std::vector<int32_t> all;
        for (auto& heroes : _heroes)
            for (auto& one : heroes) all.push_back(one->id());
        UIManager::instance().Show<HeroBriefUI_New>()->SetDataByHeroBookUI(hero->id(), true, all);
    }
}

// The book may be closed by the time of the answer.
Routine HeroBookUI_New::OpenPage(config::RecordRef<Config::heroes_Record> hero) {
    Msg::HeroBookActiveR wish;
    wish.set_herobookid(config::BookIdOf(hero->id()));
    if (!co_await player::Answer<Msg::HeroBookActiveA>(wish)) co_return;
    if (IsStillOpen()) UIManager::instance().Show<HeroBookActiveUI>()->SetData(hero);
}

// ---------------------------------------------------------------- the whole book

void HeroBookUI_New::ShowDots() {
    std::array<bool, KCamps + 1> waits{};
    if (config::GameConfigManager::instance().IsHeroStory)
        for (auto& [id, page] : Book().HeroBookMap()) {
            const auto hero = player::MessageExtend::GetHeroRecord(*page);
            if (hero && hero->camp() > 0 && hero->camp() <= KCamps)
                waits[hero->camp()] |= HeroBook::WaitsFor(*page) != HeroBook::Waits::ForNothing;
        }
    for (int camp = 1; camp <= KCamps; ++camp)
        Fill(this).Shown("Camp" + std::to_string(camp) + "/RedDot", waits[camp]);
}

void HeroBookUI_New::ShowTotal() {
    const Way way = WayToTheNextChapter();
    const auto done = static_cast<float>(Book().HeroBookPoint() - way.from);
    Fill(this)
        .Text("HBTotalLvText", GetString("UI_LevelShort", way.from))
        .Text("HBTotalNextLvText",
              way.isOver ? GetString("UI_LvMax") : GetString("UI_LevelShort", way.to))
        .Bar("HBTotalLvImg", way.to == way.from ? 1 : done / static_cast<float>(way.to - way.from));
}

void HeroBookUI_New::Remember() {
    _seenLevel = Book().HeroBookLevel();
    _seenBonuses = Book().HeroBookPropertyByBook();
}

void HeroBookUI_New::TellOfChapter() {
    if (IsStillOpen() && Book().HeroBookLevel() > _seenLevel)
        UIManager::instance().Show<HeroBookTotalLevelUpUI>()->SetData(_seenBonuses);
}

}  // namespace ui
