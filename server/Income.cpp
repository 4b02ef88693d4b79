/*
 * Turns a span of idling into loot: the idle figures of the player's stage are scaled to the
 * seconds, raised by the percentage for his VIP level and cut to whole numbers.
 */
#include "server/Income.h"

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy_loot.pb.h"
#include "engine/core/Lists.h"

namespace server {
namespace {

constexpr double KPeriod = 5;  // the table's figures are for so many seconds

}  // namespace

std::vector<Msg::LootObject> IncomeOf(const Player& player, int64_t seconds) {
    const auto stage =
        config::CfgMgr::NeedRecordById<Config::copy_loot>(player.info.copy().idlecopyid());
    auto& script = config::LuaFunc::instance();
    std::vector<Msg::LootObject> income;
    auto add = [&](Msg::TObjectType kind, double figure, const std::vector<int32_t>& additions) {
        const int addition = engine::ShownAt(additions, player.info.viplevel());  // in percent
        auto& object = income.emplace_back();
        object.set_objtype(kind);
        // A figure of 10 over 3600 seconds with an addition of 20 gives 10 * 720 * 120 / 100 =
        // 8640. The cast drops the fraction.
        object.set_num(
            static_cast<int32_t>(figure * (double(seconds) / KPeriod) * (100 + addition) / 100));
        // Whatever came to less than one leaves the list again, so the result can be empty.
        if (object.num() == 0) income.pop_back();
    };
    add(Msg::EObject_Money, stage->idle_money(), script.KVipOfflineMoneyAddition);
    add(Msg::EObject_Exp, stage->idle_exp(), script.KVipOfflineExpAddition);
    add(Msg::EObject_UpgradePoint, stage->idle_upgrade_point(), script.KVipOfflineUpAddition);
    return income;
}

}  // namespace server
