/*
 * Shows the dragon being hunted, with its skills, its possible loot, the best hunters and the
 * attempts left. Three draw methods read the player's hunting data, which must be there before the
 * form opens; ShowDragon closes the form if it is not. From here the player goes on to the
 * ranking, which is first asked from the server, or to the choice of a formation, unless his
 * attempts are used up.
 */
#include "ui/copies/dragon/ElderDragonUI.h"

#include "config/LuaFunc.h"
#include "config/Thing.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/monsters.pb.h"
#include "engine/core/Lists.h"
#include "engine/puppet/Puppet.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/HuntingBoss.h"
#include "player/parts/Unlocks.h"
#include "proto/Copies.pb.h"
#include "proto/Player.pb.h"
#include "ui/copies/dragon/HuntingBossRankingUI.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/ItemSkill.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;
using config::Thing;
using framework::Fill;
using framework::GetString;
using framework::UIManager;
using player::PlayerData;

COMPONENT(ElderDragonUI) {}

namespace {

constexpr int KHunters = 3;

const player::HuntingBoss& TheHunt() {
    return *PlayerData::instance().huntingBoss;
}

// 0: the server alone decides.
int32_t AllowedAttempts() {
    // The limit is looked up by the player's VIP level. ShowAttempts and Hunt both test it for
    // more than 0 before they speak of attempts left.
    const auto& player = PlayerData::instance();
    return ShownAt(player.GameConf->huntingbossviptimes(), player.PlayerInfo->viplevel());
}

}  // namespace

void ElderDragonUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnRank", &ElderDragonUI::OpenRanking);
    OnClick("BtnChallenge", &ElderDragonUI::Hunt);
    // The countdown runs to the next weekly update. When it ends, the dragon shown is out of date,
    // so the form is asked to close.
    Need<Countdown>("TimeText")->ended.Add(this, &ElderDragonUI::OnCloseAsked);
    Draw(&ElderDragonUI::ShowDragon);
    Draw(&ElderDragonUI::ShowHunters);
    Draw(&ElderDragonUI::ShowAttempts);
}

void ElderDragonUI::OnOpen() {
    BaseUIForm::OnOpen();
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_HuntingBoss);
}

// ---------------------------------------------------------------- what it shows

void ElderDragonUI::ShowDragon() {
    // Must come first, as the boss id and the end of the countdown are read from HuntingInfo
    // below.
    if (!TheHunt().HuntingInfo) return CloseUIForm();
    const auto dragon =
        config::CfgMgr::GetRecordById<Config::monsters>(TheHunt().HuntingInfo->bossid());
    // A boss id that is not in the monster table leaves out the name, skills and figure; the
    // awards and the countdown are still set.
    if (dragon) {
        ShowSkills(*dragon);
        Fill(this).Text("DragonName/Text", GetString(dragon->name()));
        const auto figure = UIModelManager::ShowHero(dragon->prefab(), Need<Node>("DragonModel"));
        // ShowHero may bring no figure, and then there is nothing to turn.
        if (figure) figure->Need<Puppet>("")->SetFacing(Puppet::Facing::Left);
    }
    Need<AwardGrid>("Awards")->SetData(Awards(), false);
    Need<Countdown>("TimeText")->SetEnd(TheHunt().HuntingInfo->nextweeklyupdatetime());
}

// His skill, then his first talents.
void ElderDragonUI::ShowSkills(const Config::monsters_Record& dragon) {
    constexpr int KTalents = 3;
    using enum ItemSkill::TItemSkillType;
    Need<ItemSkill>("Skill0")->SetDataHeroSkill(Skill, dragon.skill_id(), dragon.id());
    // Goes through all three slots, so that those without a talent are hidden. Two talents fill
    // Skill1 and Skill2 and hide Skill3; a fourth talent would not be shown.
    for (int i = 0; i < KTalents; ++i) {
        const auto name = "Skill" + std::to_string(i + 1);
        const bool isThere = i < dragon.talent_id_size();
        Fill(this).Shown(name, isThere);
        if (isThere)
            Need<ItemSkill>(name)->SetDataHeroSkill(Talent, dragon.talent_id(i), dragon.id());
    }
}

void ElderDragonUI::ShowHunters() {
    const auto& hunters = TheHunt().RankPlayerList;
    // The three name fields are always written: with only two hunters in the list, the third gets
    // a dash.
    for (int i = 0; i < KHunters; ++i) {
        const auto name = "Hunter" + std::to_string(i + 1);
        Fill(this).Text(name + "/Name",
                        i < static_cast<int>(hunters.size()) ? hunters[i]->name() : "–");
    }
    // A rank of 0 or less means no place, and a text stands where the number would be.
    const int32_t rank = TheHunt().SelfRank;
    Fill(this).Text("SelfRank",
                    config::Format("{0} {1}", GetString("UI_DragonSelfRank"),
                                   rank > 0 ? std::to_string(rank) : GetString("UI_Ranklist")));
}

void ElderDragonUI::ShowAttempts() {
    const int32_t allowed = AllowedAttempts();
    // Without a limit the whole counter is hidden, since there is no total to show. With 3 allowed
    // and 1 left it reads 1/3.
    Fill(this).Shown("BattleTimes", allowed > 0);
    if (allowed > 0)
        Fill(this).Text("BattleTimes/Text",
                        config::Format("{0}: <color=#C3FF5A>{1}</color>/{2}",
                                       GetString("UI_EventCopyLeftTimes"),
                                       TheHunt().GetHuntingBossLeftTimes(), allowed));
}

// What each hunt brings, then what may lie under the scales: the settings name equipment of no
// certain kind, the script that of the player's own grade.
std::vector<Msg::LootObject> ElderDragonUI::Awards() {
    const auto& player = PlayerData::instance();
    std::vector<Msg::LootObject> awards;
    const auto& sure = player.GameConf->huntingbossbattlev();
    // The settings hold a flat list in groups of five, with the object type first; the fifth
    // number goes to Thing ahead of the second. The test on i + 4 drops an incomplete group: of 12
    // numbers, those from 0 and from 5 are read and the last two ignored.
    for (int i = 0; i + 4 < sure.size(); i += 5)
        if (sure[i] != Msg::EObject_Equip)
            awards.push_back(Thing(static_cast<Msg::TObjectType>(sure[i]), sure[i + 4], sure[i + 1],
                                   sure[i + 2], sure[i + 3]));
    // The player's current copy id decides which equipment the script names, so the list can
    // change as he moves on.
    for (int32_t equip : config::LuaFunc::instance().GetHuntingBossEquipLootShow(
             player.PlayerInfo->copy().copyid()))
        awards.push_back(Thing(Msg::EObject_Equip, 0, equip));
    return awards;
}

// ---------------------------------------------------------------- what the player does

Routine ElderDragonUI::OpenRanking() {
    // The form may be closed while the answer is on its way; IsStillOpen then keeps the ranking
    // from popping up over something else.
    const auto ranking =
        co_await player::Answer<Msg::GetHuntingBossRankingA>(Msg::GetHuntingBossRankingR());
    if (ranking && IsStillOpen())
        UIManager::instance().Show<HuntingBossRankingUI>()->SetData(*ranking);
}

void ElderDragonUI::Hunt() {
    // Turns the player away only if there is a limit and nothing is left of it. Without a limit
    // the count of attempts left is not even looked at.
    if (AllowedAttempts() > 0 && TheHunt().GetHuntingBossLeftTimes() == 0)
        return framework::TipsMgr::ShowTips(GetString("UI_DragonChallengeTimesTips"));
    OpenUIForm("ChangeFormationUI_Dragon");
}

}  // namespace ui
