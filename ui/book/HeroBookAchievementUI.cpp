#include "ui/book/HeroBookAchievementUI.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/book_total_property.pb.h"
#include "engine/core/Lists.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/HeroBook.h"
#include "ui/book/BookBonuses.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Fill;
using framework::GetString;
using Chapter = Config::book_total_property::Record;

COMPONENT(HeroBookAchievementUI) {}

namespace {

const player::HeroBook& Book() {
    return *player::PlayerData::instance().heroBook;
}

bool IsReached(const Chapter& chapter) {
    return chapter.id() <= Book().HeroBookLevel();
}

// Rows hold a chapter's whole values: what it adds is more than the one below gives.
std::vector<BookBonus> AddedBy(const Chapter& chapter) {
    const auto below = CfgMgr::GetRecordById<Config::book_total_property>(chapter.id() - 1);
    std::vector<BookBonus> added;
    for (int i = 0; i < chapter.hero_pro_type_size(); ++i) {
        const bool isKnown = below && i < below->hero_pro_type_size();
        const float before = isKnown ? ShownAt(below->hero_pro_num(), i) : 0;
        const float now = ShownAt(chapter.hero_pro_num(), i);
        if (!isKnown || below->hero_pro_type(i) != chapter.hero_pro_type(i) || before != now)
            added.push_back({chapter.hero_pro_type(i), "", PercentText((now - before) / 100)});
    }
    return added;
}

}  // namespace

void HeroBookAchievementUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("PropertyPos")->filled.Add(this, &HeroBookAchievementUI::FillRow);
    Draw(&HeroBookAchievementUI::ShowChapters);
}

void HeroBookAchievementUI::OnOpen() {
    BaseUIForm::OnOpen();
    const auto chapters = CfgMgr::GetTable<Config::book_total_property>();
    Need<RecyclingList>("PropertyPos")
        ->BeginWith(static_cast<int>(std::ranges::count_if(chapters->records(), IsReached)));
}

void HeroBookAchievementUI::ShowChapters() {
    const auto chapters = CfgMgr::GetTable<Config::book_total_property>();
    Need<RecyclingList>("PropertyPos")->SetCount(chapters->records_size());
    std::string tips = GetString("UI_HeroBookAchievementLv") + ": " +
                       GetString("UI_LevelShort", Book().HeroBookPoint()) + "\n";
    const auto next = std::ranges::find_if_not(chapters->records(), IsReached);
    if (next != chapters->records().end())
        tips += GetString("UI_HeroBookNextAch", next->req_point()) + "\n";
    Fill(this).Text("Tips", tips + GetString("UI_HeroBookAchievementLvTips"));
}

void HeroBookAchievementUI::FillRow(Ref<Node> row, int index) {
    const auto chapters = CfgMgr::GetTable<Config::book_total_property>();
    const auto& chapter = chapters->records(index);
    Fill(row)
        .Text("TitleText", GetString("UI_HeroBookAchievementActive", chapter.req_point()))
        .Shown("Reached", IsReached(chapter));
    ShowBonuses(row->Need<Node>("PropertyBGList"), AddedBy(chapter));
}

}  // namespace ui
