#pragma once

#include <vector>

#include "proto/Arena.pb.h"
#include "server/People.h"

namespace server {

// Some of the People as opponents: they fight with the team that the player has in the campaign, at
// levels that fit them.
class Rivals {
 public:
    explicit Rivals(const Player& player);

    // So many who stand near the player in the arena, none of these again.
    std::vector<Msg::PVPOpponentPlayer> Choose(
        int count, const google::protobuf::RepeatedPtrField<Msg::PVPOpponentPlayer>& old) const;
    Msg::PVPOpponentPlayer InArena(int64_t id) const;
    Msg::PVPOpponentInfo LineUp(int64_t id) const;
    bool IsWeaker(int64_t id) const;
    const Msg::FormationInfo& Team() const { return *_team; }
    double Health() const;  // what their team could take in a fight

 private:
    const Player& _player;
    const Msg::FormationInfo* _team;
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
