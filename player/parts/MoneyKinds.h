#pragma once

namespace Msg {
enum TObjectSourceType : int;
enum TObjectConsumeType : int;
enum TMoneyAddType : int;
enum TMoneySubType : int;
enum TVRmbAddType : int;
enum TVRmbSubType : int;
}  // namespace Msg

namespace player {

// Money and diamonds are reported by kinds of their own.
Msg::TMoneyAddType MoneyAddType(Msg::TObjectSourceType source);
Msg::TVRmbAddType VRmbAddType(Msg::TObjectSourceType source);
Msg::TMoneySubType MoneySubType(Msg::TObjectConsumeType consumed);
Msg::TVRmbSubType VRmbSubType(Msg::TObjectConsumeType consumed);

}  // namespace player
