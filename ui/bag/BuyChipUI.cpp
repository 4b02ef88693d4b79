/*
 * Supplies BuyForDiamonds with the kind of thing, the price from the config and the request to the
 * server.
 */
#include "ui/bag/BuyChipUI.h"

#include "config/LuaFunc.h"
#include "player/Ask.h"
#include "proto/Daily.pb.h"

namespace ui {

COMPONENT(BuyChipUI) {}

BuyChipUI::BuyChipUI() : BuyForDiamonds(Msg::EObject_NormalChip) {}

int32_t BuyChipUI::Price() const {
    return config::LuaFunc::instance().KNormalChipVrmb;
}

engine::RoutineOf<int32_t> BuyChipUI::Ask(int32_t count) {
    Msg::BuyNormalChipR wish;
    wish.set_num(count);
    const auto end = co_await player::Answer<Msg::BuyNormalChipA>(wish);
    // The number comes from the answer, not from count, and is 0 without an answer.
    co_return end ? end->num() : 0;
}

}  // namespace ui
