/*
 * Shows what buying the trial's pass brings: the paid awards already reached, those of the whole
 * pass, and the buy button. Show builds both lists with PaidAwards, once up to the player's medals
 * and once without a limit.
 */
#include "ui/copies/trial/TrailPassIapUI.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "config/tables/quest_award.pb.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/Quests.h"
#include "proto/Daily.pb.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/BuyButton.h"

namespace ui {

using config::CfgMgr;
using framework::GetString;

COMPONENT(TrailPassIapUI) {}

namespace {

constexpr int32_t KTrailPass = 4;  // as quest_award has it

const std::string& Product() {
    return config::GameConfigManager::instance().QuestTrailPassProductID;
}

// All that is for buyers only, in rows that ask for no more medals: one entry for each thing.
std::vector<Msg::LootObject> PaidAwards(int64_t medals) {
    std::vector<Msg::LootObject> sum;
    const auto rows = CfgMgr::GetTable<Config::quest_award>();
    for (auto& row : rows->records()) {
        if (row.type() != KTrailPass || row.require_score() > medals) continue;
        const auto awards = config::AwardsOf(row);
        // Award 0 is the free one, as in ItemTrailPass, so the sum starts at 1. A row with a
        // single award adds nothing.
        for (size_t i = 1; i < awards.size(); ++i) {
            // Awards are the same thing when their type and all three params agree. If rows at 10
            // and 20 medals pay 50 and 30 of one thing, the result is one entry of 80, or of 50
            // when medals is 15.
            const auto same = std::ranges::find_if(sum, [&](auto& other) {
                return other.objtype() == awards[i].objtype() &&
                       other.param1() == awards[i].param1() &&
                       other.param2() == awards[i].param2() && other.param3() == awards[i].param3();
            });
            if (same == sum.end())
                sum.push_back(awards[i]);
            else
                same->set_num(same->num() + awards[i].num());
        }
    }
    return sum;
}

}  // namespace

void TrailPassIapUI::OnCreate() {
    BaseUIForm::OnCreate();
    Draw(&TrailPassIapUI::Show);
}

void TrailPassIapUI::Show() {
    const auto& quests = *player::PlayerData::instance().quests;
    // The list is empty for an owner of the pass as well as for a player who has reached no paid
    // award; NothingYet shows in both cases.
    const auto atOnce = quests.HasTrailPass() ? std::vector<Msg::LootObject>()
                                              : PaidAwards(quests.LootQuests2->loopquest2money());
    Need<AwardGrid>("AtOnce")->SetData(atOnce);
    Need<AwardGrid>("InAll")->SetData(PaidAwards(INT64_MAX));
    Need<BuyButton>("BtnBuy")->SetData(Product());
    framework::Fill(this).Shown("NothingYet", atOnce.empty());
    if (const auto product = CfgMgr::GetRecordById<Config::iap>(Product()))
        framework::Fill(this).Text(
            "VIPExp", config::Format("{0} +{1}", GetString("UI_VipExp"), product->vip_exp()));
}

}  // namespace ui
