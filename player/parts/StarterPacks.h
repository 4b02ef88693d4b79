#pragma once

#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "proto/Player.pb.h"

namespace player {

// The three starter packs stand side by side in the player state and in the settings.
constexpr int32_t KStarterPacks = 3;
constexpr int32_t Purchases::*KStarterPackBoughtAt[] = {&Purchases::StarterPackBoughtAt,
                                                        &Purchases::StarterPackBoughtAt1,
                                                        &Purchases::StarterPackBoughtAt2};
constexpr Flags Purchases::*KStarterPackAwardGet[] = {&Purchases::StarterPackAwardGet,
                                                      &Purchases::StarterPackAwardGet1,
                                                      &Purchases::StarterPackAwardGet2};

// Money spent, then a VIP level.
inline const google::protobuf::RepeatedField<float>& StarterPackThresholds(int32_t index) {
    auto& conf = *PlayerData::instance().GameConf;
    return index == 0   ? conf.starterpackrmb()
           : index == 1 ? conf.starterpackrmb1()
                        : conf.starterpackrmb2();
}

}  // namespace player
