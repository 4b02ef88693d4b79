#pragma once

#include <span>
#include <string_view>

#include "proto/Enums.pb.h"

namespace Msg {
class PlayerInfo;
}

namespace config {

// A kind of things, like gold or heroes: a row of the table in ThingKinds.cpp.
struct ThingKind {
    Msg::TObjectType kind;
    std::string_view cell;  // its word in cells of the tables, as in money*500
    // Its texts are UI_Name_WORD and UI_Desc_WORD. None: each thing of this kind has its own.
    std::string_view word;
    std::string_view picture;                       // in Atlas_Common_1
    std::string_view report;                        // what the analytics call it
    int32_t placeInBag = 0;                         // behind the usable items; 0: it isn't shown
    Msg::TErrorCode lack = Msg::ERR_ItemNotEnough;  // told to a player who has too little
    // How many he has, where that is a plain number of his record.
    int32_t (Msg::PlayerInfo::*get)() const = nullptr;
    void (Msg::PlayerInfo::*set)(int32_t) = nullptr;

    static std::span<const ThingKind> All();
    static const ThingKind& Of(Msg::TObjectType kind);  // EObject_NULL for one that isn't known
};

}  // namespace config
