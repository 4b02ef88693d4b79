#pragma once

#include <set>
#include <vector>

#include "player/Records.h"

namespace player {

// The errands on the player's board, and who is away on one.
class Missions {
 public:
    Records<int32_t, Msg::HeroMission> HeroMissions;  // by mission id

    void SetHeroMissions(const std::vector<Msg::HeroMission>& missions);
    std::set<int64_t> HeroIDInMission() const;  // also on those that are over and not collected

    bool IsCompleted(const Msg::HeroMission& mission) const;
    bool CheckHeroMission() const;  // one is over

    // The board keeps a locked one when the others are replaced.
    void SetLocked(int32_t missionID, bool isLocked);
    // New errands take the place of those that nobody is sent for or keeps.
    static bool CanBeReplaced(const Msg::HeroMission& mission);
    // How many would be replaced now, and for how many diamonds.
    int32_t CanRefreshNum() const;
    int32_t RefreshVrmb() const;
    // Shown as the price, in diamonds, of ending one at once.
    static int32_t SpeedUpVrmb(const Config::hero_mission_Record& record);
    // The day's film makes errands of middling grades end at once.
    bool IsSpedUpByAd(const Config::hero_mission_Record& record) const;
};

}  // namespace player
