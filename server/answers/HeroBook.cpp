// The hero book: pages are opened, and raised as far as the player's heroes of that kind have come.
#include "config/HeroBook.h"

#include <algorithm>

#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Unlocks.h"

namespace server {
namespace {

Msg::HeroBookUnit& NeedPage(Player& player, int32_t id) {
    NeedOpen(player, Msg::EGameFunction_HeroBook);
    auto page = proto::EntryOf(*player.heroes.mutable_herobookinfo(), id);
    if (!page) throw Refusal(Msg::ERR_HeroBookNotUnlock);
    return *page->mutable_value();
}

}  // namespace

ANSWER(HeroBookActiveR, HeroBookActiveA) {
    auto& page = NeedPage(player, request.herobookid());
    if (page.level() > 0) throw Refusal(Msg::ERR_HeroBookActived);
    page.set_level(1);
    *answer.mutable_hbu() = page;
}

ANSWER(HeroBookLevelUpR, HeroBookLevelUpA) {
    auto& page = NeedPage(player, request.herobookid());
    if (page.level() == 0) throw Refusal(Msg::ERR_HeroBookNotActive);
    if (page.level() >= std::min(page.curtopstar(), config::TopBookLevelOf(page.herobookid())))
        throw Refusal(Msg::ERR_HeroBookMaxLevel);
    page.set_level(page.level() + 1);
    *answer.mutable_hbu() = page;
}

}  // namespace server
