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

constexpr int32_t KStarterPackDays = 3;

// What a pack gives on a day from the one on which it opened, from 1; none: nothing.
const Msg::LootObjectList* StarterPackGifts(int32_t index, int32_t day);
// Of an open pack. Days turn by the calendar, but players wait for the daily update.
AwardState StarterPackState(int32_t index, int32_t day);
int64_t StarterPackDueAt(int32_t index, int32_t day);

// Money spent, then a VIP level.
inline const google::protobuf::RepeatedField<float>& StarterPackThresholds(int32_t index) {
    auto& conf = *PlayerData::instance().GameConf;
    return index == 0   ? conf.starterpackrmb()
           : index == 1 ? conf.starterpackrmb1()
                        : conf.starterpackrmb2();
}

}  // namespace player
