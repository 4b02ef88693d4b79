// The part of Quests for its two passes. Medals open their levels; each season begins anew.
#include <algorithm>

#include "config/GameConfigManager.h"
#include "config/QuestAwards.h"
#include "config/tables/CfgMgr.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/parts/Purchases.h"
#include "player/parts/Quests.h"
#include "player/parts/RedDots.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"

namespace player {
namespace {

const config::GameConfigManager& Build() {
    return config::GameConfigManager::instance();
}

bool HasBegun(config::TQuestAwardType pass) {
    // A pass starts by the player's own age in days since creation, not by a date common to all.
    return config::HasPassBegun(pass, PlayerData::instance().serverTime->GetDayFromCreate());
}

bool HasClaim(const Quests& quests, int32_t type) {
    const auto pass = quests.PassOf(type);
    return std::ranges::any_of(quests.LevelsOf(type), [&](auto& level) {
        const int32_t claim = pass.claims.Get(level->id());
        // A level has up to two claims, a free one and one for buyers. With 320 medals, a level
        // that needs 300 counts if nothing is claimed; once the free part is claimed, it counts
        // only for a bought pass.
        return level->require_score() <= pass.medals &&
               (claim == config::Nothing || (claim == config::Free && pass.isBought));
    });
}

bool HasDot(const Quests& quests, config::TQuestAwardType type, Msg::TDailyRedPointType daily) {
    auto& player = PlayerData::instance();
    // Recharging must be unlocked and the pass begun before either reason for a dot is looked at,
    // so medals gathered earlier show nothing.
    return player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_IAP) && HasBegun(type) &&
           (player.redDots->CheckDailyRedPoint(daily) || HasClaim(quests, type));
}

}  // namespace

// Puts both passes into one form, so that HasClaim and the like needn't know which message holds
// them. It is built anew at each call and doesn't follow later changes.
Quests::Pass Quests::PassOf(int32_t type) const {
    if (type == config::TrailPass)
        return {.product = Build().QuestTrailPassProductID,
                .medals = LootQuests2->loopquest2money(),
                .end = LootQuests2->loopquest2moneyendtime(),
                .isBought = LootQuests2->loopquest2isbattlepass() != 0,
                .claims = proto::ToMap(LootQuests2->loopquest2moneyget())};
    // Any type other than TrailPass ends up here, so a wrong type silently yields the battle pass.
    return {.product = Build().QuestBattlePassProductID,
            .medals = LootQuests->loopquestmoney(),
            .end = LootQuests->loopquestmoneyendtime(),
            .isBought = LootQuests->loopquestisbattlepass() != 0,
            .claims = proto::ToMap(LootQuests->loopquestmoneyget())};
}

bool Quests::IsLoopQuestsMoneyUnlocked() const {
    return HasBegun(config::BattlePass);
}

bool Quests::IsLoopQuests2MoneyUnlocked() const {
    return HasBegun(config::TrailPass);
}

bool Quests::CheckBattlePass() const {
    return HasDot(*this, config::BattlePass, Msg::EDailyRedPointType_BattlePass);
}

bool Quests::CheckTrailPass() const {
    return HasDot(*this, config::TrailPass, Msg::EDailyRedPointType_TrailPass);
}

// ---------------------------------------------------------------- what the server tells

PUSH(LoopQuestMoneyReset) {
    auto& player = PlayerData::instance();
    // The new season starts with no medals and an unbought pass. The claims have to be reset with
    // them, or levels claimed last season would stay claimed in this one.
    auto& pass = Change(player.quests->LootQuests);
    pass.set_loopquestmoneyendtime(msg.loopquestmoneyendtime());
    pass.set_loopquestmoney(0);
    pass.set_loopquestisbattlepass(0);
    // The claims are looked up in the award table because only those of the battle pass begin
    // anew. Entries of another type, or without a row, keep their value.
    for (auto& claim : *pass.mutable_loopquestmoneyget()) {
        const auto award = config::CfgMgr::GetRecordById<Config::quest_award>(claim.key());
        if (award && award->type() == config::BattlePass) claim.set_value(config::Nothing);
    }
    player.purchases->AllowAgain(Build().QuestBattlePassProductID);
}

PUSH(LoopQuest2MoneyReset) {
    auto& player = PlayerData::instance();
    auto& pass = Change(player.quests->LootQuests2);
    pass.set_loopquest2moneyendtime(msg.loopquest2moneyendtime());
    pass.set_loopquest2money(0);
    pass.set_loopquest2isbattlepass(0);
    // Here every claim is reset without a look at its type. The keys stay in the map and just
    // their values go back to Nothing.
    for (auto& claim : *pass.mutable_loopquest2moneyget()) claim.set_value(config::Nothing);
    player.purchases->AllowAgain(Build().QuestTrailPassProductID);
}

}  // namespace player
