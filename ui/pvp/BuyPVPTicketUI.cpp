/*
 * Supplies what the shared buying dialog needs for arena tickets: a price from the config, and a
 * request that yields the answer's ticketnum, or 0 when no answer comes.
 */
#include "ui/pvp/BuyPVPTicketUI.h"

#include "config/LuaFunc.h"
#include "player/Ask.h"
#include "proto/Arena.pb.h"

namespace ui {

COMPONENT(BuyPVPTicketUI) {}

BuyPVPTicketUI::BuyPVPTicketUI() : BuyForDiamonds(Msg::EObject_PVPTicket) {}

int32_t BuyPVPTicketUI::Price() const {
    return config::LuaFunc::instance().KPVPTicketVrmb;
}

engine::RoutineOf<int32_t> BuyPVPTicketUI::Ask(int32_t count) {
    Msg::BuyPVPTicketR wish;
    wish.set_ticketnum(count);
    const auto end = co_await player::Answer<Msg::BuyPVPTicketA>(wish);
    co_return end ? end->ticketnum() : 0;
}

}  // namespace ui
