#include "server/Lessons.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy_extra_award.pb.h"
#include "engine/core/Lists.h"
#include "proto/Maps.h"
#include "server/Figures.h"
#include "server/Unlocks.h"

namespace server {
namespace {

bool AwaitsMilestone(const Player& player) {
    const auto& received = player.data.copyextraawardidreceived();
    return std::ranges::any_of(config::CfgMgr::GetTable<Config::copy_extra_award>()->records(),
                               [&](auto& milestone) {
                                   return milestone.copy_id() < player.info.copy().copyid() &&
                                          !std::ranges::count(received, milestone.id());
                               });
}

bool CanRiseTier(const Player& player) {
    const auto& prices = config::LuaFunc::instance().KHeroTierUpAdvanceExp;
    return std::ranges::any_of(player.heroes.herolist(), [&](auto& hero) {
        return IsReadyForTier(hero) &&
               player.info.heroadvanceexp() >= engine::DecidingAt(prices, hero.tier());
    });
}

template <Msg::TGameFunction Function>
bool Opens(const Player& player) {
    return IsOpen(player, Function);
}

struct Rule {
    Msg::TGuideStep step;
    bool (*fits)(const Player&);
};
constexpr Rule KRules[] = {
    {Msg::EGuideStep_CopyExtraAward2, AwaitsMilestone},
    {Msg::EGuideStep_HeroTierUp, CanRiseTier},
    {Msg::EGuideStep_Shop, Opens<Msg::EGameFunction_Shop>},
    {Msg::EGuideStep_EquipCompose, Opens<Msg::EGameFunction_EquipCompose>},
    {Msg::EGuideStep_Wheel, Opens<Msg::EGameFunction_Wheel>},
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
