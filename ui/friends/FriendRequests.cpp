/*
 * Lists those who have asked to be the player's friends and lets him accept one or delete all.
 * ShowRequests copies the requests into _requests so that rows and clicks can refer to them by
 * position. Accepting and deleting are passed on to the player's friends part, and the copy is
 * renewed only at the next drawing.
 */
#include "ui/friends/FriendRequests.h"

#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/Friends.h"
#include "proto/Friends.pb.h"
#include "ui/friends/ItemFriendRequest.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(FriendRequests) {}

void FriendRequests::OnCreate() {
    // The row is told that it shows a request, which gives it the accept button in place of the
    // one for asking.
    Need<RecyclingList>("Rows")->filled.Add(this, [this](Ref<Node> row, int index) {
        row->Need<ItemFriendRequest>("")->SetData(*_requests[index], ItemFriendRequest::ERequest);
    });
    OnRowClick("Rows", "BtnAccept", &FriendRequests::Accept);
    OnClick("BtnDeleteAll", [] { PlayerData::instance().friends->DeleteAllRequests(); });
    Draw(&FriendRequests::ShowRequests);
}

void FriendRequests::ShowRequests() {
    _requests.clear();
    for (auto& [id, who] : PlayerData::instance().friends->FriendRequest) _requests.push_back(who);
    Need<RecyclingList>("Rows")->SetCount(_requests.size());
    // Exactly one of the two is visible: the note if there are no requests, the delete button
    // otherwise.
    Fill(this).Shown("TextNobody", _requests.empty()).Shown("BtnDeleteAll", !_requests.empty());
}

Routine FriendRequests::Accept(int index) {
    // The position is turned into a player id before the wait begins, so a list redrawn meanwhile
    // doesn't change who is accepted.
    co_await PlayerData::instance().friends->Accept(_requests[index]->playerid());
}

}  // namespace ui
