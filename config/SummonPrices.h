#pragma once

#include <vector>

#include "proto/Enums.pb.h"

namespace config {

// What a summon costs, by its kind and by what pays for it.
struct SummonPrice {
    Msg::TSummonType type;  // none: from the colossus
    Msg::TSummonConsumeType pays;
    Msg::TObjectType kind;
    int32_t one, ten;
    // How ten are paid when there are fewer scrolls or gems, and diamonds for the rest.
    Msg::TSummonConsumeType toppedUp = Msg::ESummonConsumeType_NULL;

    int32_t Of(bool isOne) const { return isOne ? one : ten; }
};

// Of the ways to pay for one kind, the first that a player can begin to pay is his. The first ten
// of a summon week cost half.
std::vector<SummonPrice> SummonPrices(bool isHalfPrice);

}  // namespace config
