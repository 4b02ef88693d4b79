/*
 * Runs the armour's forge, step by step through stages of KSteps steps. The player's armorlevel
 * counts all steps, and the stage at work and the steps done in it are worked out from that;
 * _stage is just the stage on view, which Browse can move. LevelUp asks for one step, then shows
 * either the rise in power or, after a stage's last step, the flight in CompleteStage. That opens
 * RoleArmorLevelUpRetUI, whose closing posts RefreshArmorLvUpData and so brings control back to
 * GoOn.
 */
#include "ui/role/RoleArmorLevelUpUI.h"

#include <fmt/format.h>

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/equip_role.pb.h"
#include "engine/core/Lists.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/parts/RoleUnit.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "proto/Role.pb.h"
#include "ui/role/ArmorPropertyDetailUI.h"
#include "ui/role/ItemArmorPro.h"
#include "ui/role/Rates.h"
#include "ui/role/RoleArmorLevelUpRetUI.h"
#include "ui/widgets/CanPay.h"
#include "ui/widgets/PowerRise.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Fill;
using framework::GetString;
using framework::NotificationMsg;
using framework::XConsts;
using player::PlayerData;

COMPONENT(RoleArmorLevelUpUI) {}

namespace {

constexpr int32_t KSteps = XConsts::KRoleHeroEquipNum;  // of a stage

// A stage past either end of the table has no record, and that is what bounds browsing and its
// buttons.
bool Exists(int32_t stage) {
    return bool(CfgMgr::GetRecordById<Config::equip_role>(stage));
}

}  // namespace

void RoleArmorLevelUpUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnPrev", [this] { Browse(-1); });
    OnClick("BtnNext", [this] { Browse(1); });
    OnClick("ForgeStoneBtn", &RoleArmorLevelUpUI::LevelUp);
    OnClick("BtnInfo", [this] {
        framework::UIManager::instance().Show<ArmorPropertyDetailUI>()->SetData(
            Need<Node>("BtnInfo"));
    });
    Need<PriceLabel>("CurForgeStoneText")->SetOwned(Msg::EObject_ForgeStone);
    Listen(NotificationMsg::RefreshArmorLvUpData, &RoleArmorLevelUpUI::GoOn);
    Draw(&RoleArmorLevelUpUI::Show);
}

void RoleArmorLevelUpUI::OnOpen() {
    BaseUIForm::OnOpen();
    Need<PowerRise>("PowerRise")->Hide();
    GoOn();
}

// What flies ends with the showing.
void RoleArmorLevelUpUI::OnDisable() {
    // The sequence is stopped before the pieces land, or it could go on moving them and still open
    // RoleArmorLevelUpRetUI.
    _completion.Stop();
    for (auto& piece : Host().AllBelow<ItemArmorPro>()) piece->Land();
}

// After the last stage it shows that one.
void RoleArmorLevelUpUI::GoOn() {
    // With six steps to a stage, level 14 has 2 stages whole and works on stage 3. Level 18 leads
    // to stage 4, or stays with 3 if the table ends there.
    const int32_t next = PlayerData::instance().PlayerInfo->armorlevel() / KSteps + 1;
    _stage = Exists(next) ? next : next - 1;
    // After a flight the pieces are shrunk at the armour, and have to be back before the next
    // stage is shown.
    for (auto& piece : Host().AllBelow<ItemArmorPro>()) piece->Land();
    Redraw();
}

void RoleArmorLevelUpUI::Browse(int step) {
    // The stage stays put while the form is busy, since LevelUp goes on to use _stage after its
    // wait.
    if (IsBusy() || !Exists(_stage + step)) return;
    _stage += step;
    Redraw();
}

// ---------------------------------------------------------------- what it shows

void RoleArmorLevelUpUI::Show() {
    const auto stage = CfgMgr::GetRecordById<Config::equip_role>(_stage);
    if (!stage) return;
    const auto& info = *PlayerData::instance().PlayerInfo;
    // Steps done in the stage on view, from 0 for one still ahead to KSteps for a complete one.
    // With six steps and level 14, stage 3 has 14 - 12 = 2, stage 2 has 8 cut to 6, and stage 4
    // has -4 raised to 0. The product is 64 bits wide so that a large _stage can't overflow it.
    const auto done = static_cast<int32_t>(
        std::clamp<int64_t>(info.armorlevel() - (int64_t{_stage} - 1) * KSteps, 0, KSteps));
    // Counts along with the rows, because a figure has the same position in property_num as its
    // type in property_type.
    int32_t index = 0;
    framework::FillRows(Need<Node>("propertyIconList"), "UIForm/ItemArmorPro",
                        stage->property_type(), [&](const Ref<Node>& row, int32_t type) {
                            auto piece = row->Need<ItemArmorPro>("");
                            piece->SetData(type, ShownAt(stage->property_num(), index), index,
                                           _stage);
                            piece->SetGrey(index >= done);
                            ++index;
                        });
    Fill(this)
        .Picture("ArmorImg", XConsts::KAtlasEquip, "Armor_" + std::to_string(info.armorid()))
        .Text("ArmorLvText/Text", GetString("UI_LevelShort", _stage))
        .Shown("BtnPrev", Exists(_stage - 1))
        .Shown("BtnNext", Exists(_stage + 1));
    ShowState(*stage, done);
}

void RoleArmorLevelUpUI::ShowState(const Config::equip_role::Record& stage, int32_t done) {
    constexpr Color KWhite, KGood = framework::Hex(0xB6F663);
    auto& player = PlayerData::instance();
    const bool isDone = done == KSteps;
    // isNow and isDone exclude each other: with six steps, level 18 completes stage 3, but 18 / 6
    // + 1 is already 4. The price and a usable button belong to the stage at work alone, whatever
    // stage is on view.
    const bool isNow = _stage == player.PlayerInfo->armorlevel() / KSteps + 1;
    const auto suit = SuitText(stage);
    const int32_t pieces = stage.property_type_size();
    Fill(this)
        .Text("ArmorNumText", suit.empty()
                                  ? fmt::format("{}/{}", done, pieces)
                                  : GetString("UI_RoleArmorLevelUpActiveNum", pieces, done, pieces))
        .Shown("Suit", !suit.empty())
        .Text("Suit/ArmorPropertyText", suit)
        .Color("Suit/ArmorPropertyText", isDone ? KGood : KWhite)
        .Usable("ForgeStoneBtn", isNow)
        .Shown("ForgeStoneText", isNow)
        .Shown("ForgeStoneBtn/RedDot", isNow && player.roleUnit->CheckRoleArmorLevelUpRp())
        .Text("ForgeStoneBtn/Label", GetString(isNow    ? "UI_Active"
                                               : isDone ? "UI_Actived"
                                                        : "UI_NotOpen"));
    Need<PriceLabel>("ForgeStoneText")->SetCost(Msg::EObject_ForgeStone, stage.forge_stone());
}

// ---------------------------------------------------------------- what the player does

Routine RoleArmorLevelUpUI::LevelUp() {
    if (IsBusy()) co_return;
    auto& player = PlayerData::instance();
    const auto stage = CfgMgr::NeedRecordById<Config::equip_role>(_stage);
    if (!CanPay(Msg::EObject_ForgeStone, stage->forge_stone())) co_return;
    // Both values are read before asking, because the answer changes the player's data. The old
    // power is needed for the comparison, and step tells which piece is being forged: level 14
    // gives 2, the third piece.
    const int32_t before = player::Whole(player.RoleHero->GetFighting());
    const int32_t step = player.PlayerInfo->armorlevel() % KSteps;
    _isAsking = true;
    auto end = co_await player::Answer<Msg::RoleHeroArmorLevelUpA>(Msg::RoleHeroArmorLevelUpR());
    // Cleared before the checks below, so that a failed request doesn't leave it set.
    _isAsking = false;
    if (!end || !IsStillOpen()) co_return;
    auto& pieces = framework::RowsOf(Need<Node>("propertyIconList"));
    pieces.RowOf(step)->Need<ItemArmorPro>("")->PlayRefreshEffect();
    // With six steps, 0 to 4 show the rise in power and 5 completes the stage.
    if (step + 1 < KSteps)
        Need<PowerRise>("PowerRise")->Show(before, player::Whole(player.RoleHero->GetFighting()));
    else
        CompleteStage();
}

// Its pieces fly to the armour.
void RoleArmorLevelUpUI::CompleteStage() {
    const Vec3 armor = Need<Node>("ArmorImg")->Position();
    _completion = Sequence(this);
    _completion.RealTime();
    for (auto& piece : Host().AllBelow<ItemArmorPro>()) piece->FlyTo(_completion, armor);
    // The flight takes a full second, so the result opens while the pieces are still on their way.
    // The stage is copied into the call, so the result names the one that was completed.
    _completion.Call(0.8, [stage = _stage] {
        framework::UIManager::instance().Show<RoleArmorLevelUpRetUI>()->SetData(stage);
    });
}

}  // namespace ui
