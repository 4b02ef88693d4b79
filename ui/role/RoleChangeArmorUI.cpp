/*
 * Lets the player page through five armours on a copy of his unit and wear the one he settles on.
 * OnOpen starts from the armour worn now and makes the copy; Browse changes both the number and
 * the copy, and the redraw runs Show and ShowButton. Wear sends the number to the server and
 * closes the form after a good answer.
 */
#include "ui/role/RoleChangeArmorUI.h"

#include "config/LuaFunc.h"
#include "engine/core/Lists.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/RoleUnit.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "proto/Role.pb.h"
#include "ui/heroes/HeroStats.h"
#include "ui/role/ItemArmor.h"
#include "ui/widgets/HeroSkills.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using player::PlayerData;

COMPONENT(RoleChangeArmorUI) {}

namespace {

constexpr int32_t KArmors[] = {1, 2, 3, 4, 5};

}  // namespace

void RoleChangeArmorUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnPrev", [this] { Browse(-1); });
    OnClick("BtnNext", [this] { Browse(1); });
    OnClick("SelectBtn", &RoleChangeArmorUI::Wear);
    Draw(&RoleChangeArmorUI::Show);
}

void RoleChangeArmorUI::OnOpen() {
    BaseUIForm::OnOpen();
    auto& player = PlayerData::instance();
    _armorID = player.PlayerInfo->armorid();
    // A new copy at each opening, so that an armour tried on last time and never worn doesn't show
    // up again.
    _roleHero = std::make_shared<player::HeroData>(*player.RoleHero, nullptr);
}

void RoleChangeArmorUI::Show() {
    const auto number = std::to_string(_armorID);
    framework::FillRows(Need<Node>("ArmorPosList"), "UIForm/ItemArmor", KArmors,
                        [this](const Ref<Node>& row, int32_t armorID) {
                            auto armor = row->Need<ItemArmor>("");
                            armor->SetData(
                                armorID, _roleHero->Star(),
                                PlayerData::instance().roleUnit->IsArmorUnlocked(armorID));
                            armor->SetIsSelection(armorID == _armorID);
                        });
    Fill(this)
        .Text("ArmorNameText", GetString("UI_Knight_Armor_" + number))
        .Text("ArmorTypeText", GetString("UI_Armor_Type_" + number));
    Need<HeroStats>("Stats")->SetData(_roleHero);
    Need<HeroSkills>("SkillPos")->SetData(_roleHero);
    ShowButton();
}

void RoleChangeArmorUI::ShowButton() {
    auto& player = PlayerData::instance();
    const bool isUnlocked = player.roleUnit->IsArmorUnlocked(_armorID);
    const bool isWorn = _armorID == player.PlayerInfo->armorid();
    // The list counts from 0 and armours from 1, so armour 3 finds its stage at index 2.
    const int32_t stage =
        ShownAt(config::LuaFunc::instance().KRoleHeroArmorUnlockCopy, _armorID - 1);
    Fill(this)
        .Usable("SelectBtn", isUnlocked && !isWorn)
        .Text("SelectBtn/Label",
              !isUnlocked ? GetString("UI_CustomsUnlock",
                                      config::LanguageManager::instance().StringCopyShort(stage))
                          : GetString(isWorn ? "UI_Equipped" : "UI_NotEquipped"));
}

void RoleChangeArmorUI::Browse(int step) {
    constexpr int32_t KCount = std::size(KArmors);
    // Counts from 0 for the remainder and from 1 again after it; KCount is added so that a step
    // back can't go below 0. From 1 back: (0 - 1 + 5) % 5 + 1 = 5; from 5 on: (4 + 1 + 5) % 5 + 1
    // = 1.
    _armorID = (_armorID - 1 + step + KCount) % KCount + 1;
    _roleHero->ChangeArmorID(_armorID);
    Redraw();
}

Routine RoleChangeArmorUI::Wear() {
    Msg::RoleHeroChangeArmorR wish;
    wish.set_armorid(_armorID);
    auto end = co_await player::Answer<Msg::RoleHeroChangeArmorA>(wish);
    // By now the player may have closed the form, which then must not be closed again.
    if (!end || !IsStillOpen()) co_return;
    framework::TipsMgr::ShowTips(GetString("UI_RoleArmorChangeSuccess"));
    CloseUIForm();
}

}  // namespace ui
