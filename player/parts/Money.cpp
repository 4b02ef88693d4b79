// The part of Bag for money, diamonds and the role's experience with its levels.
#include <algorithm>
#include <limits>

#include "config/tables/CfgMgr.h"
#include "config/tables/upgrade_exp.pb.h"
#include "engine/core/Log.h"
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "player/units/HeroData.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"

using config::CfgMgr;

namespace player {

// The amount is the one the caller passed in, not the difference that it made to the balance.
static void Report(const char* event, int64_t amount, const std::string& reason,
                   int32_t price = 0) {
    Reports::Current().SendEvent(event, {amount, Reports::NameOf(reason), price});
}

void Bag::AddMoney(int64_t money, Msg::TMoneyAddType addType, bool refreshCurrencies,
                   int32_t price) {
    auto& info = Change(PlayerData::instance().PlayerInfo);
    info.set_money(Counted(info.money(), money));
    // With refreshCurrencies false the balance changes without a notice, so the screens learn of
    // it only when something else posts one.
    if (refreshCurrencies) Post(NotificationMsg::PlayerInfoChange);
    Report("get_coins", money, Msg::TMoneyAddType_Name(addType), price);
}

void Bag::SubMoney(int64_t money, Msg::TMoneySubType subType) {
    auto& info = Change(PlayerData::instance().PlayerInfo);
    constexpr int64_t KMost = std::numeric_limits<int64_t>::max();
    // The lowest int64_t has no positive counterpart, and negating it would overflow. The limit
    // raises it by one to -KMost, whose negation is KMost.
    info.set_money(Counted(info.money(), -std::max(money, -KMost)));
    Post(NotificationMsg::PlayerInfoChange);
    Report("cost_coins", money, Msg::TMoneySubType_Name(subType));
}

void Bag::AddVrmb(int32_t vrmb, Msg::TVRmbAddType addType, bool refreshCurrencies, int32_t price) {
    auto& info = Change(PlayerData::instance().PlayerInfo);
    info.set_vrmb(Counted(info.vrmb(), vrmb));
    if (refreshCurrencies) Post(NotificationMsg::PlayerInfoChange);
    Report("get_diamond", vrmb, Msg::TVRmbAddType_Name(addType), price);
}

void Bag::SubVrmb(int32_t vrmb, Msg::TVRmbSubType subType) {
    auto& info = Change(PlayerData::instance().PlayerInfo);
    // Widened before the minus sign, since the negated lowest int32_t, 2147483648, fits only in 64
    // bits.
    info.set_vrmb(Counted(info.vrmb(), -int64_t{vrmb}));
    Post(NotificationMsg::PlayerInfoChange);
    Report("cost_diamond", vrmb, Msg::TVRmbSubType_Name(subType));
}

// ---------------------------------------------------------------- levels

// The last level keeps what is left: there is no next one to rise to.
void Bag::RoleHeroGainExp(int32_t exp) {
    auto& player = PlayerData::instance();
    auto& info = Change(player.PlayerInfo);
    int32_t before = info.level();
    info.set_exp(Counted(info.exp(), exp));
    // One gain can raise several levels, each paid for from the experience. If level 3 needs 100
    // and level 4 needs 200, then 80 plus a gain of 150 makes 230, which leaves 130 at level 4 and
    // stops there.
    while (true) {
        auto row = CfgMgr::GetRecordById<Config::upgrade_exp>(info.level());
        // The next level's row is looked up before anything is subtracted, so experience is never
        // spent on a level that doesn't exist.
        if (!row || info.exp() < row->player_exp() ||
            !CfgMgr::GetRecordById<Config::upgrade_exp>(info.level() + 1))
            break;
        info.set_exp(info.exp() - row->player_exp());
        info.set_level(info.level() + 1);
        engine::Log::Info("RoleHeroGainExp levelup: {}", info.level());
        // Each level is reported by itself: from 3 to 5 sends 3 to 4, then 4 to 5.
        Reports::Current().SendEvent("level_up", {info.level() - 1, info.level()});
        Reports::Current().SendUserSet("level", info.level());
    }
    // Experience that brings no level ends here, without touching the hero or counting a deed.
    if (info.level() == before) return;
    if (player.RoleHero) player.RoleHero->SetLevel(info.level());
    int32_t gained = info.level() - before;
    // Unlike the reports above, the deed comes once, with the number of levels as its count.
    Did(Deed::LevelsGained, {.count = gained});
    player.TarnQuickSdkUpdateRole();
}

}  // namespace player
