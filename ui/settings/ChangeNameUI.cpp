/*
 * Asks for a new name, shows whether it is free and saves it. OnOpen fills the field from
 * FirstText and then shows the price, which follows each change that isn't empty. Confirm builds
 * the wish, lets AddTo put more into it and calls OnSaved after a good save; subclasses change the
 * course through these.
 */
#include "ui/settings/ChangeNameUI.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "ui/settings/SavePlayer.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(ChangeNameUI) {}

namespace {

// "Player" and more than two digits: one that nobody has chosen.
bool IsGivenName(const std::string& name) {
    // Bytes that continue a UTF-8 letter aren't counted: Player12 has 8 letters and passes as
    // chosen, Player123 has 9 and passes as given.
    constexpr auto KLongest = 8;
    auto begins = [](char byte) { return (byte & 0xC0) != 0x80; };  // a letter
    return name.find("Player") != name.npos &&
           std::count_if(name.begin(), name.end(), begins) > KLongest;
}

}  // namespace

void ChangeNameUI::OnCreate() {
    BaseUIForm::OnCreate();
    IFNewName = Need<InputField>("IFNewName");
    IFNewName->changed.Add(this, [this](const std::string& name) {
        if (!name.empty()) ShowPrice();
    });
    OnClick("BtnConfirm", &ChangeNameUI::Confirm);
}

void ChangeNameUI::OnOpen() {
    BaseUIForm::OnOpen();
    Fill(this).Text("Price/Text",
                    std::to_string(config::LuaFunc::instance().KChangePlayerNameConsumeVrmb));
    // The text comes first, since ShowPrice reads the field.
    IFNewName->SetText(FirstText());
    ShowPrice();
}

std::string ChangeNameUI::FirstText() const {
    const std::string& name = PlayerData::instance().PlayerInfo->name();
    return IsGivenName(name) ? "" : name;
}

void ChangeNameUI::ShowPrice() {
    auto& player = PlayerData::instance();
    const bool isFree = !player.PlayerInfo->ischangename() || IFNewName->GetText() == player.Name();
    Fill(this).Shown("Free", isFree).Shown("Price", !isFree).Shown("NameTitle", !isFree);
}

Routine ChangeNameUI::Confirm() {
    if (IFNewName->GetText().empty()) co_return TipsMgr::ShowErrTips(Msg::ERR_PlayerNameEmpty);
    Msg::ChangePlayerInfoR wish;
    wish.set_newname(IFNewName->GetText());
    AddTo(wish);
    if (!co_await SavePlayer(wish)) co_return;
    // Runs even if the form has been closed meanwhile, as the save went through.
    OnSaved();
    if (IsStillOpen()) OnCloseAsked();
}

}  // namespace ui
