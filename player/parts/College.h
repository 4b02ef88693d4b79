#pragma once

#include "player/Records.h"

namespace player {

// The hero college: who sits there has the level and tier of the weakest of the five best heroes.
class College {
 public:
    Formation HeroIDInCollege;  // hero id to block
    Counts CollegeBlockLastAt;  // unlocked block to the start of its cooldown, 0 for none

    void Fill(const Msg::GetPlayerDataA& msg);  // at each login
    // After a change of level, tier or star; heroes who come or go call it themselves.
    void RefreshHeroesCollege();
    static bool sortHeroForColloge(const HeroData& hd1, const HeroData& hd2);
    // Whoever came or left has other talents at once.
    void SetHeroIDInCollege(Formation seats);
    const HeroList& HeroesTop5() const { return _heroesTop5; }
    int32_t HeroCollegeLevel() const { return _heroCollegeLevel; }
    int32_t HeroCollegeTier() const { return _heroCollegeTier; }
    bool IsHeroInCollege(int64_t heroID) const { return HeroIDInCollege.Has(heroID); }

    int32_t CollegeUnlockBlockNum() const {
        return static_cast<int32_t>(CollegeBlockLastAt.Size());
    }
    int32_t GetCollegeBlockCD(int32_t index) const;  // seconds; 0 or less once it is over
    bool CheckHeroCollege() const;

 private:
    HeroList _heroesTop5;
    int32_t _heroCollegeLevel = 0, _heroCollegeTier = 0;
};

}  // namespace player
