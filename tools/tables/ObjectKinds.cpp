#include "tools/tables/ObjectKinds.h"

#include <algorithm>
#include <array>

namespace {

// Indexed by TObjectType.
constexpr std::array<const char*, 41> KWords = {
    "none",         "money",          "exp",         "upgrade_point", "diamond",
    "hero",         "fragment",       "equip",       "skill_book",    "magic_dust",
    "trail_point",  "trail_item",     "advance_exp", "base_scroll",   "heroic_scroll",
    "base_mission", "heroic_mission", "soul_stone",  "miracle_gem",   "miracle_shard",
    "friend_gift",  "pvp_ticket",     "skill_stuff", "normal_chip",   "advanced_chip",
    "reputation",   "lucky_coin",     "soldier",     "guild_coin",    "guild_exp",
    "pet_exp",      "pet_stone",      "medal",       "item",          "wonder_gem",
    "forge_stone",  "college_money",  "trail_medal", "portrait",      "frame",
    "title"};

}  // namespace

int ObjectKind(const std::string& word) {
    const auto found = std::find(KWords.begin(), KWords.end(), word);
    if (found != KWords.end()) return int(found - KWords.begin());
    const bool number = !word.empty() && word.size() < 7 &&
                        word.find_first_not_of("0123456789") == std::string::npos;
    return number ? std::stoi(word) : -1;
}

bool HasParameters(int kind) {
    const auto word = ObjectWord(kind);
    constexpr std::array KChosen = {"hero", "fragment", "equip", "skill_book",
                                    "item", "portrait", "frame", "title"};
    return std::find(KChosen.begin(), KChosen.end(), word) != KChosen.end();
}

std::string ObjectWord(int kind) {
    const bool known = kind >= 0 && kind < int(KWords.size());
    return known ? KWords[kind] : std::to_string(kind);
}
