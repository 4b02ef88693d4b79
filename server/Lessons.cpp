/*
 * Picks at most one guide step for a login. LessonAtLogin walks KRules from the top and takes the
 * first step that isn't learned yet and whose condition fits the player. The conditions only read
 * his data and the tables, so asking changes nothing, and a step that is passed over today can be
 * named at a later login.
 */
#include "server/Lessons.h"

#include <algorithm>
#include <ranges>

#include "config/HeroBook.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/copy_extra_award.pb.h"
#include "config/tables/equip.pb.h"
#include "engine/core/Lists.h"
#include "proto/Maps.h"
#include "server/Figures.h"
#include "server/Power.h"
#include "server/Unlocks.h"
#include "server/Weeks.h"

namespace server {
namespace {

bool AwaitsMilestone(const Player& player) {
    const auto& received = player.data.copyextraawardidreceived();
    return std::ranges::any_of(config::CfgMgr::GetTable<Config::copy_extra_award>()->records(),
                               [&](auto& milestone) {
                                   // The comparison is strict because the player's own stage is
                                   // the one still before him: at stage 120 a milestone of stage
                                   // 119 counts, one of 120 doesn't.
                                   return milestone.copy_id() < player.info.copy().copyid() &&
                                          !std::ranges::count(received, milestone.id());
                               });
}

bool CanRiseTier(const Player& player) {
    // One hero is enough, but he needs both: readiness, and a stock of experience that covers the
    // price for his present tier.
    const auto& prices = config::LuaFunc::instance().KHeroTierUpAdvanceExp;
    return std::ranges::any_of(player.heroes.herolist(), [&](auto& hero) {
        return IsReadyForTier(hero) &&
               player.info.heroadvanceexp() >= engine::DecidingAt(prices, hero.tier());
    });
}

// Open, and he hasn't looked at it by himself.
template <Msg::TGameFunction Function>
bool IsNew(const Player& player) {
    return std::ranges::count(player.data.unlockedfunctionlist(), Function) > 0;
}

// The page of the forge opens on the plainest weapon, for which all material is put in.
bool CanForge(const Player& player) {
    const auto pieces = config::CfgMgr::GetTable<Config::equip>();
    const auto first = std::ranges::find_if(pieces->records(), [](auto& piece) {
        return piece.forward_id() && piece.location_type() == Msg::EEquipLocationType_Weapon;
    });
    if (first == pieces->records().end() || !IsNew<Msg::EGameFunction_EquipCompose>(player))
        return false;
    // At least 1, as the next line divides by it.
    const int32_t needed = std::max(1, config::LuaFunc::instance().KEquipComposeMaterialNum);
    // Whole pieces only: 17 of the material at 5 each make 3, and the money must cover all 3. The
    // product is taken in 64 bits since two 32-bit factors can exceed 32.
    const int32_t times = proto::ValueOf(player.data.equipbaglist(), first->forward_id()) / needed;
    return times > 0 && player.info.money() >= int64_t{times} * first->compose_money();
}

// The next boss is too strong, and somebody at home has more stars than one who fights. Later that
// is the player's own choice. Once a day is enough: each lost connection ends in a login, too.
bool LeavesStarsAtHome(const Player& player) {
    constexpr int32_t KLastWithHint = 520;
    const int32_t stage = player.info.copy().copyid();
    // The login time must still be that of the previous login here. Once the present one is
    // stored, DaysSince gives 0 and the hint never comes.
    if (stage > KLastWithHint || DaysSince(player.info.logintimestamp()) == 0 ||
        !IsOpen(player, Msg::EGameFunction_HeroDecompose) ||
        PowerOf(player) >= config::CfgMgr::NeedRecordById<Config::copy>(stage)->reference_power())
        return false;
    const auto team = proto::ValueOf(player.data.formationmap(), player.info.idleformation());
    std::vector<int32_t> fighting, waiting;
    for (auto& hero : player.heroes.herolist())
        (proto::EntryOf(team.formation(), hero.id()) ? fighting : waiting)
            .push_back(hero.staticid());
    // The weakest fighter is read as fighting[0] below, so there has to be one.
    if (fighting.empty()) return false;
    // Lowest star first, which puts the one to be replaced at the front.
    std::ranges::sort(fighting, {}, config::StarOf);
    // Tries to swap the weakest fighter for somebody waiting. The newcomer needs more stars and
    // mustn't be the same hero as one who stays, since NeedLineUp refuses such a pair. The weakest
    // himself is left out of that check: a better copy of him may take his place. With fighters of
    // 3, 4 and 5 stars, a waiting hero of 4 fits unless he is a copy of the second or third.
    return std::ranges::any_of(waiting, [&](int32_t comes) {
        return config::StarOf(comes) > config::StarOf(fighting[0]) &&
               std::ranges::none_of(fighting | std::views::drop(1), [&](int32_t stays) {
                   return config::BookIdOf(stays) == config::BookIdOf(comes);
               });
    });
}

struct Rule {
    Msg::TGuideStep step;
    bool (*fits)(const Player&);
};
// The order is the priority: if several rules fit, the upper one wins, and those below wait until
// its step is learned or no longer fits.
constexpr Rule KRules[] = {
    {Msg::EGuideStep_ChangeFormationLocal, LeavesStarsAtHome},
    {Msg::EGuideStep_CopyExtraAward2, AwaitsMilestone},
    {Msg::EGuideStep_HeroTierUp, CanRiseTier},
    {Msg::EGuideStep_Shop, IsNew<Msg::EGameFunction_Shop>},
    {Msg::EGuideStep_EquipCompose, CanForge},
    {Msg::EGuideStep_Wheel, IsNew<Msg::EGameFunction_Wheel>},
};
constexpr int32_t KFirstWithThem = 107;  // before, the stages have enough to teach

}  // namespace

Msg::TGuideStep LessonAtLogin(const Player& player) {
    const auto& learned = player.data.guidestatus();
    if (learned.empty() || player.info.copy().copyid() < KFirstWithThem)
        return Msg::EGuideStep_NULL;
    for (auto& rule : KRules)
        if (!proto::EntryOf(learned, rule.step) && rule.fits(player)) return rule.step;
    return Msg::EGuideStep_NULL;
}

}  // namespace server
