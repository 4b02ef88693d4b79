#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Routine.h"

namespace ui {

// Films that players watch for a gift:
//
//     if (!co_await Advertisement::IsWatched(Advertisement::KStoreDiamond)) co_return;
//     auto end = co_await player::Answer<Msg::GainFreeVrmbA>(Msg::GainFreeVrmbR());
//     if (!end.IsLost()) Advertisement::Forget(Advertisement::KStoreDiamond);
struct Advertisement {
    static constexpr int KRandomAward = 0, KStoreDiamond = 1, KDaily = 2, KTreasureHuntQuest = 3,
                         KAlchemy = 4;

    // Asks the player, and then shows him one. Whoever is spared films is asked nothing, nor who
    // has watched one without getting its gift, nor anybody where the build has none.
    static engine::RoutineOf<bool> IsWatched(int kind);
    // The same for who has chosen the film already. Where the build has none, nothing happens.
    static void Show(int kind, engine::Callback<> watched);

    // Once the server has answered the claim: the next gift takes another film.
    static void Forget(int kind);
};

}  // namespace ui
