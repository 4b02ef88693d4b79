/*
 * Lets an artist pick a hero by class, look and star and puts its model into the scene. OnCreate
 * offers the models to the dropdowns, and Browse, which must come later, creates the first chosen
 * one without a click.
 */
#include "ui/art/AllArtUI.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "framework/XConsts.h"
#include "proto/Enums.pb.h"

namespace ui {

using namespace engine;

COMPONENT(AllArtUI) {}

void AllArtUI::OnCreate() {
    ArtBrowser::OnCreate();
    std::vector<ModelChoice::Model> models;
    for (auto& hero : config::CfgMgr::GetTable<Config::heroes>()->records()) {
        if (hero.classes() == Msg::EClassesType_Role) continue;  // he has a browser of his own
        // Three labels in the order of the dropdowns below, then the model to create.
        models.push_back({{framework::GetString(framework::XConsts::KClassesName[hero.classes()]),
                           hero.image(), std::to_string(hero.star())},
                          hero.prefab()});
    }
    _choice.Offer(std::move(models), {{Need<Dropdown>("Class"), "职业"},
                                      {Need<Dropdown>("Look"), "形象"},
                                      {Need<Dropdown>("Star"), "星级"}});
    OnClick("BtnCreate", &AllArtUI::OnButtonCreateHeroClick);
    AddAttacks();
    AddButton("Teleport", [](ArtHero& unit) {
        // The dummy is missing if its model wasn't found.
        if (unit.ac->hitDummy) unit.TeleportBehind(*unit.ac->hitDummy);
    });
}

void AllArtUI::Browse(ArtController& controller) {
    // First, as it sets ac, which creating the unit uses.
    ArtBrowser::Browse(controller);
    OnButtonCreateHeroClick();
}

void AllArtUI::OnButtonCreateHeroClick() {
    ac->CreatePreviewedUnit(_choice.Chosen());
    _choice.Keep();
}

}  // namespace ui
