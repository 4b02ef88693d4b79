#pragma once

#include <string>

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
    // For what is to be had for a film or for diamonds: the player chooses, and watches his film.
    // Whoever needs none is asked nothing here, either.
    enum class Payment { None, Film, Diamonds };
    static engine::RoutineOf<Payment> AskForPayment(int kind, std::string question,
                                                    int32_t diamonds);

    // Once the server has answered the claim: the next gift takes another film.
    static void Forget(int kind);
};

}  // namespace ui
