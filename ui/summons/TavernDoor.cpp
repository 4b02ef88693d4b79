/*
 * Draws the tavern's door in either state, with the figures who stand in its light. The scales of
 * the wing pictures and the light hold the state: SetOpen writes them at once, while Swing reaches
 * the same end through a sequence kept in _swing. Both stop a running sequence first, so a new
 * order replaces the old one.
 */
#include "ui/summons/TavernDoor.h"

#include "config/tables/heroes.pb.h"
#include "engine/puppet/Puppet.h"
#include "engine/tween/Tween.h"
#include "player/units/HeroData.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;

COMPONENT(TavernDoor) {}

void TavernDoor::SetOpen(bool open) {
    // A swing still under way would go on writing the scales set below.
    _swing.Stop();
    Need<Node>("Light")->SetActive(open);
    for (std::string side : {"Left", "Right"}) {
        Need<Node>("Wings/Shut" + side)->SetLocalScale({open ? 0.f : 1.f, 1, 1});
        Need<Node>("Wings/Open" + side)->SetLocalScale({open ? 1.f : 0.f, 1, 1});
    }
}

// Each wing is two pictures on one hinge: the one narrows to nothing before the other one grows.
void TavernDoor::Swing(bool open) {
    constexpr double KHalf = 0.12;
    Need<Node>("Light")->SetActive(open);
    _swing.Stop();
    _swing = Sequence(this).RealTime();
    for (std::string side : {"Left", "Right"}) {
        auto shut = Need<Node>("Wings/Shut" + side), opened = Need<Node>("Wings/Open" + side);
        // When opening, the shut picture shrinks from 0 to 0.12 and the opened one grows from 0.12
        // to 0.24; shutting swaps their parts.
        _swing.Insert(0, Tween::ScaleX(open ? shut : opened, 0, KHalf))
            .Insert(KHalf, Tween::ScaleX(open ? opened : shut, 1, KHalf).Ease(Easing::Land));
    }
}

void TavernDoor::SetGuests(const player::HeroList& heroes) {
    constexpr Color KShade{0.25f, 0.14f, 0.11f, 1}, KLine{0.13f, 0.06f, 0.05f, 1};
    constexpr int KPlaces = 3;
    for (int i = 0; i < KPlaces; ++i) {
        auto place = Need<Node>("Guest" + std::to_string(i));
        // Cleared before the checks below, so a shorter list leaves no old figure behind.
        place->DestroyChildren();
        // With five heroes the places get indices 4, 3 and 2. With two, the third place gets -1
        // and stays empty; this needs the signed std::ssize, as an unsigned size would wrap.
        const auto guest = std::ssize(heroes) - 1 - i;
        if (guest < 0) continue;
        auto figure = UIModelManager::ShowHero(heroes[guest]->Record()->prefab(), place);
        if (!figure) continue;
        auto puppet = figure->Need<Puppet>("");
        puppet->SetTint(KShade);
        puppet->SetOutline(KLine);
    }
}

}  // namespace ui
