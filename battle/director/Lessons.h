#pragma once

namespace battle {

class Campaign;

// What the campaign's first stages teach, while the guide has something left to teach.
class Lessons {
 public:
    static void AfterMob(const Campaign& campaign);
    static void AfterWave(const Campaign& campaign);
    static void AfterBoss();
};

}  // namespace battle
