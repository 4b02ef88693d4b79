#pragma once

#include "player/Records.h"

namespace player {

// The elder dragon, which all players hunt: the player's formation, his helpers and the ranking.
class HuntingBoss {
 public:
    using HuntingAuraList = RecordList<Config::aura_hunting_Record>;

    Kept<Msg::HuntingBossInfo> HuntingInfo;  // none before the server has sent it
    std::vector<Kept<Msg::RankHuntingBossHure>> RankPlayerList;
    int32_t SelfRank = 0;

    const Formation& HuntingFormation() const { return _huntingFormation; }
    const AuraList& AuraHuntingFormation() const { return _auraHuntingFormation; }
    Kept<Msg::PetInfo> Pet() const;  // that flies along, or none
    void SetHuntingBossInfo(const Msg::HuntingBossInfo& hbi);
    void LineUp(const Msg::StartHuntingBossBattleA& msg);  // for a fight that begins
    void CountHurt(int64_t hurt);  // of a hunt whose end the server has accepted

    // Adds the auras that these helpers give; a class's aura comes once for each helper from its
    // required number on.
    void CheckHuntingBossHeroAssist(const HeroList& heroList, HuntingAuraList& auraList) const;
    void GetActiveHuntingAura(HuntingAuraList& auraList) const;

    int32_t GetHuntingBossMapID() const;
    int32_t GetHuntingBossLeftTimes() const;
    void RequestHuntingInfo();  // fetches the state and opens its screen

    void LeaveHunt(int64_t heroID);  // he is gone for good

 private:
    void FindFormation();

    Formation _huntingFormation;
    AuraList _auraHuntingFormation;
};

}  // namespace player
