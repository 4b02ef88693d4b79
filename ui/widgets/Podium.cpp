/*
 * Fills three numbered places, each a figure and a slab with name and value. SetBest goes through
 * the places, not the list, so every place is either filled or marked vacant on each call. Taps on
 * a figure are passed on through chosen with the number of its place.
 */
#include "ui/widgets/Podium.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/units/HeroData.h"
#include "ui/widgets/UIModelManager.h"
#include "ui/widgets/WriteName.h"

namespace ui {

using namespace engine;
using framework::Fill;

COMPONENT(Podium) {}

namespace {

// A portrait that is no hero's is the player's own unit.
void ShowFigure(int32_t portrait, const Ref<Node>& place) {
    auto hero = config::CfgMgr::GetRecordById<Config::heroes>(portrait);
    if (!hero) hero = player::PlayerData::instance().RoleHero->Record();
    if (hero) UIModelManager::ShowHero(hero->prefab(), place);
}

}  // namespace

void Podium::OnCreate() {
    for (int32_t place = 1; place <= KPlaces; ++place)
        OnClick("Place" + std::to_string(place), [this, place] { chosen(place); });
}

void Podium::SetBest(const std::vector<Best>& best, std::string_view vacant) {
    for (int32_t place = 1; place <= KPlaces; ++place) {
        const auto figure = Need<Node>("Place" + std::to_string(place));
        const auto slab = Need<Node>("Name" + std::to_string(place));
        // Found by the place field, so the list may be unsorted or have gaps. Of two entries for
        // one place the first counts, and places beyond KPlaces are ignored.
        const auto who = std::ranges::find(best, place, &Best::place);
        // A vacant place has its figure hidden, so there is nothing to tap.
        figure->SetActive(who != best.end());
        if (who == best.end()) {
            // Value is emptied too, as it may still hold that of an earlier ranking.
            Fill(slab).Text("Name", framework::GetString(vacant)).Text("Value", "");
            continue;
        }
        WriteName(*slab->Need<Text>("Name"), who->name);
        Fill(slab).Text("Value", who->value);
        ShowFigure(who->portrait, figure);
    }
}

}  // namespace ui
