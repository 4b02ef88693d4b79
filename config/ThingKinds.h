#pragma once

#include "proto/Enums.pb.h"

namespace Msg {
class PlayerInfo;
}

namespace config {

// A kind of which there is only one thing, like gold: a row of the table in ThingKinds.cpp.
struct ThingKind {
    Msg::TObjectType kind;
    const char* word;                               // its texts are UI_Name_WORD and UI_Desc_WORD
    Msg::TErrorCode lack = Msg::ERR_ItemNotEnough;  // told to a player who has too little
    // How many he has, where that is a plain number of his record.
    int32_t (Msg::PlayerInfo::*get)() const = nullptr;
    void (Msg::PlayerInfo::*set)(int32_t) = nullptr;

    static const ThingKind* Find(Msg::TObjectType kind);  // null: there are several
};

Msg::TErrorCode LackOf(Msg::TObjectType kind);

}  // namespace config
