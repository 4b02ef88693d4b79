#pragma once

#include "player/Records.h"

namespace player {

// The player's pets; each formation may take one along.
class Pets {
 public:
    void Fill(const Msg::GetPlayerDataA& msg);  // at each login
    const Records<int32_t, Msg::PetInfo>& Owned() const { return _owned; }
    const Counts& PetFormation() const { return _ofFormation; }  // formation index to pet id
    Kept<Msg::PetInfo> OfFormation(int32_t index) const;         // or none
    bool CheckPetPack() const;

    // ---- for the other parts
    void Set(const Msg::PetInfo& pet);  // who holds the record of a known one sees it grow
    void Remove(int32_t id);
    void Join(int32_t formationIndex, int32_t petID);

 private:
    Records<int32_t, Msg::PetInfo> _owned;
    Counts _ofFormation;
};

}  // namespace player
