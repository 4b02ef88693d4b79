#include "ui/widgets/Podium.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/units/HeroData.h"
#include "ui/widgets/UIModelManager.h"
#include "ui/widgets/WriteName.h"

namespace ui {

using framework::Fill;

COMPONENT(Podium) {}

void Podium::OnCreate() {
    for (int32_t place = 1; place <= KPlaces; ++place)
        OnClick("Place" + std::to_string(place), [this, place] { chosen(place); });
}

void Podium::Clear(std::string vacant) {
    if (vacant.empty()) vacant = framework::GetString("UI_RankNobody");
    for (int32_t place = 1; place <= KPlaces; ++place) {
        const auto name = "Name" + std::to_string(place);
        Fill(this)
            .Shown("Place" + std::to_string(place), false)
            .Text(name + "/Name", vacant)
            .Text(name + "/Value", "");
    }
}

// A portrait that is no hero's is the player's own unit.
void Podium::Show(int32_t place, int32_t portrait, std::string_view who, std::string_view value) {
    if (place < 1 || place > KPlaces) return;
    const auto figure = Need<engine::Node>("Place" + std::to_string(place));
    const auto name = "Name" + std::to_string(place);
    figure->SetActive(true);
    WriteName(*Need<engine::Text>(name + "/Name"), who);
    Fill(this).Text(name + "/Value", value);
    auto hero = config::CfgMgr::GetRecordById<Config::heroes>(portrait);
    if (!hero) hero = player::PlayerData::instance().RoleHero->Record();
    if (hero) UIModelManager::ShowHero(hero->prefab(), figure);
}

}  // namespace ui
