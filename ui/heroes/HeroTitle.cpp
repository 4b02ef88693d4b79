/*
 * Finds a hero's title through his book page: the first hero of the page lends it, so all on that
 * page share one.
 */
#include "ui/heroes/HeroTitle.h"

#include "config/HeroBook.h"
#include "config/tables/heroes.pb.h"
#include "framework/GetString.h"
#include "player/StaticData.h"

namespace ui {

std::string TitleOfHero(int32_t staticID) {
    const auto heroes = player::StaticData::HeroesOfBook(config::BookIdOf(staticID));
    const std::string key = heroes.empty() ? "" : heroes.front()->title();
    return key.empty() || key == "0" ? "" : framework::GetString(key);
}

}  // namespace ui
