#pragma once

#include "server/Player.h"

namespace server {

// The errands that a player can send heroes on. What runs or waits to be collected stays, and so
// does what he has locked; all others give way to new ones.
class ErrandBoard {
 public:
    explicit ErrandBoard(Player& player);

    void BeginDay();
    int CountReplaceable() const;
    void Replace();  // one for one
    // One more, for a scroll; heroic scrolls bring the better grades. Refuses when the board is
    // full.
    const Msg::HeroMission& Draw(Msg::THeroMissionScrollType scroll);

    Msg::HeroMission& Need(int32_t id);  // or throws the Refusal
    void Remove(int32_t id);

 private:
    int SizeOfDay() const;
    std::vector<int32_t> Offered(int32_t leastGrade = 1) const;
    bool Add(std::vector<int32_t> from);

    Player& _player;
    google::protobuf::RepeatedPtrField<Msg::HeroMission>& _errands;
};

}  // namespace server
