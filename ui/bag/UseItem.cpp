/*
 * Sends the request to use an item and passes the gains on to the player's screens.
 */
#include "ui/bag/UseItem.h"

#include "framework/BaseUIForm.h"
#include "player/Ask.h"
#include "proto/Records.pb.h"
#include "proto/Role.pb.h"

namespace ui {

engine::Routine UseItem(framework::BaseUIForm* form, int32_t itemID, int32_t num, int32_t choice) {
    Msg::UseUsableItemR wish;
    wish.set_itemid(itemID);
    wish.set_itemnum(num);
    wish.set_param(choice);
    auto end = co_await player::Answer<Msg::UseUsableItemA>(wish);
    // Without an answer the form stays open.
    if (!end) co_return;
    // form is used after the wait, so it must outlive it.
    form->CloseUIForm();
    player::Screens::Current().ShowGained(end->gainobjlist());
}

}  // namespace ui
