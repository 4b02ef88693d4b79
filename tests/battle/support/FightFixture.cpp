/*
 * Gives a test one fight at a time, with the tables and the folder of assets that it needs, and
 * shorthands to step it and to find its units.
 */
#include "tests/battle/support/FightFixture.h"

#include "engine/core/Assets.h"
#include "tests/Places.h"

FightFixture::FightFixture() {
    UseTheGamesTables();
    engine::Assets::AddSource(engine::FolderSource(Places::assets));
}

FightFixture::~FightFixture() {
    // The fight goes first, while its assets still have their source.
    _one.reset();
    engine::Assets::ClearSources();
}

// Ends the fight before, and with it all references to its units.
void FightFixture::Stage(std::string_view teams, uint64_t seed) {
    _one.reset();
    _one.emplace(teams, seed);
    TakeEvents();
}

void FightFixture::Steps(int count) {
    for (int i = 0; i < count; ++i) engine.Frame(battle::Steps::KStep);
}

Hero& FightFixture::At(battle::Side& side, int32_t location) {
    auto hero = side.At(location);
    if (!hero) throw engine::Error("nobody stands at " + std::to_string(location));
    return *hero;
}

std::string FightFixture::Places(const Heroes& heroes) {
    std::string places;
    for (auto hero : heroes)
        places += (places.empty() ? "" : " ") + std::to_string(hero->CurLocation);
    return places;
}
