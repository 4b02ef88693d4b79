/*
 * Switches between the daily quests, the weekly quests and the achievements. OnOpen picks the
 * first tab and ShowTab does the switching, both there and on a tap. The two quest tabs share one
 * QuestPage, which is told its period each time.
 */
#include "ui/quests/QuestUI.h"

#include <algorithm>

#include "config/QuestAwards.h"
#include "framework/Fill.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "ui/quests/AchievementPage.h"
#include "ui/quests/QuestPage.h"
#include "ui/widgets/TabBar.h"

namespace ui {

COMPONENT(QuestUI) {}

namespace {

// Kept in the order of the tab bar, as OnOpen and ShowTab both work with the index.
constexpr struct {
    const char* name;
    framework::Dots dot;
} KTabs[] = {{"Daily", framework::Dots::DailyQuests},
             {"Weekly", framework::Dots::WeeklyQuests},
             {"Feats", framework::Dots::Achievements}};

}  // namespace

void QuestUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<TabBar>("Counter")->chosen.Add(this, &QuestUI::ShowTab);
    for (auto& tab : KTabs) Dot(std::string(tab.name) + "/RedDot", tab.dot);
}

// Where something can be claimed, else with the day's quests.
void QuestUI::OnOpen() {
    BaseUIForm::OnOpen();
    const auto calls =
        std::ranges::find_if(KTabs, [](auto& tab) { return player::Shines(tab.dot); });
    // The first shining tab wins: with Weekly and Feats both lit, tab 1 opens.
    const int tab = calls == std::end(KTabs) ? 0 : static_cast<int>(calls - KTabs);
    Need<TabBar>("Counter")->Choose(tab);
    ShowTab(tab);
    player::PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_DailyQuest);
}

void QuestUI::ShowTab(int tab) {
    // Tabs 0 and 1 become periods 1 and 2. Tab 2 gives 3, which is past Weekly and so means the
    // achievements.
    const int period = tab + 1;
    const bool isOfPeriod = period <= config::Weekly;
    framework::Fill(this).Shown("Quests", isOfPeriod).Shown("Achievements", !isOfPeriod);
    if (isOfPeriod)
        Need<QuestPage>("Quests")->SetPeriod(period);
    else
        Need<AchievementPage>("Achievements")->Begin();
}

}  // namespace ui
