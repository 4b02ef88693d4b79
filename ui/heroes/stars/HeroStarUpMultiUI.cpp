/*
 * Raises the stars of several heroes in one request, following a plan that pairs a hero's id with
 * the ids of his materials. SetData takes the plan with every row ticked; _unticked keeps the
 * exceptions, which FillRow shows and RaiseAll leaves out. After the answer the form closes, and
 * the risen heroes are shown along with what came back.
 */
#include "ui/heroes/stars/HeroStarUpMultiUI.h"

#include <algorithm>

#include "config/HeroReturns.h"
#include "config/Thing.h"
#include "config/tables/heroes.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Records.pb.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(HeroStarUpMultiUI) {}

void HeroStarUpMultiUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("LSR")->filled.Add(this, &HeroStarUpMultiUI::FillRow);
    OnRowClick("LSR", "IsChecked", &HeroStarUpMultiUI::OnRowTicked);
    OnClick("BtnConfirm", &HeroStarUpMultiUI::RaiseAll);
}

void HeroStarUpMultiUI::SetData(StarUpPlan plan) {
    _heroStarUpData = std::move(plan);
    _unticked.clear();
    Need<RecyclingList>("LSR")->Rewind();
    Need<RecyclingList>("LSR")->SetCount(_heroStarUpData.Size());
}

void HeroStarUpMultiUI::FillRow(Ref<Node> row, int index) {
    auto& player = PlayerData::instance();
    auto& [id, materials] = _heroStarUpData.At(index);
    if (auto hero = player.GetHeroByID(id)) {
        row->Need<ItemHero>("Hero")->SetData(hero->Level(), hero->StaticID());
        // The result is previewed at the same level, under the id that his record names as next.
        row->Need<ItemHero>("ResultHero")->SetData(hero->Level(), hero->Record()->next_id());
    }
    FillRows(row->Need<Node>("Materials"), "UIForm/ItemHero", materials,
             [&](const Ref<Node>& card, int64_t material) {
                 if (auto hero = player.GetHeroByID(material))
                     card->Need<ItemHero>("")->SetData(hero->Level(), hero->StaticID());
             });
    Fill(row).Shown("IsChecked/On", !_unticked.contains(id));
}

void HeroStarUpMultiUI::OnRowTicked(int index) {
    const int64_t id = _heroStarUpData.At(index).first;
    // erase returns 0 if the id wasn't there, so one press unticks the row and the next ticks it
    // again. Ids are kept rather than row numbers, so RaiseAll can test the plan's heroes
    // directly.
    if (_unticked.erase(id) == 0) _unticked.insert(id);
    // The count is the same; it is set again so that the list fills its rows anew with the changed
    // tick.
    Need<RecyclingList>("LSR")->SetCount(_heroStarUpData.Size());
}

Routine HeroStarUpMultiUI::RaiseAll() {
    std::vector<int64_t> given;  // also those of unticked rows
    for (auto& [id, materials] : _heroStarUpData)
        std::ranges::copy(materials, std::back_inserter(given));
    if (!co_await MayTake(given)) co_return;
    Msg::HeroStarUpMultiR wish;
    for (auto& [id, materials] : _heroStarUpData) {
        if (_unticked.contains(id)) continue;
        auto one = wish.add_heroandmaterial();
        one->set_key(id);
        one->mutable_value()->mutable_heroidlist()->Assign(materials.begin(), materials.end());
    }
    // True when each row is unticked, and also for an empty plan.
    if (wish.heroandmaterial().empty()) {
        TipsMgr::ShowTips(GetString("UI_HeroStarUpErrTip"));
        co_return;
    }
    auto end = co_await player::Answer<Msg::HeroStarUpMultiA>(wish);
    if (!end) co_return;
    std::vector<Msg::LootObject> gains;
    // The heroes are looked up after the answer, so id and level are those the player's data holds
    // by then. They go ahead of the returned goods.
    for (auto& risen : end->heronewstar())
        if (const auto hero = PlayerData::instance().GetHeroByID(risen.key()))
            gains.push_back(config::Thing(Msg::EObject_Hero, 1, hero->StaticID(), hero->Level()));
    std::ranges::move(config::ReturnsIn(*end).AsLoot(), std::back_inserter(gains));
    CloseUIForm();
    player::Screens::Current().ShowGained(gains);
}

}  // namespace ui
