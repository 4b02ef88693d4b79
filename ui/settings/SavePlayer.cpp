/*
 * Sends a profile change and shows the tip only once it is accepted.
 */
#include "ui/settings/SavePlayer.h"

#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "proto/Player.pb.h"

namespace ui {

// Taken by value, so that the message lives as long as the coroutine.
engine::RoutineOf<bool> SavePlayer(Msg::ChangePlayerInfoR wish) {
    if (!co_await player::Answer<Msg::ChangePlayerInfoA>(wish)) co_return false;
    framework::TipsMgr::ShowTips(framework::GetString("UI_ChangeCountryTip"));
    co_return true;
}

}  // namespace ui
