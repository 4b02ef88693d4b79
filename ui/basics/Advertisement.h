#pragma once

#include "engine/core/Callback.h"

namespace ui {

// Films that players watch for a gift.
struct Advertisement {
    static constexpr int KRandomAward = 0, KStoreDiamond = 1, KDaily = 2, KTreasureHuntQuest = 3,
                         KAlchemy = 4;

    // Players who are spared them have watched at once. As long as the build has no service that
    // brings films, all others are told that none is ready.
    static void Show(int kind, engine::Callback<> watched);
};

}  // namespace ui
