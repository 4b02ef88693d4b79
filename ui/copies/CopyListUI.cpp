/*
 * Lists the stages of one region in one grade and lets the player move the idling squad to one of
 * them. _grade and _region decide the whole list: StageOf turns them and a row index into a stage
 * id, which drawing and Idle share. OnOpen points them at the squad's current place, so a caller's
 * SetData has to follow the opening.
 */
#include "ui/copies/CopyListUI.h"

#include "battle/FightManager.h"
#include "battle/director/CopyManager.h"
#include "config/LanguageManager.h"
#include "config/StagePlace.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/copy_loot.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/StaticData.h"
#include "proto/Campaign.pb.h"
#include "proto/Player.pb.h"
#include "ui/idle/IdleRates.h"
#include "ui/idle/StageLoot.h"
#include "ui/widgets/AwardGrid.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Fill;
using framework::GetString;
using framework::UIManager;
using framework::XConsts;
using player::PlayerData;

COMPONENT(CopyListUI) {}

constexpr Color KDark = framework::Hex(0x474749);

void CopyListUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Copies")->filled.Add(this, &CopyListUI::FillRow);
    OnRowClick("Copies", "BtnIdle", &CopyListUI::Idle);
    OnClick("BtnMap", &CopyListUI::OpenMap);
    Draw(&CopyListUI::ShowStages);
}

void CopyListUI::OnOpen() {
    BaseUIForm::OnOpen();
    const int32_t idle = PlayerData::instance().PlayerInfo->copy().idlecopyid();
    SetData(config::PlaceOf(idle).grade, config::PlaceOf(idle).region);
}

// The stage on which the squad idles comes first into view.
void CopyListUI::SetData(int32_t grade, int32_t regionID) {
    _grade = grade;
    _region = regionID;
    const int32_t idle = PlayerData::instance().PlayerInfo->copy().idlecopyid();
    // Dropping the last two digits leaves the part by which regions are compared. If the first
    // stage were 10301 and the squad idled on 10305, both would give 103 and the list would begin
    // with row 4; a squad elsewhere gives row 0.
    const bool isHere = idle / 100 == StageOf(0) / 100;
    Need<RecyclingList>("Copies")->BeginWith(isHere ? idle - StageOf(0) : 0);
    Redraw();
}

// Rows count from 0 and stage numbers from 1.
int32_t CopyListUI::StageOf(int index) const {
    return config::StagePlace{_grade, _region, index + 1}.Id();
}

void CopyListUI::ShowStages() {
    Fill(this).Text("Title/Text", config::LanguageManager::instance().StringRegion(_region));
    Need<RecyclingList>("Copies")->SetCount(player::StaticData::GetRegionCopyNum(_grade, _region));
}

void CopyListUI::FillRow(Ref<Node> row, int index) {
    const int32_t stage = StageOf(index);
    const auto copy = CfgMgr::GetRecordById<Config::copy>(stage);
    const auto loot = CfgMgr::GetRecordById<Config::copy_loot>(stage);
    // A stage needs both its records; without one of them the row is left as it was.
    if (!copy || !loot) return;
    const auto& info = *PlayerData::instance().PlayerInfo;
    // Stages are compared by id: one above the player's copyid is locked, and the one equal to it
    // is open.
    const bool isLocked = stage > info.copy().copyid();
    const bool isCurrent = stage == info.copy().idlecopyid();
    const bool isStrong = info.level() >= copy->reference_level();
    Fill(row)
        .Text("TextStage", config::Format(GetString("UI_StageNum"), config::PlaceOf(stage).number))
        .Text("TextReqLevel",
              std::string(GetString("UI_ReqLevel")) + " " + std::to_string(copy->reference_level()))
        .Color("TextReqLevel", isStrong ? KDark : XConsts::KColorRed)
        .Text("TextStatus", std::string(GetString("UI_Idling")) + "...")
        .Shown("NodeLock", isLocked)
        .Shown("NodeUnlock", !isLocked)
        .Shown("NodeBgCur", isCurrent)
        .Shown("BtnIdle", !isLocked && !isCurrent)
        .Shown("NodeCurStatus", isCurrent);
    if (isLocked) return;
    row->Need<IdleRates>("Rates")->SetStage(stage);
    row->Need<AwardGrid>("GridLoot")->SetData(StageLoot(*loot), false);
}

Routine CopyListUI::Idle(int index) {
    // The squad can be moved just while it fights mobs in the campaign; in another state the
    // player gets an error and no request is sent.
    if (battle::FightManager::instance().fs != player::FightState::CampaignFightingMobs) {
        framework::TipsMgr::ShowErrTips(Msg::ERR_CannotChangeCopyInBattle);
        co_return;
    }
    Msg::ChangeIdleCopyR wish;
    wish.set_copyid(StageOf(index));
    if (!co_await player::Answer<Msg::ChangeIdleCopyA>(wish)) co_return;
    // The form may have been closed during the wait, and then the other pop-ups are left alone.
    // The campaign still has to move, since the change was answered.
    if (IsStillOpen()) UIManager::instance().CloseAllPopUpClearReverseUIStack();
    battle::CopyManager::instance().campaign.ChangeIdleCopy();
}

void CopyListUI::OpenMap() {
    CloseUIForm();
    OpenUIForm("MapUI");
}

}  // namespace ui
