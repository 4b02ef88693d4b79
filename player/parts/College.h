#pragma once

#include "player/Records.h"

namespace player {

// The hero college: who sits there has the level and tier of the weakest of the five best heroes.
class College {
 public:
    Counts CollegeBlockLastAt;  // unlocked block to the start of its cooldown, 0 for none

    void Fill(const Msg::GetPlayerDataA& msg);  // at each login
    void SetHeroIDInCollege(Formation seats);
    void LeaveCollege(int64_t heroID);

    const Formation& HeroIDInCollege() const { return UpToDate()._seats; }  // hero id to block
    const HeroList& HeroesTop5() const { return UpToDate()._heroesTop5; }
    int32_t HeroCollegeLevel() const { return UpToDate()._heroCollegeLevel; }
    int32_t HeroCollegeTier() const { return UpToDate()._heroCollegeTier; }
    // Asked for each figure of each hero, so those without a seat cost little.
    bool IsHeroInCollege(int64_t heroID) const {
        return _seats.Has(heroID) && HeroIDInCollege().Has(heroID);
    }

    int32_t CollegeUnlockBlockNum() const {
        return static_cast<int32_t>(CollegeBlockLastAt.Size());
    }
    int32_t GetCollegeBlockCD(int32_t index) const;  // seconds; 0 or less once it is over
    bool CheckHeroCollege() const;

 private:
    // Looks for the five best when heroes have changed. They teach, and leave their seats.
    const College& UpToDate() const;

    mutable Formation _seats;
    mutable HeroList _heroesTop5;
    mutable int32_t _heroCollegeLevel = 0, _heroCollegeTier = 0;
    mutable int64_t _lookedAt = -1;  // PlayerBase::Changes
};

}  // namespace player
