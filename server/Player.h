#pragma once

#include <string>
#include <utility>
#include <vector>

#include "proto/Heroes.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "server/GuildRecord.h"
#include "server/Kept.h"

namespace server {

class GameConnection;

// All that the server knows of a player: what most answers need, as the login sends it, and what
// single subjects keep.
struct Player {
    std::string device;  // a digest of the device id that opens this player, or "none"
    // Of a situation in content/practice: how old its player is when he first comes.
    int daysOld = 0;

    Msg::PlayerInfo info;
    Msg::GetHeroListA heroes;
    Msg::GetPlayerDataA data;
    GuildRecord guild;
    std::map<const KeptPart*, std::unique_ptr<google::protobuf::Message>> kept;  // Kept.h

    // The fight beside the campaign that has begun, and what it is about: a floor, a stage.
    struct Fight {
        int type = 0;  // Msg::TBattleType
        int64_t what = 0;
        bool operator==(const Fight&) const = default;
    } fight;

    GameConnection* connection = nullptr;  // none while the player is away
    bool hears = false;                    // pushes; not before his login is answered
    // Sends a push, if the player is there.
    void Push(const google::protobuf::Message& message) const;

    // As text, each message below its name: [info]. Reading throws Error that names
    // the message.
    std::string ToText() const;
    void FromText(std::string_view text);

 private:
    std::vector<std::pair<std::string, google::protobuf::Message*>> Parts();
};

}  // namespace server
