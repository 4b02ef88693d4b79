/*
 * Lets the player try on a head, a special portrait and a frame, and puts them on when he
 * confirms. OnOpen copies what he wears into _head, _portrait and _frame; Choose changes these and
 * redraws, and Confirm hands them on. ShowPortraitList rebuilds _shown for the current tab, and
 * both FillCell and Choose take a row's index as a place in it, so the list's count must match it.
 */
#include "ui/settings/PortraitUI.h"

#include <algorithm>

#include "config/GameConfigManager.h"
#include "config/HeroBook.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/frame.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/portrait.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/HeroBook.h"
#include "player/parts/Titles.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "ui/settings/ChangePlayerInfoUI.h"
#include "ui/settings/SavePlayer.h"
#include "ui/widgets/ItemRolePortrait.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using player::PlayerData;

COMPONENT(PortraitUI) {}

namespace {

// Its picture; none without a record.
std::string LookOf(int32_t head) {
    const auto hero = config::CfgMgr::GetRecordById<Config::heroes>(head);
    return hero ? hero->image() : "";
}

// One for each page of the hero book, and those of the player's own unit at each of its stars, of
// which only one is offered while they look alike.
std::vector<int32_t> OwnedHeads() {
    auto& player = PlayerData::instance();
    std::vector<int32_t> heads;
    for (auto& [bookID, page] : player.heroBook->HeroBookMap())
        heads.push_back(config::HeadOf(bookID));
    // Three stars give three heads: KFirstRoleHead itself, then the same plus 1 and plus 2.
    for (int32_t star = 0; star < player.PlayerInfo->star(); ++star)
        heads.push_back(config::KFirstRoleHead + star);
    // Done before the duplicates are sought, since heads without a picture would all look alike
    // and leave one blank entry.
    std::erase_if(heads, [](int32_t head) { return LookOf(head).empty(); });
    // The descending order decides which of several stays: unique keeps the first of neighbours
    // that look alike, thus the highest id. If 12 and 11 share a picture and 10 has another, 12
    // and 10 remain. Only neighbours are compared.
    std::ranges::sort(heads, std::greater());
    const auto alike = std::ranges::unique(heads, {}, LookOf);
    heads.erase(alike.begin(), alike.end());
    return heads;
}

// Leaves out what the player owns but the tables don't describe, and keeps the order of the flags.
template <class Table>
std::vector<int32_t> Known(const player::Flags& owned) {
    std::vector<int32_t> known;
    for (auto& [id, isNew] : owned)
        if (config::CfgMgr::GetRecordById<Table>(id)) known.push_back(id);
    return known;
}

}  // namespace

void PortraitUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Panel")->filled.Add(this, &PortraitUI::FillCell);
    // The list goes back to its top first, so that the new tab doesn't begin where the old one was
    // scrolled to.
    Need<TabBar>("Tabs")->chosen.Add(this, [this](int) {
        Need<RecyclingList>("Panel")->Rewind();
        Redraw();
    });
    OnRowClick("Panel", "", &PortraitUI::Choose);
    OnClick("BtnConfirm", &PortraitUI::Confirm);
    Draw(&PortraitUI::ShowPortraitList);
    Dot("Tabs/Portraits/RedDot", player::Dots::Portraits);
    Dot("Tabs/Frames/RedDot", player::Dots::Frames);
}

void PortraitUI::OnOpen() {
    BaseUIForm::OnOpen();
    const auto& info = *PlayerData::instance().PlayerInfo;
    _portrait = info.showportrait();
    // A worn portrait leaves the head at 0, so that confirming without a new choice doesn't save a
    // head.
    _head = _portrait ? 0 : info.portrait();
    _frame = info.showframe();
    Need<RecyclingList>("Panel")->Rewind();
}

PortraitUI::Tab PortraitUI::ShownTab() const {
    return static_cast<Tab>(Need<TabBar>("Tabs")->Chosen());
}

// ---------------------------------------------------------------- what there is

void PortraitUI::ShowPortraitList() {
    const auto& player = PlayerData::instance();
    const auto tab = ShownTab();
    _shown = tab == Heads       ? OwnedHeads()
             : tab == Portraits ? Known<Config::portrait>(player.titles->PortrailList)
                                : Known<Config::frame>(player.titles->FrameList);
    // Comes after _shown is rebuilt, since filling the rows reads it.
    Need<RecyclingList>("Panel")->SetCount(_shown.size());
    Need<ItemRolePortrait>("PortraitPos")
        ->SetData(_head, player.PlayerInfo->level(), _portrait, _frame);
    framework::Fill(this).Shown("Empty", _shown.empty());
}

void PortraitUI::FillCell(Ref<Node> cell, int index) {
    const auto& titles = *PlayerData::instance().titles;
    const int32_t id = _shown[static_cast<size_t>(index)];
    auto one = cell->Need<ItemRolePortrait>("");
    switch (ShownTab()) {
        case Heads:
            one->SetData(id, 0, 0, 0);
            // Cells are reused, so a dot left by another tab's entry has to be cleared, although
            // heads have none.
            one->SetPortraitRP(false);
            return one->SetIsFocus(IsShown(id));
        case Portraits:
            one->SetData(0, 0, id, 0);
            one->SetPortraitRP(titles.PortrailList.Get(id));
            return one->SetIsFocus(id == _portrait);
        case Frames:
            one->SetData(0, 0, _portrait, id);
            one->SetPortraitRP(titles.FrameList.Get(id));
            return one->SetIsFocus(id == _frame);
    }
}

// Without a chosen head, that of his own unit.
bool PortraitUI::IsShown(int32_t head) const {
    // Pictures are compared, not ids, because OwnedHeads keeps one id for each picture and the
    // worn one may be among those dropped: with 11 worn and its twin 12 listed, 12 is still
    // marked.
    const auto& own = PlayerData::instance().RoleHero->Record();
    return !_portrait && LookOf(head) == (_head ? LookOf(_head) : own->image());
}

void PortraitUI::Choose(int index) {
    auto& titles = *PlayerData::instance().titles;
    const int32_t id = _shown[static_cast<size_t>(index)];
    switch (ShownTab()) {
        case Heads:
            _head = id;
            // Cleared because a portrait would go on hiding the new head. Choosing a portrait, in
            // turn, leaves _head as it is.
            _portrait = 0;
            break;
        case Portraits:
            _portrait = id;
            titles.KnowNewPortrait(id);
            break;
        case Frames:
            _frame = id;
            titles.KnowNewFrame(id);
            break;
    }
    Redraw();
}

// ---------------------------------------------------------------- what becomes of it

void PortraitUI::Confirm() {
    CloseUIForm();
    // On the other channels only the head is passed on, and as 0 when a portrait hides it.
    if (config::GameConfigManager::instance().IsChannelTarn())
        Wear();
    else
        ChangePlayerInfoUI::Take(_portrait ? 0 : _head);
}

void PortraitUI::Wear() {
    auto& titles = *PlayerData::instance().titles;
    // The order matters when both are set: the old portrait is taken off, the head is saved, and
    // then the chosen portrait is put on over it. The other way round, the portrait would be taken
    // off again. A 0 for the portrait or the frame sends nothing for it.
    if (_head) {
        titles.WearPortrait(0);
        Routines::Start(this, SaveHead());
    }
    if (_portrait) titles.WearPortrait(_portrait);
    if (_frame) titles.WearFrame(_frame);
}

Routine PortraitUI::SaveHead() {
    Msg::ChangePlayerInfoR wish;
    wish.set_portrait(_head);
    // The result can be dropped, as SavePlayer tells the player itself.
    co_await SavePlayer(wish);
}

}  // namespace ui
