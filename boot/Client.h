#pragma once

#include <optional>
#include <string>

#include "battle/Battle.h"
#include "boot/ServerLink.h"
#include "sdk/Channel.h"
#include "sdk/Surroundings.h"
#include "ui/awards/LevelUpAward.h"
#include "ui/awards/PackOffer.h"
#include "ui/battle/FightScreens.h"
#include "ui/gains/GainScreens.h"

namespace boot {

// The client in an engine: what has to stand before the first scene, the same for the program and
// for tests. Folders and asset sources are set before.
class Client {
 public:
    // More settings of the build, read after game.settings: where the server is, say.
    explicit Client(const std::string& moreSettings = "");
    ~Client();

    void Start(std::string_view scene = "FirstScene");

    static inline bool keepsLog = false;  // for developers: else the boot scene switches it off

 private:
    ServerLink _link;
    std::optional<sdk::Channel> _channel;  // once its settings are read
    sdk::Surroundings _surroundings;
    ui::FightScreens _screens;
    battle::Battle _battle;
    ui::LevelUpAward _levelUpAward;
    ui::PackOffer _packOffer;
    ui::GainScreens _gains;
};

}  // namespace boot
