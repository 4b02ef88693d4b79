#pragma once

#include "config/GameConfigManager.h"
#include "player/FormSurroundings.h"
#include "sdk/maker/QuickSdkMediator.h"
#include "ui/practice/PhonePage.h"

namespace ui {

// What forms ask of the game, with the phone around it.
class GameSurroundings final : public player::FormSurroundings {
 public:
    bool IsBackKeyFree() const override {
        return !PhonePage::IsAnyShown() && FormSurroundings::IsBackKeyFree();
    }
    // Who leaves the maker's builds is asked by the app store, if it does that itself.
    void DoExit() override {
        const bool isMakers = config::GameConfigManager::instance().IsChannelTarn();
        if (!isMakers || !sdk::QuickSdkMediator::DoExit()) FormSurroundings::DoExit();
    }
};

}  // namespace ui
