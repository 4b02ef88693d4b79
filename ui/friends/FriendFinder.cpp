/*
 * Lists people whom the player can ask to be friends, either the recommended ones or the result of
 * a search by name. ShowPeople copies one of the two sources into _people, and rows and clicks use
 * positions in that copy. Search fills _found, which takes precedence until a request is sent or
 * the page is enabled again.
 */
#include "ui/friends/FriendFinder.h"

#include "engine/ui/InputField.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Friends.h"
#include "proto/Friends.pb.h"
#include "ui/friends/ItemFriendRequest.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(FriendFinder) {}

void FriendFinder::OnCreate() {
    Need<RecyclingList>("Rows")->filled.Add(this, [this](Ref<Node> row, int index) {
        row->Need<ItemFriendRequest>("")->SetData(*_people[index], ItemFriendRequest::ERecommand);
    });
    OnRowClick("Rows", "BtnRequest", &FriendFinder::Request);
    OnClick("BtnSearch", &FriendFinder::Search);
    Draw(&FriendFinder::ShowPeople);
}

// Coming back begins anew.
void FriendFinder::OnEnable() {
    _found.reset();
    Redraw();
}

void FriendFinder::ShowPeople() {
    _people.clear();
    // An unset _found means that no search counts, so the recommendations appear. A set but empty
    // one means that the search found nobody, and TextNobody is shown.
    if (_found)
        _people = *_found;
    else
        for (auto& [id, who] : PlayerData::instance().friends->FriendRecommand)
            _people.push_back(who);
    Need<RecyclingList>("Rows")->SetCount(_people.size());
    Fill(this).Shown("TextNobody", _people.empty());
}

Routine FriendFinder::Search() {
    Msg::SearchFriendR wish;
    wish.set_playername(Need<InputField>("IFSearchm")->GetText());
    // An empty name is refused here, without asking the server.
    if (wish.playername().empty()) {
        TipsMgr::ShowErrTips(Msg::ERR_FriendSearchEmpty);
        co_return;
    }
    // ToldByCaller leaves it to this routine to report a refusal, which the next line does.
    auto end = co_await player::Answer<Msg::SearchFriendA>(wish, player::Refusal::ToldByCaller);
    if (end.Err()) TipsMgr::ShowErrTips(end.Err());
    // After a failure the list stays as it was, be it recommendations or an earlier result.
    if (!end) co_return;
    // This also drops the result of an earlier search, so an answer without people leaves an empty
    // list.
    _found.emplace();
    // Of several people in the answer only the last is shown: from three, the third. He is copied,
    // so the row doesn't depend on the answer living on.
    if (!end->frlist().empty())
        _found->push_back(std::make_shared<Msg::FriendRequest>(*end->frlist().rbegin()));
    Redraw();
}

void FriendFinder::Request(int index) {
    auto& friends = *PlayerData::instance().friends;
    const int64_t id = _people[index]->playerid();
    if (friends.FriendList.Has(id)) return TipsMgr::ShowTips(GetString("UI_PlayerExist"));
    // If the request doesn't go out, the search result stays and no success is announced.
    if (!friends.Befriend(id)) return;
    // The search has served its purpose, so the next drawing goes back to the recommendations.
    _found.reset();
    Redraw();
    TipsMgr::ShowTips(GetString("UI_FriendRequestSend"));
}

}  // namespace ui
