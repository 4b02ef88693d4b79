/*
 * Shows the quests of one chosen day, a strip of eight days to choose from, and the score against
 * the next chest. _day is the shared state: opening sets it to the player's current day, a tap on
 * a day changes it and asks for a redraw, and ShowDays and ShowQuests read it. ShowQuests fills
 * _quests, which the row callback reads by index. The chests themselves open in a form of their
 * own.
 */
#include "ui/activities/RookieQuestPage.h"

#include <algorithm>
#include <numeric>
#include <tuple>

#include "config/tables/CfgMgr.h"
#include "config/tables/rookie_quest.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/BaseUIForm.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Quests.h"
#include "player/parts/ServerTime.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/activities/ItemRookieQuest.h"
#include "ui/offers/Banner.h"

namespace ui {

using namespace engine;
using framework::GetString;
using player::PlayerData;

COMPONENT(RookieQuestPage) {}

namespace {

constexpr int32_t KDays = 8;

// What can be claimed comes first, what has been claimed last.
auto PlaceOf(const player::Kept<Msg::RookieQuestInfo>& chain) {
    // May be missing for the chain's current record. Such a chain counts as not reached and has
    // type 0.
    const auto quest = config::CfgMgr::GetRecordById<Config::rookie_quest>(chain->currecord());
    const bool isReached = quest && chain->progress() >= quest->require_times();
    // Tuples compare from the left and false sorts before true. So reached and unclaimed (false,
    // false) leads, then unreached (false, true), then all completed ones. The quest type decides
    // among equals.
    return std::tuple(chain->iscompleted(), !isReached, quest ? quest->quest_type() : 0);
}

// After the last one that was claimed.
int32_t NextChest() {
    const auto& player = PlayerData::instance();
    const auto& claimed = player.quests->RookieQuestScoreStatus;
    std::vector<int32_t> scores;
    for (auto& chest : player.GameConf->rookiequestscoreaward()) scores.push_back(chest.key());
    // The keys come from a map without a promised order, and the search below needs them
    // ascending.
    std::ranges::sort(scores);
    int32_t next = claimed.IsEmpty() && !scores.empty() ? scores.front() : 0;
    // The highest claimed score wins, as later matches overwrite earlier ones. With 10, 20 and 30,
    // claiming 10 and 20 gives 30. Claiming 30 as well still gives 30, since the index stops at
    // the last chest.
    for (size_t i = 0; i < scores.size(); ++i)
        if (claimed.Get(scores[i])) next = scores[std::min(i + 1, scores.size() - 1)];
    return next;
}

}  // namespace

void RookieQuestPage::OnCreate() {
    Need<RecyclingList>("Quests")->filled.Add(this, [this](const Ref<Node>& row, int index) {
        row->Need<ItemRookieQuest>("")->SetData(_quests[index]);
    });
    OnRowClick("Days", "", [this](int index) {
        // Rows count from 0, days from 1.
        _day = index + 1;
        Need<RecyclingList>("Quests")->Rewind();
        Redraw();
    });
    OnClick("BtnScore", [] { framework::BaseUIForm::OpenUIForm("RookieQuestScoreAwardUI"); });
    Draw(&RookieQuestPage::ShowDays);
    Draw(&RookieQuestPage::ShowQuests);
    Draw(&RookieQuestPage::ShowScore);
}

void RookieQuestPage::OnOpened() {
    // A player on day 12 lands on day 8, the last that has a row.
    _day = std::min(PlayerData::instance().serverTime->GetDayFromCreate(), KDays);
    Need<RecyclingList>("Quests")->Rewind();
}

void RookieQuestPage::ShowDays() {
    const auto& player = PlayerData::instance();
    // Not capped like _day: beyond day 8 it just leaves no day locked.
    const int32_t today = player.serverTime->GetDayFromCreate();
    std::vector<int32_t> days(KDays);
    std::iota(days.begin(), days.end(), 1);
    framework::FillRows(Need<Node>("Days"), "UIForm/Offers/Day", days,
                        [&](const Ref<Node>& row, int32_t day) {
                            framework::Fill(row)
                                .Text("Number", std::to_string(day))
                                .Usable("", day <= today)
                                .Shown("Chosen", day == _day)
                                .Shown("Lock", day > today)
                                .Shown("RedDot", player.quests->CheckRookieQuestByDay(day));
                        });
}

void RookieQuestPage::ShowQuests() {
    // A copy of that day's chains, so sorting leaves the player's own data in its order.
    _quests = PlayerData::instance().quests->RookieQuests.Get(_day);
    // Stable, so chains with equal places keep the order they came in.
    std::ranges::stable_sort(_quests, {}, &PlaceOf);
    Need<RecyclingList>("Quests")->SetCount(_quests.size());
}

void RookieQuestPage::ShowScore() {
    const auto& quests = *PlayerData::instance().quests;
    ShowBanner(*this, _offer,
               config::Format("{0}: <color=#DEFA55>{1}</color>/{2}", GetString("UI_ArenaScore"),
                              quests.RookieQuestScore(), NextChest()));
    framework::Fill(this).Shown("BtnScore/RedDot", quests.CheckRookieQusetScoreRp());
}

}  // namespace ui
