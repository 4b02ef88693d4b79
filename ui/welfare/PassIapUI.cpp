/*
 * Offers a pass for sale and shows what buying it brings, both at once and in all. Show calls
 * PaidAwards twice, first with the player's medals and then without a limit, so both grids follow
 * the same rules.
 */
#include "ui/welfare/PassIapUI.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "config/tables/quest_award.pb.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/Quests.h"
#include "proto/Records.pb.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/BuyButton.h"

namespace ui {

using player::PlayerData;

COMPONENT(PassIapUI) {
    it.Has("pass", &PassIapUI::pass);
}

void PassIapUI::OnCreate() {
    BaseUIForm::OnCreate();
    Draw(&PassIapUI::Show);
}

// All that is for buyers only, in levels that ask for no more medals: one entry for each thing.
std::vector<Msg::LootObject> PassIapUI::PaidAwards(int64_t medals) const {
    std::vector<Msg::LootObject> sum;
    for (auto& level : PlayerData::instance().quests->LevelsOf(pass)) {
        if (level->require_score() > medals) continue;
        const auto awards = config::AwardsOf(*level);
        // Starts at 1 because a level's first award is free for everybody. Awards of the same type
        // and parameters are added up: 50 from one level and 70 from another become one entry of
        // 120.
        for (size_t i = 1; i < awards.size(); ++i) {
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

void PassIapUI::Show() {
    const auto own = PlayerData::instance().quests->PassOf(pass);
    // A buyer has nothing more to gain at once, so the grid is empty and NothingYet appears, just
    // as for a player who hasn't reached a level with paid awards.
    const auto atOnce = own.isBought ? std::vector<Msg::LootObject>() : PaidAwards(own.medals);
    Need<AwardGrid>("AtOnce")->SetData(atOnce);
    // No score is above INT64_MAX, so no level is skipped.
    Need<AwardGrid>("InAll")->SetData(PaidAwards(INT64_MAX));
    Need<BuyButton>("BtnBuy")->SetData(own.product, !own.isBought);
    framework::Fill(this).Shown("NothingYet", atOnce.empty());
    if (const auto product = config::CfgMgr::GetRecordById<Config::iap>(own.product))
        framework::Fill(this).Text("VIPExp", VipExpText(product->vip_exp()));
}

}  // namespace ui
