#pragma once

#include "server/Player.h"

namespace Config {
class heroes_Record;
}

namespace server {

// All heroes of the table with so many stars; camp and class 0 are any.
std::vector<int32_t> HeroesWith(int32_t star, int32_t camp = 0, int32_t classes = 0);

// One of them, by lot. Throws the Refusal when there is none.
int32_t OneOf(const std::vector<int32_t>& heroes);
int32_t SomeHero(int32_t star, int32_t camp = 0, int32_t classes = 0);
int32_t SomeLegend(int32_t star);  // who was born with five stars

// Whether quests count a new hero.
enum class Counts { All, AllButAchievements, None };
// A new hero joins the player, with an id of his own, and stands in the hero book.
Msg::HeroInfo Recruit(Player& player, int32_t staticID, int32_t level = 1,
                      Counts counts = Counts::All);

// The hero book knows him with so many stars.
void EnterBook(Player& player, const Config::heroes_Record& hero);
bool IsInBook(const Player& player, int32_t staticID);  // with however many

// Throws the Refusal when the player has no room for so many more.
void NeedRoomForHeroes(const Player& player, int64_t count);

}  // namespace server
