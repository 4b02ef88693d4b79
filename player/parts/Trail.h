#pragma once

#include "player/Records.h"

namespace player {

// A hero with what he keeps from battle to battle of the trial tower.
struct TrailHero {
    HeroRef hd;
    int32_t CurHP = 0;
    int32_t CurPower = 0;  // energy for his skill
};

// The trial tower.
class Trail {
 public:
    Kept<Msg::TrailInfo> TrailInfo;  // none before the server has sent it
    engine::OrderedMap<int64_t, TrailHero> TrailSelfHeroes, TrailEnemies;  // own ones with helpers
    Formation TrailSelfFormation, TrailEnemyFormation;
    std::vector<int32_t> TrailBuffs;
    Flags TrailAwardReceived;
    int32_t FoughtStage = 0;  // by the last fight, which may outlive its run

    void SetTrailInfo(const Msg::TrailInfo& ti);
    void SetTrailEnemies(const engine::OrderedMap<int64_t, Msg::TrailHeroRobot>& enemies);
    // What a fight has left of both sides, once the server has taken the report.
    void KeepWounds(const Msg::EndTrailBattleR& report);
    // Who may be sent: those of this run and helpers, then the others in the player's order.
    std::vector<int64_t> Contenders() const;
    // How he stands now: who hasn't fought yet is whole, without energy. No hd: there is no such
    // one.
    TrailHero HeroOf(int64_t id) const;
    bool HasFallen() const;
    void LineUp(const Msg::StartTrailBattleA& msg);  // for a fight that begins
    const AuraList& AuraTrailFormation() const { return _auraTrailFormation; }
    bool CheckTrail() const;

    // Parts of the record; without one they read as none or 0 and take nothing.
    Kept<Msg::PetInfo> TrailPetInfo() const;
    void SetTrailPetInfo(const Msg::PetInfo& pet);  // without an id: none fights
    int32_t TrailCurStage() const;
    void SetTrailCurStage(int32_t stage);
    int32_t TrailItem() const;
    void SetTrailItem(int32_t count);

    // Opens the trial's screen, and fetches the run before if it isn't known.
    void RequestTrailInfo();
    void LeaveTrail(int64_t heroID);  // he is gone for good

 private:
    AuraList _auraTrailFormation;
};

}  // namespace player
