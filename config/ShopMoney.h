#pragma once

namespace Msg {
enum TObjectType : int;
enum TShopPriceType : int;
}  // namespace Msg

namespace config {

// The kind of thing in which the table shop_goods counts a price.
Msg::TObjectType MoneyOf(Msg::TShopPriceType price);

}  // namespace config
