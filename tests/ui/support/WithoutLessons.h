#pragma once

#include "proto/Login.pb.h"
#include "proto/PlayerData.pb.h"

// What a login answers to somebody to whom the guide has nothing to teach.
inline void WithoutLessons(google::protobuf::Message& message) {
    if (auto* data = dynamic_cast<Msg::GetPlayerDataA*>(&message)) data->clear_guidestatus();
    if (auto* login = dynamic_cast<Msg::PlayerLoginA*>(&message))
        login->mutable_playerinfo()->clear_guidestep();
}
