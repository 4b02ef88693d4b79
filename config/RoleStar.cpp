/*
 * Reads the needs of the next star from six lists of the script, side by side, and compares them
 * with a player. After gives the needs, and MetBy then answers for each part by itself.
 */
#include "config/RoleStar.h"

#include "config/LuaFunc.h"
#include "proto/Player.pb.h"

namespace config {

std::optional<RoleStar> RoleStar::After(int32_t star) {
    auto& script = LuaFunc::instance();
    const std::vector<int32_t>* lists[] = {
        &script.KRoleHeroStarUpReqRoleLevel, &script.KRoleHeroStarUpReqCopy,
        &script.KRoleHeroStarUpReqChallenge, &script.KRoleHeroStarUpReqMoney,
        &script.KRoleHeroStarUpReqHeroStar,  &script.KRoleHeroStarUpReqHeroLevel};
    const auto at = static_cast<size_t>(star);
    // Each list needs an entry for this star, so the shortest one sets the top: with lengths 10
    // and 8, star 8 has no next.
    for (auto list : lists)
        if (star < 0 || at >= list->size()) return std::nullopt;
    return RoleStar{.level = script.KRoleHeroStarUpReqRoleLevel[at],
                    .copy = script.KRoleHeroStarUpReqCopy[at],
                    .challenge = script.KRoleHeroStarUpReqChallenge[at],
                    .money = script.KRoleHeroStarUpReqMoney[at],
                    .heroStar = script.KRoleHeroStarUpReqHeroStar[at],
                    .heroLevel = script.KRoleHeroStarUpReqHeroLevel[at]};
}

// A copy is passed when the player stands behind it.
RoleStar::Met RoleStar::MetBy(const Msg::PlayerInfo& player, bool hasHero) const {
    // The caller finds out whether a hero fits heroStar and heroLevel; here his answer is only
    // passed on. Stages must be exceeded, so copy 5 needs a player at 6, while level and money may
    // be equal.
    return {.level = player.level() >= level,
            .hero = hasHero,
            .copy = player.copy().copyid() > copy,
            .challenge = challenge < 1 || player.challengecopyid() > challenge,
            .money = player.money() >= money};
}

}  // namespace config
