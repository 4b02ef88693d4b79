/*
 * Asks the server for another player and opens OtherPlayerInfoUI with the answer. Both public
 * functions start the same routine on the asking form and differ only in how they fill the page.
 */
#include "ui/pvp/ShowPlayer.h"

#include "framework/UIManager.h"
#include "player/Ask.h"
#include "proto/Friends.pb.h"
#include "ui/pvp/OtherPlayerInfoUI.h"

namespace ui {

using namespace engine;
using framework::BaseUIForm;

namespace {

using Fill = std::function<void(const Ref<OtherPlayerInfoUI>&, const Msg::OtherPlayerInfo&)>;

// The last test catches a form that was closed and opened again during the wait: a question begun
// in frame 100 is dropped if the form reopened in frame 150.
bool IsStillOpen(const BaseUIForm& form) {
    return form.IsRunning() && !form.IsClosing() &&
           Routines::BeganInFrame(form) >= form.OpenedInFrame();
}

// The routine holds fill by value, so it outlives the caller's lambda; asking is only a reference.
Routine Open(BaseUIForm& asking, int64_t playerID, int32_t formation, Fill fill) {
    Msg::GetOtherPlayerInfoR wish;
    wish.set_playerid(playerID);
    wish.set_formation(formation);
    const auto end = co_await player::Answer<Msg::GetOtherPlayerInfoA>(wish);
    if (end && IsStillOpen(asking))
        fill(framework::UIManager::instance().Show<OtherPlayerInfoUI>(), end->opi());
}

}  // namespace

void ShowPlayer(BaseUIForm& asking, int64_t playerID, int32_t formation) {
    Routines::Start(&asking, Open(asking, playerID, formation,
                                  [](auto& page, auto& player) { page->SetOtherPlayer(player); }));
}

void ShowOpponent(BaseUIForm& asking, int64_t playerID, int32_t formation, int32_t score,
                  TeamChosen fight) {
    // Score and fight are captured by value, because this function returns before the answer
    // comes.
    Routines::Start(&asking,
                    Open(asking, playerID, formation, [score, fight](auto& page, auto& player) {
                        page->SetPVPOpponent(player, score, fight);
                    }));
}

}  // namespace ui
