/*
 * Shortcuts for tests about the player's own unit: read access to that unit and to the player's
 * info, and a check whether a button of a form takes clicks.
 */
#pragma once

#include "engine/ui/Button.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/GameTest.h"

// The player's own unit, of somebody who has something of everything.
struct LeaderTest : GameTest {
    explicit LeaderTest(const std::string& situation = "collector") : GameTest(situation) {}

    const player::HeroData& Role() { return *player().RoleHero; }
    const Msg::PlayerInfo& Info() { return *player().PlayerInfo; }
    template <class Form>
    bool CanClick(std::string_view button) {
        return Forms().Get<Form>()->template Need<engine::Button>(button)->IsInteractable();
    }
};
