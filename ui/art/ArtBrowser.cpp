/*
 * Links the buttons over the scene with the figure in it. Browse stores the controller, and each
 * button passes the controller's current figure to its own function. MakeBar is called by the
 * controller for each unit it makes.
 */
#include "ui/art/ArtBrowser.h"

#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/draw/Camera.h"
#include "framework/Fill.h"
#include "ui/art/UI_ArtHp.h"

namespace ui {

using namespace engine;

void ArtBrowser::Browse(ArtController& controller) {
    ac = &controller;
}

Ref<UI_ArtHp> ArtBrowser::MakeBar(ArtHero& unit) {
    const auto bar = Assets::Create("UIForm/UI_ArtHp", Need<Node>("Bars"))->Get<UI_ArtHp>();
    bar->SetUnit(unit, unit.ac->Host().Below<Camera>());
    return bar;
}

void ArtBrowser::AddButton(const std::string& caption, std::function<void(ArtHero&)> tell) {
    const auto button = Assets::Create("Kit/SmallButton", Need<Node>("Buttons"));
    button->SetName(caption);
    framework::Fill(button).Text("Label", caption);
    button->Get<Button>()->clicked.Add(this, [this, tell = std::move(tell)] {
        // Looked up at each click, since the figure is replaced whenever another is previewed.
        // Clicks before Browse, or without a figure, do nothing.
        if (ac && ac->previewedUnit) tell(*ac->previewedUnit);
    });
}

void ArtBrowser::AddAttacks() {
    AddButton("Attack", [](ArtHero& unit) { unit.StartNormalAttack(false); });
    AddButton("Attacks", [](ArtHero& unit) { unit.StartNormalAttack(true); });
    AddButton("Skill", [](ArtHero& unit) { unit.StartSkill("Skill", false); });
    AddButton("Skills", [](ArtHero& unit) { unit.StartSkill("Skill", true); });
}

}  // namespace ui
