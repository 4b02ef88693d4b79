/*
 * Fixture that plays as the veteran and opens the detail page of the hero with a given id.
 */
#pragma once

#include "config/GameConfigManager.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/heroes/HeroDetailNewUI_New.h"

// A veteran opens the page of one of his heroes.
struct HeroTest : GameTest {
    HeroTest() : GameTest("veteran") { config::GameConfigManager::instance().IsHeroStory = true; }
    void BeRich() {
        Have(Thing(Msg::EObject_Money, 9'000'000));
        Have(Thing(Msg::EObject_UpgradePoint, 9'000'000));
        Have(Thing(Msg::EObject_AdvanceExp, 90'000));
    }
    player::HeroRef Open(int64_t id) {
        auto hero = player().GetHeroByID(id);
        Show<ui::HeroDetailNewUI_New>()->SetData(hero);
        Settle();
        // Whatever was heard while the page opened is dropped, so a test sees only what its own
        // steps cause.
        heard.clear();
        return hero;
    }
};
