/*
 * Adds a portrait to the change of name. Take puts the chosen portrait into the form and shows the
 * form if needed; ShowHead previews it, AddTo sends it with the name, and a good save sets it back
 * to 0.
 */
#include "ui/settings/ChangePlayerInfoUI.h"

#include "config/LuaFunc.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "ui/widgets/ItemRolePortrait.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using player::PlayerData;

COMPONENT(ChangePlayerInfoUI) {}

void ChangePlayerInfoUI::Take(int32_t portrait) {
    auto& forms = framework::UIManager::instance();
    const auto name = engine::TypeName(typeid(ChangePlayerInfoUI));
    // The form is fetched by name even while it is closed, so the portrait is in place before it
    // is shown.
    const auto form = forms.LoadFormsToAllUIFormsCatch(name)->Need<ChangePlayerInfoUI>("");
    form->_head = portrait;
    form->Redraw();
    const bool isAnother = portrait && portrait != PlayerData::instance().PlayerInfo->portrait();
    if (isAnother && !form->Host().IsShown()) forms.ShowUIForms(name);
}

void ChangePlayerInfoUI::OnCreate() {
    ChangeNameUI::OnCreate();
    Need<PriceLabel>("Num")->SetPrice(Msg::EObject_VRmb,
                                      config::LuaFunc::instance().KChangePlayerNameConsumeVrmb);
    Dot("BtnPortrait/RedDot", player::Dots::Profile);
    Draw(&ChangePlayerInfoUI::ShowHead);
}

// Also one that he hasn't chosen himself, as a head can't be saved without a name.
std::string ChangePlayerInfoUI::FirstText() const {
    return PlayerData::instance().Name();
}

void ChangePlayerInfoUI::ShowPrice() {
    ChangeNameUI::ShowPrice();
    // Must follow the base, which also hides NameTitle while the old name stands; here it stays
    // for whoever has changed his name before.
    framework::Fill(this).Shown("NameTitle", PlayerData::instance().PlayerInfo->ischangename());
}

void ChangePlayerInfoUI::ShowHead() {
    auto& info = *PlayerData::instance().PlayerInfo;
    Need<ItemRolePortrait>("PortraitPos")
        ->SetData(_head ? _head : info.portrait(), info.level(), info.showportrait(),
                  info.showframe());
}

void ChangePlayerInfoUI::AddTo(Msg::ChangePlayerInfoR& wish) const {
    // With 0 the field stays unset and only the name is sent.
    if (_head) wish.set_portrait(_head);
}

}  // namespace ui
