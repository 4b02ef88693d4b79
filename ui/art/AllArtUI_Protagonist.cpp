/*
 * Gives the leader's preview buttons for single and repeated attacks, four skills and five
 * numbered attacks, then puts him into the scene as it starts.
 */
#include "ui/art/AllArtUI_Protagonist.h"

namespace ui {

COMPONENT(AllArtUI_Protagonist) {}

void AllArtUI_Protagonist::OnCreate() {
    ArtBrowser::OnCreate();
    AddButton("Attack", [](ArtHero& unit) { unit.StartNormalAttack(false); });
    AddButton("Attacks", [](ArtHero& unit) { unit.StartNormalAttack(true); });
    for (std::string skill : {"Buff", "HuiKan", "TuCi", "ZhenDi"})
        AddButton(skill, [skill](ArtHero& unit) { unit.StartSkill(skill, false); });
    // The same range that ArtHero accepts; a number beyond 5 would become 0.
    for (int number = 1; number <= 5; ++number)
        AddButton("Attack " + std::to_string(number),
                  [number](ArtHero& unit) { unit.StartNewNormalAttack(number); });
}

void AllArtUI_Protagonist::Browse(ArtController& controller) {
    ArtBrowser::Browse(controller);
    controller.PreviewProtagonist();
}

}  // namespace ui
