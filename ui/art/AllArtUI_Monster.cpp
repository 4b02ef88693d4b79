/*
 * Lets an artist pick a monster by camp and prefab and puts it into the scene. The choice is
 * filled in OnCreate, so that Browse can create a first monster at once.
 */
#include "ui/art/AllArtUI_Monster.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/monsters.pb.h"
#include "framework/XConsts.h"

namespace ui {

using namespace engine;

COMPONENT(AllArtUI_Monster) {}

void AllArtUI_Monster::OnCreate() {
    ArtBrowser::OnCreate();
    std::vector<ModelChoice::Model> models;
    // The prefab's name serves twice: as the second label and as the model to create.
    for (auto& monster : config::CfgMgr::GetTable<Config::monsters>()->records())
        models.push_back({{framework::GetString(framework::XConsts::KCampName[monster.camp()]),
                           monster.prefab()},
                          monster.prefab()});
    _choice.Offer(std::move(models),
                  {{Need<Dropdown>("Camp"), "怪阵营"}, {Need<Dropdown>("Monster"), "啥怪"}});
    OnClick("BtnCreate", &AllArtUI_Monster::OnButtonCreateMonsterClick);
    AddAttacks();
}

void AllArtUI_Monster::Browse(ArtController& controller) {
    // Sets ac, which the next call uses.
    ArtBrowser::Browse(controller);
    OnButtonCreateMonsterClick();
}

void AllArtUI_Monster::OnButtonCreateMonsterClick() {
    ac->CreatePreviewedUnit(_choice.Chosen());
    _choice.Keep();
}

}  // namespace ui
