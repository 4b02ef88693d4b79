#pragma once

#include <utility>

#include "player/Records.h"

namespace player {

// The saved formations with their auras and fighting power, and the one in use.
class Formations {
 public:
    bool FormationChanged = false;  // the battle's units have yet to follow
    bool TakeChange() { return std::exchange(FormationChanged, false); }  // they do so now

    void Fill(const Msg::GetPlayerDataA& msg);  // at each login
    const engine::OrderedMap<int32_t, Formation>& FormationList() const { return _formations; }
    // None when there is none of that index.
    const Formation* GetFormation(int32_t index) const { return _formations.Find(index); }
    // Where the battle stands decides: trial and hunting boss have formations of their own.
    const Formation* CurrentFormation() const;
    // As requests carry them.
    Msg::FormationInfo CurrentFormationInfo() const;
    Msg::FormationInfo FormationInfoOf(int32_t index) const;
    // Takes a formation that the server has saved.
    void ChangeFormation(const Msg::FormationInfo& fi, int32_t defaultForamtionIndex,
                         int32_t idleFormationIndex, int32_t petID);

    AuraList GetActiveAura(int32_t formationIndex) const;

    int32_t CurFormationUnlockNum() const;
    bool CheckFormation(bool forceCheck) const;  // a place is free and somebody could take it
    bool CheckLineupHeroes() const;

    float GetTeamFighting(int32_t formationIndex) const;
    // Of a formation that is being edited.
    float GetTotalFighting(const HeroData& roleHero, const HeroList& heroList) const;
    float GetTotalFighting(const HeroList& heroList) const;  // who fight without him

    // ---- for the other parts
    HeroList HeroesOf(int32_t formationIndex) const;  // without the role unit
    void SetFormation(int32_t index, Formation formation);
    void LeaveFormations(int64_t heroID);

 private:
    engine::OrderedMap<int32_t, Formation> _formations;
};

}  // namespace player
