// The player's own unit: its stars, its armours and their forge, and what the player shows
// of himself beside it.
#include <algorithm>

#include "config/HeroBook.h"
#include "config/LuaFunc.h"
#include "config/RoleStar.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip_role.pb.h"
#include "proto/Maps.h"
#include "proto/Role.pb.h"
#include "server/Answers.h"
#include "server/Purse.h"
#include "server/Studies.h"
#include "server/Unlocks.h"

namespace server {
namespace {

// Raises the stars and armour of the player's unit and changes what he shows of himself. The
// requests check their condition first, then take the price where there is one, and change the
// player last, so a refusal on the way leaves him as he was. The notices at the end have no
// answer: they ignore what he doesn't own and clear the marks of new things.
bool HasHero(const Player& player, int32_t star, int32_t level) {
    return std::ranges::any_of(player.heroes.herolist(), [&](auto& hero) {
        // One hero must meet both demands; the stars of one and the level of another don't add up.
        // The level is the one that InFights gives him.
        return config::StarOf(hero.staticid()) >= star && InFights(player, hero).level() >= level;
    });
}

}  // namespace

ANSWER(RoleHeroStarUpR, RoleHeroStarUpA) {
    // After the highest star there is no next one, which is the first refusal below.
    const auto next = config::RoleStar::After(player.info.star());
    if (!next) throw Refusal(Msg::ERR_RoleHeroMaxStar);
    if (!next->MetBy(player.info, HasHero(player, next->heroStar, next->heroLevel)).All())
        throw Refusal(Msg::ERR_RoleHeroStarUpReqNotSatisfy);
    Purse(player).Take(Msg::EObject_Money, next->money);
    player.info.set_star(player.info.star() + 1);
    answer.set_newstar(player.info.star());
    answer.set_consumemoney(next->money);
}

ANSWER(RoleHeroChangeArmorR, RoleHeroChangeArmorA) {
    const auto& unlocks = config::LuaFunc::instance().KRoleHeroArmorUnlockCopy;
    const int32_t armor = request.armorid();
    // Armours count from 1 and the list from 0, so armour 1 looks at the first entry. The range is
    // tested first, which keeps the index valid. The stage must lie beyond the one listed: with
    // 105 in the list, 105 is still refused and 106 will do.
    if (armor < 1 || armor > std::ssize(unlocks) ||
        player.info.copy().copyid() <= unlocks[static_cast<size_t>(armor - 1)])
        throw Refusal(Msg::ERR_RoleHeroArmorUnlock);
    player.info.set_armorid(armor);
    answer.set_armorid(armor);
}

ANSWER(RoleHeroArmorLevelUpR, RoleHeroArmorLevelUpA) {
    constexpr int32_t KStepsOfStage = 6;
    NeedOpen(player, Msg::EGameFunction_RoleArmorUpgrade);
    // Six levels share a row: levels 0 to 5 use row 1, levels 6 to 11 use row 2. The step from 5
    // to 6 is thus still paid by row 1. When the rows run out the request is refused, so the table
    // sets the highest level.
    const auto stage = config::CfgMgr::GetRecordById<Config::equip_role>(
        player.info.armorlevel() / KStepsOfStage + 1);
    if (!stage) throw Refusal(Msg::ERR_LogicErr);
    Purse(player).Take(Msg::EObject_ForgeStone, stage->forge_stone());
    player.info.set_armorlevel(player.info.armorlevel() + 1);
    answer.set_newarmorlevel(player.info.armorlevel());
    answer.set_forgestoneconsume(stage->forge_stone());
}

// ---------------------------------------------------------------- titles, portraits, frames

// What he doesn't have isn't worn; 0 is nothing.
NOTICE(SyncChangeShowTitle) {
    // An id that he lacks is passed over in silence and the title worn so far stays.
    if (!notice.titleid() || proto::EntryOf(player.data.titlelist(), notice.titleid()))
        player.info.set_showtitle(notice.titleid());
}
NOTICE(SyncChangeShowPortrait) {
    if (!notice.portraitid() || proto::EntryOf(player.data.portraitlist(), notice.portraitid()))
        player.info.set_showportrait(notice.portraitid());
}
NOTICE(SyncChangeShowFrame) {
    if (!notice.frameid() || proto::EntryOf(player.data.framelist(), notice.frameid()))
        player.info.set_showframe(notice.frameid());
}

NOTICE(SyncKnowNewTitle) {
    // A title's value is a message with a mark of its own among other things, so only the mark is
    // cleared.
    if (auto title = proto::EntryOf(*player.data.mutable_titlelist(), notice.titleid()))
        title->mutable_value()->set_isnew(false);
}
NOTICE(SyncKnowNewPortrait) {
    // Here the value itself is the mark of being new. False means seen, not lost: the entry stays,
    // and owning a portrait is judged by the entry alone.
    if (auto portrait = proto::EntryOf(*player.data.mutable_portraitlist(), notice.portraitid()))
        portrait->set_value(false);
}
NOTICE(SyncKnowNewFrame) {
    if (auto frame = proto::EntryOf(*player.data.mutable_framelist(), notice.frameid()))
        frame->set_value(false);
}

}  // namespace server
