#pragma once

#include "config/GameConfigManager.h"
#include "player/FormSurroundings.h"
#include "sdk/maker/QuickSdkMediator.h"

namespace sdk {

// Who leaves the maker's builds is asked by the app store, if it does that itself.
class Surroundings final : public player::FormSurroundings {
 public:
    void DoExit() override {
        const bool isMakers = config::GameConfigManager::instance().IsChannelTarn();
        if (!isMakers || !QuickSdkMediator::DoExit()) FormSurroundings::DoExit();
    }
};

}  // namespace sdk
