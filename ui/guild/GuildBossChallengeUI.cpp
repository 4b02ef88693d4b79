/*
 * Shows the guild's current monster with its health, awards and skills, the first three of the
 * damage ranking and the attempts left, and starts fights against it. ShowHunt settles BossId at
 * each drawing, and the parts below it draw from the same hunt data. Attack takes BossId, lets the
 * player choose a team and passes the request to Fight, which sends it and deals with a refusal.
 * Leaving goes through OnCloseAsked, which also knows the case of a form that lies over a finished
 * fight.
 */
#include "ui/guild/GuildBossChallengeUI.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guild_monster.pb.h"
#include "config/tables/talent.pb.h"
#include "engine/puppet/Puppet.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Dots.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "player/parts/GuildMonster.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/copies/ChooseTeam.h"
#include "ui/guild/GuildRanking.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/ItemSkill.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Fill;
using framework::GetString;
using framework::Number;
using framework::TipsMgr;
using framework::UIManager;
using player::MessageExtend;
using player::PlayerData;

COMPONENT(GuildBossChallengeUI) {}

namespace {

constexpr int KHunters = 3, KTalents = 3, KWaves = 100;  // ids: the guild's level, then the wave

const Msg::GuildMonsterGInfo& Hunt() {
    return PlayerData::instance().guild->Monsters();
}

// The one that is fought; once all have fallen, the last one.
int32_t CurrentMonster() {
    const auto& monsters = Hunt().bosslist();
    // An id of 0 means that none is being fought. Then the last of the list stands in, and with an
    // empty list the first record of the table, so 0 is returned only when the table is empty too.
    if (const int32_t current = MessageExtend::GetCurMonsterStaticID(Hunt())) return current;
    if (!monsters.empty()) return monsters[monsters.size() - 1].bossid();
    const auto table = CfgMgr::GetTable<Config::guild_monster>();
    return table->records().empty() ? 0 : table->records(0).id();
}

}  // namespace

void GuildBossChallengeUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnHurtRank", [] { OpenUIForm("GuildMonsterBattleUI"); });
    OnClick("BtnAward", [] { OpenUIForm("GuildCopyBossAwardUI"); });
    OnClick("BtnFree", &GuildBossChallengeUI::Attack);
    OnClick("BtnPaid", &GuildBossChallengeUI::Attack);
    Draw(&GuildBossChallengeUI::ShowHunt);
    Dot("BtnAward/RedDot", player::Dots::GuildMonsterAward);
}

// Over the field of a fight that has ended there is nothing left to do: home to the campaign.
void GuildBossChallengeUI::OnCloseAsked() {
    // Type and phase both have to match: in any other state, a running fight included, the form is
    // merely closed.
    if (battle::FightManager::instance().fs !=
        player::FightState{Msg::EBattleType_GuildMonster, player::FightPhase::Over})
        return CloseUIForm();
    if (const auto hub = UIManager::instance().Get<MainUIForm_New>())
        hub->LeaveFromSpecialBattle(Msg::EBattleType_GuildMonster);
}

// ---------------------------------------------------------------- what it shows

void GuildBossChallengeUI::ShowHunt() {
    // Checked before anything is drawn, for a player can lose his guild while the form is open.
    // OnCloseAsked rather than CloseUIForm, so that the field of a finished fight is left as well.
    if (!PlayerData::instance().guild->HasGuild()) return OnCloseAsked();
    // Kept in the member because Attack uses it later: the monster that is attacked is the one
    // that was drawn.
    BossId = CurrentMonster();
    if (const auto monster = CfgMgr::GetRecordById<Config::guild_monster>(BossId))
        ShowMonster(*monster);
    Need<Countdown>("Time")->SetEnd(Hunt().begintime() +
                                    config::LuaFunc::instance().KGuildMonsterDuration);
    ShowHunters();
    ShowFights();
}

void GuildBossChallengeUI::ShowMonster(const Config::guild_monster_Record& monster) {
    const auto figure = UIModelManager::ShowHero(monster.prefab(), Need<Node>("Monster"));
    if (figure) figure->Need<Puppet>("")->SetFacing(Puppet::Facing::Left);
    const auto current = MessageExtend::GetCurMonster(Hunt());
    // With nobody to fight the health counts as 0. The divisor is at least 1, so a record with hp
    // 0 does no harm, and the clamp holds a curhp above the record's hp at a full bar. 250 of 1000
    // gives 0.25 and reads "25.0%".
    const double health = std::clamp(
        double(current ? current->curhp() : 0) / double(std::max<int64_t>(1, monster.hp())), 0.,
        1.);
    // The wave in the name is the remainder of the id: 512 % 100 is wave 12.
    Fill(this)
        .Text("BossName/Text",
              config::Format(GetString(monster.name()), BossId % KWaves, monster.show_level()))
        .Picture("Camp", framework::XConsts::KAtlasCommon,
                 framework::XConsts::KCampSpriteName[monster.camp()])
        .Bar("Health", static_cast<float>(health))
        .Text("Health/Text", config::Format("{0:N1}", health * 100) + "%");
    Need<AwardGrid>("Awards")->SetData(config::AwardsOf(monster, "fight"));
    using enum ItemSkill::TItemSkillType;
    Need<ItemSkill>("Skill0")->SetDataHeroSkill(Skill, monster.skill_id(), 0);
    int shown = 0;
    // Skill0 belongs to the skill, the talents follow from Skill1. One without a record is passed
    // over and leaves no gap: if the first of three is missing, the others take Skill1 and Skill2,
    // and the loop below hides Skill3.
    for (int32_t id : monster.talent_id())
        if (shown < KTalents && CfgMgr::GetRecordById<Config::talent>(id))
            Need<ItemSkill>("Skill" + std::to_string(++shown))->SetDataHeroSkill(Talent, id, 0);
    for (int i = 1; i <= KTalents; ++i) Fill(this).Shown("Skill" + std::to_string(i), i <= shown);
}

void GuildBossChallengeUI::ShowHunters() {
    const auto& hunters = Hunt().rankhurt();
    for (int i = 0; i < KHunters; ++i) {
        const auto line = "Hunter" + std::to_string(i + 1);
        // A ranked player whom IsInGuild denies keeps his line, as a dash without a number; those
        // behind him do not move up.
        const bool isThere = i < hunters.size() && RankedMember::IsInGuild(hunters[i].playerid());
        Fill(this)
            .Text(line + "/Name", isThere ? RankedMember(hunters[i].playerid()).name() : "–")
            .Text(line + "/Harm", isThere ? Number(hunters[i].score()) : "");
    }
}

void GuildBossChallengeUI::ShowFights() {
    const auto& prices = config::LuaFunc::instance().KGuildMonsterBattlePrice;
    const auto own = PlayerData::instance().guildMonster->GuildMonsterPInfo;
    // The price list has one entry for each attempt, so its length is also their number. Without a
    // record of the player's own, none counts as used.
    const int64_t total = std::ssize(prices), used = own ? own->battletimes() : 0;
    // The attempts used are the index of the next price. With prices 0, 50, 100 and 1 used, the
    // next costs 50; with 3 used, the index is held at 2 and shows 100, while the buttons are
    // unusable because 3 < 3 is false. An empty list gives 0.
    const int32_t price = total > 0 ? prices[std::clamp<int64_t>(used, 0, total - 1)] : 0;
    // The first attempt counts as free whatever the list says; a later one is free only at price
    // 0.
    const bool isOver = MessageExtend::IsAllMonsterKilled(Hunt()), isFree = used < 1 || price == 0;
    Fill(this)
        .Shown("AllKilled", isOver)
        .Shown("BtnFree", !isOver && isFree)
        .Shown("BtnPaid", !isOver && !isFree)
        .Usable("BtnFree", used < total)
        .Usable("BtnPaid", used < total)
        .Text("LeftTimes/Text", config::Format(GetString("UI_ChallengeTimes"),
                                               std::to_string(std::max<int64_t>(0, total - used)) +
                                                   "/" + std::to_string(total)));
    Need<PriceLabel>("BtnPaid")->SetPrice(Msg::EObject_VRmb, price);
}

// ---------------------------------------------------------------- the fight

void GuildBossChallengeUI::Attack() {
    // Others may have felled it since the last drawing. Redraw then lets CurrentMonster choose
    // again, and no team is asked for in vain.
    const auto monster = MessageExtend::GetMonsterByID(Hunt(), BossId);
    if (monster && monster->state() == Msg::Passed) {
        TipsMgr::ShowErrTips(Msg::ERR_GuildMonsterKilled);
        return Redraw();
    }
    // The id is captured by value: a drawing can move BossId on while the team is being chosen,
    // and the request has to name the monster the player picked.
    ChooseTeam([this, id = BossId](const Msg::FormationInfo& team, int32_t pet) {
        Msg::GuildMonsterBattleBeginR wish;
        wish.set_bossid(id);
        *wish.mutable_formation() = team;
        wish.set_petid(pet);
        Run(Fight(wish));
    });
}

// One that has fallen meanwhile leaves nothing to do here, nor on the field of the last fight.
Routine GuildBossChallengeUI::Fight(Msg::GuildMonsterBattleBeginR wish) {
    const auto refusal = co_await TryFight<Msg::GuildMonsterBattleBeginA>(wish);
    if (refusal == Msg::ERR_OK) co_return;
    // Other refusals leave the forms open, so the player can change something and try again. With
    // a fallen monster no other team would help, and the formation form is closed below.
    if (refusal != Msg::ERR_GuildMonsterKilled) {
        TipsMgr::ShowErrDialog(refusal);
        co_return;
    }
    TipsMgr::ShowErrTips(refusal);
    UIManager::instance().CloseUIForms("ChangeFormationUI_New");
    OnCloseAsked();
}

}  // namespace ui
