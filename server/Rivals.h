#pragma once

#include <vector>

#include "proto/Arena.pb.h"
#include "server/People.h"

namespace server {

// Some of the People as opponents: they fight with the player's own team, at levels that fit them.
class Rivals {
 public:
    explicit Rivals(const Player& player);

    static int64_t At(int32_t rank);  // who holds a place of the ladder
    // So many who are about as strong as the player, chosen anew with each call.
    std::vector<Msg::PVPOpponentPlayer> Choose(int count) const;
    Msg::PVPOpponentPlayer Row(int64_t id) const;
    Msg::PVPOpponentInfo LineUp(int64_t id) const;
    bool IsWeaker(int64_t id) const;
    // Of the player's team: its fighting power, and what it could take in a fight.
    double Power() const { return _worth.power; }
    double Health() const { return _worth.health; }

 private:
    const Player& _player;
    const Msg::FormationInfo* _team;
    TeamWorth _worth;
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
