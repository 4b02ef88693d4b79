#pragma once

#include <string>
#include <vector>

#include "proto/Records.pb.h"

namespace player {

// What the player got, as the analytics write it: "金币+100,", a text for each thing.
std::string RewardText(const Msg::LootObject& thing);
std::vector<std::string> RewardTexts(
    const google::protobuf::RepeatedPtrField<Msg::LootObject>& awards);

}  // namespace player
