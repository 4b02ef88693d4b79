#pragma once

#include <unordered_set>

#include "player/Records.h"

namespace player {

// The player's heroes as a collection: who comes and goes, their order, star-ups. One
// hero is HeroData.
class Heroes {
 public:
    // First the current formation by grid position, then the others, the strongest first.
    HeroList SortedHeroList() const;

    // None when he is owned already.
    HeroRef AddHeroToUnBattle(const Msg::HeroInfo& hero);
    HeroList AddHeroesToUnBattle(const std::vector<Msg::HeroInfo>& heroes);
    void DeleteHeroes(const std::vector<int64_t>& heroIDs);
    // Quests count a new hero, and the analytics hear where he came from.
    void TellOfNewHero(const Config::heroes_Record& hero, const std::string& source,
                       bool isAchievement = true) const;

    // ---- what needs no answer: it counts at once, and the server is told (Growth.cpp)
    bool LevelUp(HeroData& hero);  // if he can and the player can pay
    void SetLocked(const HeroData& hero, bool isLocked);

    // Whether the worthless ones go by themselves after a summon.
    void SetAutoDecompose(bool on);

    bool IsSameHero(const HeroData& hd1, const HeroData& hd2) const;  // at whatever star
    bool CheckHasHeroByStarAndLevel(int32_t star, int32_t level) const;
    bool CheckHeroDecompose() const;
    bool Is5StarHeroDecompose() const;
    bool IsHeroCanStarUp(const HeroData& heroData) const;
    bool CheckHeroStarUp(bool ignoreSameCamp) const;
    // All of whom IsHeroCanStarUp is true, in one go.
    std::unordered_set<int64_t> HeroesForStarUp() const;

 private:
    HeroRef AddNewHero(const Msg::HeroInfo& hero);
};

}  // namespace player
