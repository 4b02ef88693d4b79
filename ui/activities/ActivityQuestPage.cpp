/*
 * Shows the quests of one event, sorted by what the player can do with them. ShowQuests copies
 * them from the player's data into _quests, sorts them, draws the banner and sets the count, after
 * which the list's handler reads each row by index.
 */
#include "ui/activities/ActivityQuestPage.h"

#include <algorithm>
#include <tuple>

#include "config/tables/CfgMgr.h"
#include "config/tables/activity.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/GetString.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "player/parts/Activities.h"
#include "ui/activities/ItemActivityQuest.h"
#include "ui/offers/Banner.h"

namespace ui {

using namespace engine;
using framework::GetString;
using player::MessageExtend;

COMPONENT(ActivityQuestPage) {}

void ActivityQuestPage::OnCreate() {
    Need<RecyclingList>("Quests")->filled.Add(this, [this](const Ref<Node>& row, int index) {
        row->Need<ItemActivityQuest>("")->SetData(_offer.activity, _quests[index]);
    });
    Draw(&ActivityQuestPage::ShowQuests);
}

void ActivityQuestPage::OnOpened() {
    Need<RecyclingList>("Quests")->Rewind();
}

void ActivityQuestPage::ShowQuests() {
    const auto& activities = *player::PlayerData::instance().activities;
    const auto row = config::CfgMgr::GetRecordById<Config::activity>(_offer.activity);
    const auto activity = activities.ActivityList.Get(_offer.activity);
    // Leaving before the clear keeps the earlier rows, which the list may still hold by index.
    if (!row || !activity) return;
    _quests.clear();
    // These are copies, so sorting does not touch the player's data.
    for (auto& quest : activity->activityquestmap()) _quests.push_back(quest.value());
    // False sorts before true: finished quests not yet claimed come first, then unfinished ones,
    // then claimed ones. Equal ones go by id.
    std::ranges::sort(_quests, {}, [](auto& quest) {
        return std::tuple(MessageExtend::IsQuestReceived(quest),
                          !MessageExtend::IsQusetFinished(quest), quest.questid());
    });
    // An event with fewer than two rounds shows no count. One of three rounds done adds a second
    // line ending in "(1/3)".
    const auto rounds =
        row->repeat_times() < 2
            ? ""
            : config::Format("\n{0} ({1}/{2})", GetString("UI_Completed"),
                             activities.ActivityFinishedTimes.Get(row->id()), row->repeat_times());
    ShowBanner(*this, _offer, GetString(row->tittle()) + rounds);
    Need<RecyclingList>("Quests")->SetCount(_quests.size());
}

}  // namespace ui
