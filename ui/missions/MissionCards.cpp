/*
 * Draws two sets of cards for an errand: what it requires, and who is on its team. Both functions
 * give FillRows a parent, a row template and a list, and a callback fills one row from one item.
 * Nothing is kept between calls, so a change shows only once the caller draws again.
 */
#include "ui/missions/MissionCards.h"

#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/XConsts.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

using namespace engine;
using config::MissionRequirement;
using config::TMissionRequirementType;
using framework::Fill;
using framework::XConsts;

// The meaning of param depends on the type: for a class or a camp it is an index into the sprite
// names, for HeroStar it is the number written on the card.
static std::string_view PictureOf(const MissionRequirement& requirement) {
    switch (requirement.type) {
        case TMissionRequirementType::HeroStar:
            return "星星大";
        case TMissionRequirementType::HeroClasses:
            return XConsts::KClassesSpriteName[requirement.param];
        default:
            return XConsts::KCampSpriteName[requirement.param];
    }
}

void ShowRequirements(const Ref<Node>& parent, const Config::hero_mission_Record& errand,
                      const std::function<bool(const MissionRequirement&)>& isMet) {
    framework::FillRows(parent, "UIForm/ItemMissionReq", config::RequirementsOf(errand),
                        [&](Ref<Node> row, const MissionRequirement& requirement) {
                            const bool isStar =
                                requirement.type == TMissionRequirementType::HeroStar;
                            // TextStar is filled for every type but shown only for HeroStar, as
                            // the index of a class or camp would mean nothing to the player.
                            Fill(row)
                                .Picture("ImgIcon", XConsts::KAtlasCommon, PictureOf(requirement))
                                .Shown("TextStar", isStar)
                                .Text("TextStar", std::to_string(requirement.param))
                                .Shown("ImgSatisfy", isMet(requirement));
                        });
}

void ShowTeam(const Ref<Node>& parent, const player::HeroList& team) {
    framework::FillRows(parent, "UIForm/ItemSelectedHero", team,
                        [](Ref<Node> row, const player::HeroRef& hero) {
                            Fill(row).Shown("Hero", bool(hero)).Shown("Free", !hero);
                            // A free place is a null ref, so the card must not be filled from it.
                            if (!hero) return;
                            auto card = row->Need<ItemHero>("Hero");
                            card->SetData(hero, true);
                            card->SetIsShowClasses(true);
                        });
}

}  // namespace ui
