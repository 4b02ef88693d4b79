#pragma once

#include <cstdint>
#include <optional>

#include "proto/Enums.pb.h"

namespace ui {

// What the player wants at the tavern's door or from the colossus.
struct SummonWish {
    Msg::TSummonType type = Msg::ESummonType_NULL;  // none from the colossus
    Msg::TSummonConsumeType pays = Msg::ESummonConsumeType_NULL;
    bool isOne = true;                          // or ten
    Msg::TCampType camp = Msg::ECampType_NULL;  // from the colossus

    // As the player would pay now: with scrolls or gems as long as he has any, else with diamonds.
    static SummonWish Offered(Msg::TSummonType type, bool isOne);
    static SummonWish OfCamp(Msg::TCampType camp, bool isOne);

    // What it costs. Buttons show it, and whoever sends the wish asks it first.
    struct Price {
        Msg::TObjectType kind = Msg::EObject_NULL;  // none: there is no price
        int64_t num = 0;
        bool IsShort() const;
    };
    Price GetPrice() const;

    // Diamonds in place of the scrolls or gems that are missing for ten, if he has some.
    struct TopUp;
    std::optional<TopUp> GetTopUp() const;
};

struct SummonWish::TopUp {
    SummonWish wish;
    int64_t missing = 0, each = 0;
    int64_t Price() const { return each * missing; }
    bool IsShort() const;
};

}  // namespace ui
