/*
 * Shows another player's profile and team, either as somebody to befriend or as the opponent of
 * the next fight. The two public setters differ in score and callback and share SetData, which
 * copies the message, builds the heroes and asks for a redraw. Whether _onFormationSelected is set
 * decides the title and the buttons. The board calls back for its places and taps with hero ids,
 * which are looked up in _heroes, so that map has to be filled before the board gets its
 * formation.
 */
#include "ui/pvp/OtherPlayerInfoUI.h"

#include "config/tables/pet.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/Plain.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/MessageExtend.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/parts/Friends.h"
#include "player/units/HeroData.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "ui/formation/AuraEnemyListUI.h"
#include "ui/formation/FormationBoard.h"
#include "ui/heroes/HeroBriefUI_New.h"
#include "ui/pets/ItemPet.h"
#include "ui/widgets/ItemAuraIcon.h"
#include "ui/widgets/ItemRolePortrait.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::Number;
using framework::Plain;
using framework::UIManager;
using framework::XConsts;
using player::PlayerData;

COMPONENT(OtherPlayerInfoUI) {}

void OtherPlayerInfoUI::OnCreate() {
    BaseUIForm::OnCreate();
    auto board = Need<FormationBoard>("Scene");
    board->filled.Add(this, &OtherPlayerInfoUI::FillPlace);
    board->tapped.Add(this, &OtherPlayerInfoUI::OnHeroClicked);
    Need<ItemAuraIcon>("AuraPos")->OnItemClicked = {this, &OtherPlayerInfoUI::OnAuraClicked};
    OnClick("BtnBattle", &OtherPlayerInfoUI::Challenge);
    OnClick("BtnAddFriend", &OtherPlayerInfoUI::Befriend);
    OnClick("BtnDeleteFriend", &OtherPlayerInfoUI::Unfriend);
    Draw(&OtherPlayerInfoUI::ShowPlayer);
    Draw(&OtherPlayerInfoUI::ShowTeam);
    Draw(&OtherPlayerInfoUI::ShowButtons);
}

void OtherPlayerInfoUI::SetOtherPlayer(const Msg::OtherPlayerInfo& opi) {
    // The form may have shown an opponent before. A callback left over from then would turn a mere
    // profile into a challenge, with the fight button in place of the friend buttons.
    _score = 0;
    _onFormationSelected = {};
    SetData(opi);
}

void OtherPlayerInfoUI::SetPVPOpponent(const Msg::OtherPlayerInfo& opi, int32_t score,
                                       TeamChosen onFormationSelected) {
    // Score and callback have to be in place before SetData asks for a redraw, because the drawing
    // methods read both.
    _score = score;
    _onFormationSelected = std::move(onFormationSelected);
    SetData(opi);
}

// Heroes without a record aren't there.
void OtherPlayerInfoUI::SetData(const Msg::OtherPlayerInfo& opi) {
    _opi = opi;
    _heroes.Clear();
    for (auto& info : _opi.herolist()) {
        // The hero list may hold more than the team, so a hero counts only if the formation has an
        // entry for his id.
        if (!proto::EntryOf(_opi.pvpformation(), info.id())) continue;
        // The hero gets a copy of the info of his own, so he doesn't depend on _opi, which the
        // next SetData overwrites.
        auto hero = std::make_shared<player::HeroData>(std::make_shared<Msg::HeroInfo>(info));
        if (hero->Record()) _heroes.Set(info.id(), hero);
    }
    Redraw();
}

// ---------------------------------------------------------------- what is seen

void OtherPlayerInfoUI::ShowPlayer() {
    const auto pet = player::MessageExtend::GetPetRecord(_opi.pet());
    // The number is padded to three digits: server 7 reads 007, and 1234 stays whole.
    const auto server = GetString("UI_Server") + config::Format(": {0:D3}", _opi.serverid());
    Fill(this)
        .Text("Title/Text", GetString(_onFormationSelected ? "UI_OppoInfo" : "UI_PlayerInfo"))
        .Text("TextPlayerName", Plain(_opi.name()))
        .Text("TextPlayerID", "ID: " + std::to_string(_opi.id()))
        .Text("TextServer", server)
        .Text("TextFight/Text", Number(_opi.fighting()))
        .Text("TextGuildName",
              _opi.guildname().empty() ? GetString("UI_WithoutGuild") : Plain(_opi.guildname()))
        .Text("PetName", GetString(pet ? pet->name() : "UI_WithoutPet"))
        .Shown("TextPvpScore", _score != 0)
        .Text("TextPvpScore/Score/Text", std::to_string(_score));
    Need<ItemRolePortrait>("PortraitPos")->SetData(_opi);
    Need<ItemPet>("Pet")->SetData(&_opi.pet());
    Need<ItemPet>("Pet")->ShowDot(false);
}

void OtherPlayerInfoUI::ShowTeam() {
    player::Formation standing;
    player::HeroList heroes;
    // The role is let through by its id alone, since FillPlace draws it from _opi and not from
    // _heroes. Other ids without a hero are dropped here; otherwise the board would ask FillPlace
    // for somebody who isn't in the map.
    for (auto [id, place] : proto::ToMap(_opi.pvpformation()))
        if (id == XConsts::KRoleHeroID || _heroes.Has(id)) standing.Set(id, place);
    for (auto& [id, hero] : _heroes) heroes.push_back(hero);
    Need<FormationBoard>("Scene")->SetFormation(standing);
    // The aura is worked out from _heroes, so team members whom SetData left out don't count
    // towards it. It is kept for the tap on the icon, which shows the same list in full.
    _activeAura = player::PlayerBase::CheckActiveAura(heroes);
    Need<ItemAuraIcon>("AuraPos")->SetData(_activeAura, true);
}

void OtherPlayerInfoUI::FillPlace(Ref<ItemFormationGrid> place, int64_t hero) {
    // The role's look is put together from the armour, star and level in the message, as no
    // HeroData stands for it here.
    if (hero == XConsts::KRoleHeroID)
        place->SetRole(player::IdOf(_opi.armorid(), 100, _opi.star()), _opi.level());
    else
        place->SetHero(_heroes.Get(hero));
}

void OtherPlayerInfoUI::ShowButtons() {
    const auto& player = PlayerData::instance();
    const bool isOpponent = bool(_onFormationSelected);
    const bool isFriend = player.friends->FriendList.Has(_opi.id());
    // At most one of the three buttons is seen. An opponent gets the fight button even if he is a
    // friend. The player's own profile, when he isn't in his own friend list, shows the button for
    // adding, but it can't be used.
    Fill(this)
        .Shown("BtnBattle", isOpponent)
        .Shown("BtnDeleteFriend", !isOpponent && isFriend)
        .Shown("BtnAddFriend", !isOpponent && !isFriend)
        .Usable("BtnAddFriend", _opi.id() != player.PlayerInfo->id());
}

// ---------------------------------------------------------------- what the player does

void OtherPlayerInfoUI::OnHeroClicked(int64_t hero) {
    // The role has no entry in _heroes to hand to the brief, so a tap on it does nothing.
    if (hero != XConsts::KRoleHeroID)
        UIManager::instance().Show<HeroBriefUI_New>()->SetData(_heroes.Get(hero), false);
}

void OtherPlayerInfoUI::OnAuraClicked() {
    UIManager::instance().Show<AuraEnemyListUI>()->SetData(_activeAura);
}

void OtherPlayerInfoUI::Challenge() {
    // The button for this is shown only while the callback is set, so ChooseTeam doesn't get an
    // empty one from it.
    ChooseTeam(_onFormationSelected);
}

void OtherPlayerInfoUI::Befriend() {
    if (PlayerData::instance().friends->Befriend(_opi.id()))
        framework::TipsMgr::ShowTips(GetString("UI_FriendRequestSend"));
}

void OtherPlayerInfoUI::Unfriend() {
    // The form stays open when Unfriend returns false, so the player still sees whom he tried to
    // remove.
    if (PlayerData::instance().friends->Unfriend(_opi.id())) CloseUIForm();
}

}  // namespace ui
