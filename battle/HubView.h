#pragma once

#include <cstdint>
#include <functional>

#include "engine/core/Math.h"

namespace Msg {
enum TBattleType : int;
}

namespace battle {

// What the main screen shows when the battle tells it. It fills this from its creation to its end;
// until then nobody looks.
class HubView {
 public:
    virtual ~HubView() = default;

    // ---- told by the fight, as its state changes
    virtual void ArrivesAtFight() {}                  // its place is there, still behind black
    virtual void FightBegins(Msg::TBattleType) {}     // its units stand
    virtual void CampaignIsBack(Msg::TBattleType) {}  // from that fight
    virtual void HoldTouches(bool /*held*/) {}
    virtual void LeaderArrives() {}  // from elsewhere: the guide may have something to say

    // ---- told by the director
    virtual void FoeFell(const engine::Vec3& /*place*/) {}
    virtual void StageBegins(int32_t /*copy*/) {}
    // Shows the way on the map, then calls back.
    virtual void RegionBegins(int32_t /*copy*/, std::function<void()> then) { then(); }

    virtual bool IsInCity() const { return false; }
    virtual bool IsInGuild() const { return false; }
    virtual bool IsReading() const { return false; }  // a page or window is open

    static HubView& Nobody() {
        static HubView nobody;
        return nobody;
    }
};

}  // namespace battle
