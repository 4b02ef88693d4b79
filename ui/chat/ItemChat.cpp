/*
 * Draws one line of the chat in one of the row's two halves and answers taps on it. SetData keeps
 * the line in _line, from which the handlers read channel, guild and speaker, so it has to be
 * called before a tap can arrive. Texts, faces and calls to join a guild use the same nodes, shown
 * or hidden by the kind of line.
 */
#include "ui/chat/ItemChat.h"

#include "config/Format.h"
#include "config/TimeHelper.h"
#include "framework/BaseUIForm.h"
#include "framework/Fill.h"
#include "framework/Plain.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "framework/widgets/LinkText.h"
#include "player/PlayerData.h"
#include "player/ShownHero.h"
#include "proto/Chat.pb.h"
#include "proto/Player.pb.h"
#include "ui/chat/ChatText.h"
#include "ui/chat/ItemChatDropDown.h"
#include "ui/guild/ShowGuild.h"
#include "ui/heroes/HeroBriefUI_New.h"
#include "ui/widgets/ItemRolePortrait.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(ItemChat) {}

void ItemChat::OnCreate() {
    // Both halves are wired here once, because whose line it is turns out only in SetData.
    for (auto half : {"Other", "Own"}) {
        auto node = Need<Node>(half);
        node->Need<LinkText>("Bubble/Text")->onHrefClick.Add(this, &ItemChat::OnWorldChat);
        OnClick(fmt::format("{}/Bubble/BtnVisit", half), &ItemChat::ShowItsGuild);
    }
    // Only the heads of others get a handler, so the menu for befriending and blocking can't open
    // for the player himself.
    Need<ItemRolePortrait>("Other/Portrait/Head")->OnItemClicked = {this,
                                                                    &ItemChat::ShowChatDropDown};
}

void ItemChat::SetData(std::shared_ptr<const Msg::NotifyChat> notify) {
    _line = std::move(notify);
    const bool isOwn = _line->playerid() == PlayerData::instance().PlayerInfo->id();
    Fill(this).Shown("Other", !isOwn).Shown("Own", isOwn);
    const auto half = Need<Node>(isOwn ? "Own" : "Other");
    const auto time = config::TimeHelper::GetLocalTime(_line->timestamp());
    // A line marked as a face whose content IsFace doesn't know shows neither bubble nor picture.
    // The content comes from a player, so it becomes a picture's name only after that check.
    Fill(half)
        .Text("Name", Plain(_line->playername(), KLongestName))
        .Text("Time", config::Format("{0:MM/dd HH:mm}", time))
        .Shown("Bubble", !_line->isface())
        .Shown("Bubble/BtnVisit", _line->chatchannel() == Msg::EChatChannelType_Recruit)
        .Shown("Face", _line->isface() && IsFace(_line->content()));
    half->Need<ItemRolePortrait>("Portrait/Head")
        ->SetData(_line->playerportrait(), _line->playerlevel(), _line->showportrait(),
                  _line->showframe());
    if (!_line->isface())
        half->Need<LinkText>("Bubble/Text")->SetText(ChatText::Of(*_line).text);
    else if (IsFace(_line->content()))
        Fill(half).Picture("Face", XConsts::KAtlasFace, _line->content());
}

// ---------------------------------------------------------------- what the player does

void ItemChat::OnWorldChat(const std::string& hrefName) {
    const auto channel = _line->chatchannel();
    if (channel != Msg::EChatChannelType_World && channel != Msg::EChatChannelType_Guild) return;
    // A target that doesn't name a known hero gives no value, and the tap then does nothing.
    const auto hero = ChatText::ReadHero(hrefName);
    if (!hero) return;
    UIManager::instance().Show<HeroBriefUI_New>()->SetData(
        player::ShownHero(hero->staticID, hero->tier, hero->level), false);
}

void ItemChat::ShowItsGuild() {
    // A line that carries no guild has the id 0, the default of an unset field, and opens nothing.
    if (_line->guild().baseinfo().id() != 0)
        ShowGuild(*Host().Above<BaseUIForm>(), _line->guild().baseinfo());
}

// Heads on calls to join a guild open nothing.
void ItemChat::ShowChatDropDown() {
    if (_line->chatchannel() == Msg::EChatChannelType_Recruit) return;
    UIManager::instance().Show<ItemChatDropDown>()->SetPlayer(_line->playerid(),
                                                              *Need<Node>("Other/Portrait"));
}

}  // namespace ui
