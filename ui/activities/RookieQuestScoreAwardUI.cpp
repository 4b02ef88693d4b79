/*
 * Lists the score chests of the game config in ascending order and claims one on a tap. ShowChests
 * rebuilds _scores and makes a row for each, so a row's index is also the index of its score. Take
 * relies on that to ask the server for the right chest.
 */
#include "ui/activities/RookieQuestScoreAwardUI.h"

#include <algorithm>

#include "framework/FillRows.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Quests.h"
#include "proto/Activities.pb.h"
#include "proto/Player.pb.h"
#include "ui/activities/ItemRookieQuestScoreAward.h"

namespace ui {

using namespace engine;
using player::PlayerData;

COMPONENT(RookieQuestScoreAwardUI) {}

void RookieQuestScoreAwardUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnRowClick("Chests", "ReceiveBtn/BtnClaim", &RookieQuestScoreAwardUI::Take);
    Draw(&RookieQuestScoreAwardUI::ShowChests);
}

void RookieQuestScoreAwardUI::ShowChests() {
    _scores.clear();
    for (auto& chest : PlayerData::instance().GameConf->rookiequestscoreaward())
        _scores.push_back(chest.key());
    // Map keys come in no promised order.
    std::ranges::sort(_scores);
    framework::FillRows(Need<Node>("Chests"), "UIForm/ItemRookieQuestScoreAward", _scores,
                        [](const Ref<Node>& row, int32_t score) {
                            row->Need<ItemRookieQuestScoreAward>("")->SetData(score);
                        });
}

Routine RookieQuestScoreAwardUI::Take(int index) {
    Msg::GetRookieQuestScoreAwardR wish;
    // Read before the wait, so a redraw that rebuilds _scores meanwhile can't change which chest
    // is asked for.
    wish.set_score(_scores[index]);
    const auto end = co_await player::Answer<Msg::GetRookieQuestScoreAwardA>(wish);
    // Without an answer nothing is shown.
    if (end) framework::TipsMgr::ShowObjectTips(end->awardlist());
}

}  // namespace ui
