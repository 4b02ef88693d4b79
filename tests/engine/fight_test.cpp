// That a fight ends the same whatever the frames do.
#include <gmock/gmock.h>

#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "tests/Places.h"
#include "tests/engine/support/Skirmish.h"

using namespace engine;

namespace {

struct End {
    std::vector<int> health;
    int blows, shots;
    bool operator==(const End&) const = default;
};

End Fight(double frame, uint64_t seed) {
    Engine engine;
    Skirmish fight(engine, 6, seed);
    End end;
    // Frames may end some steps later: what counts is how it stood in this one.
    engine.At(Stage::FixedWaits, &fight, [&] {
        if (fight.Steps() == 3000) end = {fight.Health(), fight.Blows(), fight.Shots()};
    });
    while (fight.Steps() < 3000) engine.Frame(frame);
    return end;
}

}  // namespace

TEST(Fight, OneSeedEndsTheSameAtAnyFrameRate) {
    Assets::AddSource(FolderSource(Places::assets));
    auto end = Fight(0.01, 7);
    EXPECT_GT(end.blows, 200);
    EXPECT_GT(end.shots, 5);
    for (double frame : {0.007, 0.033, 0.1}) EXPECT_EQ(Fight(frame, 7), end) << frame;
    EXPECT_NE(Fight(0.1, 8), end);
    Assets::ClearSources();
}
