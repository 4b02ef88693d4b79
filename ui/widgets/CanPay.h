#pragma once

#include <cstdint>
#include <optional>
#include <vector>

namespace Msg {
class LootObject;
enum TObjectType : int;
}  // namespace Msg

namespace ui {

// How a player hears that he has too little. None: in passing, but for diamonds a dialog leads him
// to the store.
enum class Complaint { Dialog, InPassing };
using HowToTell = std::optional<Complaint>;

// Whether the player has as much of it. If not, he reads what he lacks, as its row in
// config/ThingKinds.cpp says.
//     if (!CanPay(Msg::EObject_SoulStone, price)) co_return;
bool CanPay(Msg::TObjectType kind, int64_t price, HowToTell how = {});
bool CanPay(const std::vector<Msg::LootObject>& price);  // the first that is missing

void TellOfLack(Msg::TObjectType kind, HowToTell how = {});

}  // namespace ui
