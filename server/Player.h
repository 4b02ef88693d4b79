#pragma once

#include <string>
#include <utility>
#include <vector>

#include "proto/Activities.pb.h"
#include "proto/Arena.pb.h"
#include "proto/Chat.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/Mail.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Trail.pb.h"

namespace server {

class GameConnection;

// All that the server knows of a player: mostly what the login sends, as it is sent.
struct Player {
    std::string device;  // a digest of the device id that opens this player

    Msg::PlayerInfo info;
    Msg::GetHeroListA heroes;
    Msg::GetPlayerDataA data;
    Msg::GetPVPBattleInfoA arena;
    Msg::GetFriendListA friends;
    Msg::GetMailListA mails;
    Msg::GetCacheChatListA chat;
    Msg::GetTrailInfoA trail;
    Msg::GetActivityInfoA activities;
    Msg::HeroIdList gifts;  // the awards of gift codes that he has had

    GameConnection* connection = nullptr;  // none while the player is away
    // Sends a push, if the player is there.
    void Push(const google::protobuf::Message& message) const;

    // As text, each of the messages above below its name: [info]. Reading throws Error that names
    // the message.
    std::string ToText() const;
    void FromText(std::string_view text);

 private:
    std::vector<std::pair<std::string, google::protobuf::Message*>> Parts();
};

}  // namespace server
