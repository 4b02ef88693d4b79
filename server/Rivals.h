#pragma once

#include <vector>

#include "proto/Arena.pb.h"
#include "server/Player.h"

namespace server {

// Nobody else plays on this machine, so rivals are the player's own likeness under other names,
// somewhat stronger or weaker. All of a rival follows from his id.
class Rivals {
 public:
    explicit Rivals(const Player& player);

    static int64_t At(int32_t rank);  // who holds a place of the ladder
    // So many different ones, chosen anew with each call.
    std::vector<Msg::PVPOpponentPlayer> Choose(int count) const;
    Msg::PVPOpponentPlayer Row(int64_t id) const;
    Msg::PVPOpponentInfo LineUp(int64_t id) const;
    bool IsWeaker(int64_t id) const;
    // Of the player's team: its fighting power, and what it could take in a fight.
    double Power() const { return _power; }
    double Health() const { return _health; }

 private:
    const Player& _player;
    const Msg::FormationInfo* _team;
    double _power = 0, _health = 0;
};

// A finished fight, as the record lists show it.
Msg::PVPBattleRecordDetail RecordOf(const Msg::PVPOpponentPlayer& rival, int64_t battleID,
                                    Msg::TPVPBattleResult result, bool isSkipped);

// Keeps the latest ones.
void KeepRecord(const Msg::PVPBattleRecordDetail& record,
                google::protobuf::RepeatedPtrField<Msg::PVPBattleRecordDetail>* records);

// A fight between players gives one award; the result shows it beside two that it might have been.
void GiveOneOfThree(Player& player, Msg::TObjectType special, bool isWon,
                    google::protobuf::RepeatedPtrField<Msg::LootObject>* told);

// The free fights come first, then each takes a ticket. Throws the Refusal without one.
void NeedTicket(Player& player, bool isFree);

}  // namespace server
