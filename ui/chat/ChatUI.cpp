/*
 * Shows the lines of one chat channel and sends what the player answers. A tab sets _channel, and
 * ShowLines draws from it, the stored lines and the block list. Where the list is scrolled to
 * decides how new lines are treated: near the end the list is taken afresh and its channel counts
 * as read, further up it stands still. ShowNewest leads back to the end; changing tabs, sending a
 * line and BtnNewest go through it.
 */
#include "ui/chat/ChatUI.h"

#include <algorithm>

#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Widget.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "player/parts/Unlocks.h"
#include "proto/Chat.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "ui/basics/Unlocked.h"
#include "ui/chat/FaceUI.h"
#include "ui/chat/ItemChat.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(ChatUI) {}

namespace {

// The name is also the path of the tab's node, where ShowDots finds "World/RedDot". A place in
// KTabs is the number that ChooseTab gets, so the order has to match that of the tab bar.
struct Tab {
    const char* name;
    int32_t channel;
};
constexpr Tab KTabs[] = {{"World", Msg::EChatChannelType_World},
                         {"Local", Msg::EChatChannelType_Language},
                         {"Guild", Msg::EChatChannelType_Guild},
                         {"Recruit", Msg::EChatChannelType_Recruit}};
constexpr double KSlideSeconds = 0.4;
constexpr size_t MaxItemCount = 30;

bool IsBlocked(const player::Kept<Msg::NotifyChat>& line) {
    return PlayerData::instance().chat->ChatBlockList.contains(line->playerid());
}

// The newest whose speakers aren't blocked, the oldest of them first.
player::Chat::Lines LinesOf(int32_t channel) {
    player::Chat::Lines shown;
    const auto all = PlayerData::instance().chat->ChatMap.Find(channel);
    if (!all) return shown;
    // Goes back from the newest, so blocked lines don't use up the limit: of 40 lines whose last 5
    // are blocked, the 30 before those are taken.
    for (auto line = all->rbegin(); line != all->rend() && shown.size() < MaxItemCount; ++line)
        if (!IsBlocked(*line)) shown.push_back(*line);
    std::ranges::reverse(shown);
    return shown;
}

}  // namespace

void ChatUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<TabBar>("Counter")->chosen.Add(this, &ChatUI::ChooseTab);
    OnClick("keepOut", [] { TipsMgr::ShowTips(GetString("UI_NoGuild")); });
    OnClick("RecruitKeepOut", [] { UnlockedOrTold(Msg::EGameFunction_Guild); });
    OnClick("BtnSend", [this] { Send(""); });
    OnClick("BtnFace", &ChatUI::ChooseFace);
    OnClick("BtnNewest", &ChatUI::ShowNewest);
    Draw(&ChatUI::ShowCovers);
    Draw(&ChatUI::ShowLines);
    Draw(&ChatUI::ShowDots);
}

void ChatUI::OnOpen() {
    BaseUIForm::OnOpen();
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_Chat);
    Need<TabBar>("Counter")->Choose(0);
    // Sets the channel in any case, even if the bar reports nothing when its first tab is already
    // chosen.
    ChooseTab(0);
}

// A fight closes the chat without asking it. A page that covers it doesn't.
void ChatUI::OnDisable() {
    if (!UIManager::instance().IsOpen(this)) PlayerData::instance().chat->SetAllRead();
}

// ---------------------------------------------------------------- how it comes and goes

void ChatUI::SlideIn() {
    constexpr double KFromLeft = -963;
    // A slide out still under way would pull against this one and close the form at its end.
    _slide.Stop();
    _slide = Tween::MoveX(this, 0, KSlideSeconds).From(KFromLeft).RealTime();
}

void ChatUI::OnCloseAsked() {
    constexpr double KToLeft = -956;
    UIManager::instance().CloseUIForms("FaceUI");
    _slide.Stop();
    // The form closes only when the slide has ended, or else there would be nothing left to see
    // sliding.
    _slide = Tween::MoveX(this, KToLeft, KSlideSeconds).RealTime().OnEnd(this, [this] {
        CloseUIForm();
    });
}

// ---------------------------------------------------------------- what it shows

void ChatUI::ChooseTab(int tab) {
    // Numbers outside the table fall on its nearest end: -1 gives World, 7 gives Recruit.
    _channel = KTabs[std::clamp<int>(tab, 0, std::size(KTabs) - 1)].channel;
    UIManager::instance().CloseUIForms("FaceUI");
    const bool mayAnswer = _channel != Msg::EChatChannelType_Recruit;
    Fill(this).Shown("InputBar", mayAnswer);
    // The second margin leaves 190 for the input bar and shrinks to 64 where the bar is hidden.
    Need<Widget>("Talk")->SetMargins({60, mayAnswer ? 190 : 64, 60, 84});
    ShowNewest();
}

void ChatUI::ShowCovers() {
    Fill(this)
        .Shown("keepOut", !PlayerData::instance().guild->HasGuild())
        .Shown("RecruitKeepOut",
               !PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_Guild));
}

void ChatUI::ShowDots() {
    auto& chat = *PlayerData::instance().chat;
    for (auto& [name, channel] : KTabs)
        Fill(this).Shown(fmt::format("{}/RedDot", name), chat.CheckChat(channel));
}

bool ChatUI::HasScrolledUp() const {
    constexpr float KNearTheEnd = 0.02f;
    // A list no higher than its view has nowhere to scroll, so its position isn't asked. Otherwise
    // 0 is the newest end, where ShowNewest goes: 0.01 still counts as being there, 0.05 as
    // scrolled up.
    const bool isLong = Need<Widget>("Lines")->Height() > Need<Widget>("Talk")->Height();
    return isLong && Need<ScrollView>("Talk")->Position().y > KNearTheEnd;
}

// Who has scrolled up goes on reading, without those whom he blocks, and is told that there is
// more.
void ChatUI::ShowLines() {
    // Asked before the rows are filled, because their height goes into the answer.
    const bool isReading = HasScrolledUp();
    Fill(this).Shown("BtnNewest", isReading && PlayerData::instance().chat->CheckChat(_channel));
    // Further up the list isn't fetched again, so new lines don't shift what is being read. Only
    // lines of speakers blocked since then leave it, and if there are none the rows stay
    // untouched.
    if (!isReading)
        _lines = LinesOf(_channel);
    else if (std::erase_if(_lines, IsBlocked) == 0)
        return;
    Fill(this).Shown("Silence", _lines.empty());
    FillRows(
        Need<Node>("Lines"), "UIForm/ItemChat", _lines,
        [](const Ref<Node>& row, const auto& line) { row->Need<ItemChat>("")->SetData(line); });
}

// What he sees is read.
void ChatUI::OnUpdate() {
    auto& chat = *PlayerData::instance().chat;
    if (chat.CheckChat(_channel) && !HasScrolledUp()) chat.SetRead(_channel);
}

void ChatUI::ShowNewest() {
    // Has to come before the redraw, since ShowLines fetches lines only when the view is at the
    // end. Without it a change of tabs from further up would keep the former channel's lines.
    Need<ScrollView>("Talk")->SetPosition({0, 0});
    Redraw();
}

// ---------------------------------------------------------------- what the player says

void ChatUI::ChooseFace() {
    UIManager::instance().Show<FaceUI>()->eventFace = {
        this, [this](const std::string& faceName) {
            Send(faceName);
            UIManager::instance().CloseUIForms("FaceUI");
        }};
}

// With an empty faceName the typed text is sent. Otherwise the name itself is the content, marked
// as a face so that the row draws a picture.
void ChatUI::Send(const std::string& faceName) {
    auto& chat = *PlayerData::instance().chat;
    if (chat.IsTooSoon()) return TipsMgr::ShowTips(GetString("UI_ChatInterval"));
    auto input = Need<InputField>("Input");
    const auto content = faceName.empty() ? input->GetText() : faceName;
    if (_channel == Msg::EChatChannelType_Recruit || content.empty()) return;
    using Line = player::Chat::Line;
    // A refused line ends here, before the input is cleared, so the player can try again without
    // typing anew.
    if (!chat.Send(_channel, content, faceName.empty() ? Line::Text : Line::Face)) return;
    input->SetText("");
    ShowNewest();
}

}  // namespace ui
