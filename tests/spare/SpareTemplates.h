#pragma once

#include "engine/core/Assets.h"
#include "tests/Places.h"

// The templates of spare parts, which the game's folder doesn't have. Goes with the fixture's other
// sources.
struct SpareTemplates {
    SpareTemplates() {
        engine::Assets::AddSource(engine::FolderSource(Places::source + "/spare/assets"));
    }
};
