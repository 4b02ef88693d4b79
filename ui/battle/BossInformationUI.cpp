/*
 * Shows the current stage's boss before it is called: what it brings, how it looks and whether the
 * team is strong enough. SetData reads the stage's record and hands it to SetDataReward for the
 * loot and to SetHeroModelInfo for the figure. The start button has the main screen call the boss
 * and then closes the form. The stage is looked up anew each time and not kept, so both drawing
 * and starting allow for there being none.
 */
#include "ui/battle/BossInformationUI.h"

#include <map>

#include "battle/FightManager.h"
#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/copy_loot.pb.h"
#include "config/tables/map.pb.h"
#include "config/tables/monsters.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/BossReports.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "proto/Enums.pb.h"
#include "proto/Records.pb.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/Inks.h"
#include "ui/widgets/ItemStarH.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Fill;
using framework::GetString;
using framework::Number;
using framework::XConsts;

COMPONENT(BossInformationUI) {}

namespace {

config::RecordRef<Config::copy_Record> CurrentCopy() {
    return battle::FightManager::instance().director->RecordCurCopy();
}

}  // namespace

void BossInformationUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnStart", &BossInformationUI::BossButtonDown);
    Draw(&BossInformationUI::SetData);
}

void BossInformationUI::SetData() {
    const auto copy = CurrentCopy();
    if (!copy) return;
    SetDataReward(*copy);
    // Only the first boss of the stage is shown, and the record must list at least one. An id
    // without a monster record leaves the figure out, but the rest is still drawn.
    if (auto boss = CfgMgr::GetRecordById<Config::monsters>(copy->boss_id(0)))
        SetHeroModelInfo(*boss);
    if (auto place = CfgMgr::GetRecordById<Config::map>(copy->map_id()))
        Fill(this).Picture("Bg", XConsts::KAtlasBackGround, "boss挑战_" + place->scene_name());
    const auto& player = player::PlayerData::instance();
    const auto power = player.formations->GetTeamFighting(player.CurrentFormationIndex());
    // Equal power is enough: 5000 against 5000 keeps the plain ink, 4999 does not.
    const bool isStrongEnough = power >= copy->reference_power();
    Fill(this)
        .Text("TextOwnPower", Number(power))
        .Text("TextFighting", Number(copy->reference_power()))
        .Color("TextFighting", isStrongEnough ? inks::KPlain : inks::KTooLittle)
        .Text("BattleLevel/Text", GetString("UI_LevelShort", copy->battle_level()));
}

// Gold, experience and hero points have counters of their own, all else a cell.
void BossInformationUI::SetDataReward(const Config::copy_Record& copy) {
    const auto loot = CfgMgr::GetRecordById<Config::copy_loot>(copy.id());
    if (!loot) return;
    std::vector<Msg::LootObject> things;
    const std::map<int, std::string_view> counters = {{Msg::EObject_Money, "TextMoney"},
                                                      {Msg::EObject_Exp, "TextExp"},
                                                      {Msg::EObject_UpgradePoint, "TextUp"}};
    // The counters start from 0, because a stage need not give all three kinds and the text would
    // otherwise stay as it was. Then 300 gold writes "300" into TextMoney, while a kind missing
    // from the map becomes a cell in the grid.
    for (auto& [kind, counter] : counters) Fill(this).Text(counter, "0");
    for (auto& award : config::AwardsOf(*loot, "pass_award"))
        if (auto counter = counters.find(award.objtype()); counter != counters.end())
            Fill(this).Text(counter->second, std::to_string(award.num()));
        else
            things.push_back(award);
    Need<AwardGrid>("GridAward")->SetData(things);
}

void BossInformationUI::SetHeroModelInfo(const Config::monsters_Record& boss) {
    // The camp is used as an index, so it has to lie within KCampSpriteName.
    Fill(this)
        .Text("TextName", config::LanguageManager::instance().GetString(boss.name()))
        .Picture("ImgCamp", XConsts::KAtlasCommon, XConsts::KCampSpriteName[boss.camp()]);
    Need<ItemStarH>("StarPos")->SetStar(boss.star(), true);
    UIModelManager::ShowHero(boss.prefab(), Need<Node>("HeroModel"));
}

void BossInformationUI::BossButtonDown() {
    // Taken before CallBoss, so that the report names the stage shown here even if the call moves
    // the fight on. Without a stage nothing is reported, but the form closes all the same.
    const auto copy = CurrentCopy();
    if (auto hub = framework::UIManager::instance().Get<MainUIForm_New>()) hub->CallBoss();
    if (copy) player::ReportBossCalled(copy->id());
    CloseUIForm();
}

}  // namespace ui
