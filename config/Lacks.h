#pragma once

namespace Msg {
enum TErrorCode : int;
enum TObjectType : int;
}  // namespace Msg

namespace config {

// What a player is told who has too little of a kind of thing; the server refuses with it, too.
Msg::TErrorCode LackOf(Msg::TObjectType kind);

}  // namespace config
