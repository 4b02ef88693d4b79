/*
 * Sets one hero of a formation into each child box, the player's own role first. Boxes left over
 * or without a record are switched off, and heroes beyond the last box aren't shown.
 */
#include "ui/pvp/TeamPicture.h"

#include "config/tables/heroes.pb.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/units/HeroData.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

COMPONENT(TeamPicture) {}

void TeamPicture::SetData(int32_t formation) {
    const auto& player = player::PlayerData::instance();
    auto heroes = player.formations->HeroesOf(formation);
    // Goes into the local list only; the role takes box 0.
    heroes.insert(heroes.begin(), player.RoleHero);
    for (size_t i = 0; i < Host().ChildCount(); ++i) {
        const auto place = Host().Child(i);
        const auto row = i < heroes.size() ? heroes[i]->Record() : nullptr;
        place->SetActive(bool(row));
        if (row) UIModelManager::ShowHero(row->prefab(), place);
    }
}

}  // namespace ui
