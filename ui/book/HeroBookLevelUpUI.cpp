#include "ui/book/HeroBookLevelUpUI.h"

#include <algorithm>

#include "config/tables/heroes.pb.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/parts/HeroBook.h"
#include "proto/Heroes.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/book/BookBonuses.h"
#include "ui/widgets/ItemHero.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::NotificationMsg;
using framework::TipsMgr;
using player::MessageExtend;

COMPONENT(HeroBookLevelUpUI) {}

namespace {

player::Kept<Msg::HeroBookUnit> PageOf(int32_t bookID) {
    return player::PlayerData::instance().heroBook->HeroBookMap().Get(bookID);
}

// The last level stays what it is.
Msg::HeroBookUnit AfterALevel(Msg::HeroBookUnit page) {
    page.set_level(std::min(page.level() + 1, MessageExtend::GetMaxLevel(page)));
    return page;
}

}  // namespace

void HeroBookLevelUpUI::OnCreate() {
    BaseUIForm::OnCreate();
    _gainPlace = Need<Node>("PropertyCanvasGroup")->LocalPosition();
    OnClick("LevelUpBtn", &HeroBookLevelUpUI::LevelUp);
    Draw(&HeroBookLevelUpUI::ShowPage);
}

void HeroBookLevelUpUI::SetData(int32_t bookID) {
    _bookID = bookID;
    Fill(this).Shown("PropertyCanvasGroup", false);
    Redraw();
}

void HeroBookLevelUpUI::ShowPage() {
    const auto page = PageOf(_bookID);
    const auto hero = page ? MessageExtend::GetHeroRecord(*page) : nullptr;
    if (!hero) return;
    auto card = Need<ItemHero>("Hero");
    card->SetData(0, hero->id());
    card->SetStar(page->curtopstar());
    const auto next = AfterALevel(*page);
    const auto now = BonusesOf(*page), then = BonusesOf(next);
    std::vector<BookBonus> bonuses;
    const bool isComplete = next.level() == page->level();
    for (auto [property, amount] : then)
        if (isComplete || amount != now.Get(property))
            bonuses.push_back(
                {property, std::to_string(now.Get(property)), std::to_string(amount)});
    ShowBonuses(Need<Node>("Rows"), bonuses);
    Fill(this)
        .Text("HeroNameText", GetString(hero->name()))
        .Text("HeroBookLvOldText", GetString("UI_LevelShort", page->level()))
        .Text("HeroBookLvNewText", GetString("UI_LevelShort", next.level()))
        .Usable("LevelUpBtn", MessageExtend::IsCanLevelUp(*page));
}

// A page can be complete though its hero has more stars.
Routine HeroBookLevelUpUI::LevelUp() {
    const auto page = PageOf(_bookID);
    if (!page) co_return;
    if (page->level() >= MessageExtend::GetMaxLevel(*page)) {
        TipsMgr::ShowTips(GetString("UI_HeroBookIsMaxLv"));
        co_return;
    }
    if (!MessageExtend::IsCanLevelUp(*page)) {
        TipsMgr::ShowTips(GetString("UI_HeroBookNotLevelUp"));
        co_return;
    }
    const Msg::HeroBookUnit before = *page;
    Msg::HeroBookLevelUpR wish;
    wish.set_herobookid(_bookID);
    auto end = co_await player::Answer<Msg::HeroBookLevelUpA>(wish);
    if (!end) co_return;
    // Whoever has closed it meanwhile still hears what the book has gained.
    if (!IsStillOpen())
        player::Post(NotificationMsg::RefreshHeroBookTotalLevelUp);
    else if (before.herobookid() == _bookID)
        ShowGain(before, end->hbu());
}

void HeroBookLevelUpUI::ShowGain(const Msg::HeroBookUnit& before, const Msg::HeroBookUnit& after) {
    const auto then = BonusesOf(before), now = BonusesOf(after);
    std::vector<BookBonus> gains;
    for (auto [property, amount] : now)
        if (amount != then.Get(property))
            gains.push_back({property, "", "+" + std::to_string(amount - then.Get(property))});
    auto panel = Need<Node>("PropertyCanvasGroup");
    ShowGains(panel, gains);
    Tween::StopAll("seqLevelUp");
    panel->SetLocalPosition(_gainPlace);
    panel->SetActive(true);
    FloatUp(panel).Id("seqLevelUp");
    Sparkle(Need<Node>("PSEffectLevelUp"));
}

void HeroBookLevelUpUI::OnCloseAsked() {
    CloseUIForm();
    player::Post(NotificationMsg::RefreshHeroBookTotalLevelUp);
}

}  // namespace ui
