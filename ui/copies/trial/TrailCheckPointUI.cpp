/*
 * Previews a fight: the enemies on their nine places, their total power and auras, the progress
 * through the trial and the awards. Show redraws it all from the player's trail; only the awards
 * depend on the stage given to SetData. ShowEnemies also stores _auras, which the icon's handler
 * passes on when tapped. BtnBattle leads on to the formation form.
 */
#include "ui/copies/trial/TrailCheckPointUI.h"

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "engine/puppet/Puppet.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Quests.h"
#include "player/parts/Trail.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "ui/copies/trial/ItemTrailHero.h"
#include "ui/copies/trial/TrailStage.h"
#include "ui/formation/AuraEnemyListUI.h"
#include "ui/formation/ItemFormationGrid.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/ItemAuraIcon.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::Number;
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
    // Relies on the records being in ascending order, since each match overwrites the one before.
    // If stages 1 to 4 have params 1, 0, 2, 3 and all but stage 2 are fights, current 2 gives 1/3
    // and current 3 gives 2/3.
    for (auto& stage : stages->records()) {
        if (IsTrailFight(stage)) last = stage.param();
        if (current >= stage.id() && stage.param()) reached = stage.param();
    }
    return config::Format("{0}/{1}", reached, last);
}

const player::TrailHero* EnemyAt(int32_t place) {
    const auto& trail = *PlayerData::instance().trail;
    // The formation maps an enemy's id to his place, so finding who stands on a place takes a
    // search. Null means that nobody does.
    for (auto [id, where] : trail.TrailEnemyFormation)
        if (where == place) return trail.TrailEnemies.Find(id);
    return nullptr;
}

}  // namespace

void TrailCheckPointUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<ItemAuraIcon>("Aura")->OnItemClicked = {
        this, [this] { UIManager::instance().Show<AuraEnemyListUI>()->SetData(_auras); }};
    OnClick("BtnBattle", &TrailCheckPointUI::OpenLineUp);
    // Keep::World leaves the marks where they were on screen though their parent changes.
    // ShowEnemies reaches them through Marks().
    for (int place = 1; place <= KPlaces; ++place)  // no figure hides them
        Need<ItemFormationGrid>("Enemy" + std::to_string(place))
            ->Marks()
            ->SetParent(Need<Node>("AllMarks"), Keep::World);
    Draw(&TrailCheckPointUI::Show);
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
    // Awards() dereferences the stage, so it has to wait until SetData has given one.
    if (_stage) Need<AwardGrid>("Awards")->SetData(Awards());
}

void TrailCheckPointUI::ShowEnemies() {
    float power = 0;
    player::HeroList enemies;
    for (int place = 1; place <= KPlaces; ++place) {
        const auto slab = Need<ItemFormationGrid>("Enemy" + std::to_string(place));
        const auto enemy = EnemyAt(place);
        if (!enemy) {
            // A redraw may find a place empty that was taken before, so the slab is cleared and
            // not just skipped.
            slab->SetEmpty();
            continue;
        }
        // An enemy with no health left still counts toward power and auras; his figure only turns
        // grey.
        power += enemy->hd->GetFighting();
        enemies.push_back(enemy->hd);
        slab->SetHero(enemy->hd);
        Fill(slab->Marks()).Shown("State", true);
        ItemTrailHero::ShowState(slab->Marks(), *enemy);
        if (auto figure = slab->Host().Below<Puppet>())
            figure->SetState(enemy->CurHP > 0 ? Puppet::State::Well : Puppet::State::Grey);
    }
    _auras = player::PlayerBase::CheckActiveAura(enemies);
    Need<ItemAuraIcon>("Aura")->SetData(_auras, false);
    // The sum is cut to a whole number once, at the end: 100.6 + 100.6 gives 201, not 200.
    Fill(this).Text("Power/Text", Number(static_cast<int64_t>(power)));
}

// Gold and points grow with the player. The pass's medals count once that pass has begun.
std::vector<Msg::LootObject> TrailCheckPointUI::Awards() const {
    const auto& player = PlayerData::instance();
    auto awards = config::AwardsOf(*_stage);
    std::erase_if(awards, [&](auto& award) {
        return award.objtype() == Msg::EObject_LoopQuest2Money &&
               !player.quests->IsLoopQuests2MoneyUnlocked();
    });
    // For these two the table's number is replaced by one worked out from the player's level and
    // the stage's param; other awards keep theirs.
    for (auto& award : awards)
        if (award.objtype() == Msg::EObject_Money || award.objtype() == Msg::EObject_UpgradePoint)
            award.set_num(config::LuaFunc::instance().GetTrailStageAward(
                player.PlayerInfo->level(), _stage->param(), award.objtype()));
    return awards;
}

void TrailCheckPointUI::OpenLineUp() {
    OpenUIForm("ChangeFormationUI_Trail");
}

}  // namespace ui
