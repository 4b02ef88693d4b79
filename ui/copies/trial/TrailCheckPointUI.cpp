#include "ui/copies/trial/TrailCheckPointUI.h"

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/puppet/Puppet.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Quests.h"
#include "player/parts/Trail.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "ui/copies/trial/TrailStage.h"
#include "ui/hub/NextFights.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/ItemAuraIcon.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::NotificationMsg;
using framework::UIManager;
using player::PlayerData;

COMPONENT(TrailCheckPointUI) {}

namespace {

constexpr int KPlaces = 9;

// The fight that the player has reached, out of all.
std::string Progress() {
    const int32_t current = PlayerData::instance().trail->TrailCurStage();
    int32_t reached = 0, last = 0;
    const auto stages = config::CfgMgr::GetTable<Config::trail>();
    for (auto& stage : stages->records()) {
        if (IsTrailFight(stage)) last = stage.param();
        if (current >= stage.id() && stage.param()) reached = stage.param();
    }
    return config::Format("{0}/{1}", reached, last);
}

}  // namespace

void TrailCheckPointUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<ItemAuraIcon>("Aura")->OnItemClicked = {this, [] { OpenUIForm("AuraEnemyListUI"); }};
    OnClick("BtnBattle", &TrailCheckPointUI::OpenLineUp);
    Draw(&TrailCheckPointUI::Show, {NotificationMsg::TrialStatechange});
}

void TrailCheckPointUI::SetData(config::RecordRef<Config::trail_Record> stage) {
    _stage = std::move(stage);
    Redraw();
}

// A new run has other enemies.
void TrailCheckPointUI::Show() {
    if (!PlayerData::instance().trail->TrailInfo) return CloseUIForm();
    ShowEnemies();
    Fill(this).Text("Progress/Text", Progress());
    if (_stage) Need<AwardGrid>("Awards")->SetData(Awards());
}

void TrailCheckPointUI::ShowEnemies() {
    const auto& trail = *PlayerData::instance().trail;
    for (int place = 1; place <= KPlaces; ++place)
        Fill(this).Shown("Enemy" + std::to_string(place), false);
    float power = 0;
    player::HeroList enemies;
    for (auto [id, place] : trail.TrailEnemyFormation) {
        const auto enemy = trail.TrailEnemies.Find(id);
        if (!enemy || place < 1 || place > KPlaces) continue;
        power += enemy->hd->GetFighting();
        enemies.push_back(enemy->hd);
        auto slab = Need<Node>("Enemy" + std::to_string(place));
        Fill(slab)
            .Shown("", true)
            .Bar("Health", static_cast<float>(enemy->CurHP) / enemy->hd->GetMaxHP(false))
            .Bar("Energy", static_cast<float>(enemy->CurPower) /
                               static_cast<float>(config::LuaFunc::instance().KSkillPowerbar))
            .Text("Level", framework::GetString("UI_LevelShort", enemy->hd->Level()));
        const auto figure = UIModelManager::ShowModel("HeroModel/" + enemy->hd->Record()->prefab(),
                                                      slab->Need<Node>("Figure"));
        if (!figure) continue;
        figure->Need<Puppet>("")->SetFacing(Puppet::Facing::Left);
        if (enemy->CurHP <= 0) figure->Need<Puppet>("")->SetState(Puppet::State::Grey);
    }
    _auras = player::PlayerBase::CheckActiveAura(enemies);
    Need<ItemAuraIcon>("Aura")->SetData(_auras, false);
    Fill(this).Text("Power/Text",
                    config::LanguageManager::instance().FormatNumber(static_cast<int64_t>(power)));
}

// Gold and points grow with the player. The pass's medals count once that pass has begun.
std::vector<Msg::LootObject> TrailCheckPointUI::Awards() const {
    const auto& player = PlayerData::instance();
    auto awards = config::AwardsOf(*_stage);
    std::erase_if(awards, [&](auto& award) {
        return award.objtype() == Msg::EObject_LoopQuest2Money &&
               !player.quests->IsLoopQuests2MoneyUnlocked();
    });
    for (auto& award : awards)
        if (award.objtype() == Msg::EObject_Money || award.objtype() == Msg::EObject_UpgradePoint)
            award.set_num(config::LuaFunc::instance().GetTrailStageAward(
                player.PlayerInfo->level(), _stage->param(), award.objtype()));
    return awards;
}

void TrailCheckPointUI::OpenLineUp() {
    if (!UIManager::IsBuilt("ChangeFormationUI_Trail"))
        return NextFights::Start(NextFights::Trial());
    OpenUIForm("ChangeFormationUI_Trail");
}

}  // namespace ui
