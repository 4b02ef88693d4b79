#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "battle/Battle.h"
#include "battle/replay/Recorder.h"
#include "boot/ServerLink.h"
#include "sdk/Channel.h"
#include "ui/awards/LevelUpAward.h"
#include "ui/awards/PackOffer.h"
#include "ui/basics/GameSurroundings.h"
#include "ui/battle/FightScreens.h"
#include "ui/gains/GainScreens.h"
#include "ui/guide/Tutor.h"
#include "ui/practice/PracticePlatform.h"

namespace boot {

// The client in an engine: what has to stand before the first scene, the same for the program and
// for tests. Folders and asset sources are set before.
class Client {
 public:
    // Further settings of the build: a file that is read after game.settings, which says where the
    // server is, and then single ones, "Channel Tarn".
    explicit Client(const std::string& moreSettings = "",
                    const std::vector<std::string>& singleSettings = {});
    ~Client();

    void Start(std::string_view scene = "FirstScene");

    static inline bool keepsLog = false;  // for developers: else the boot scene switches it off

 private:
    ServerLink _link;
    // Made once the settings are read.
    std::unique_ptr<ui::PracticePlatform> _platform;
    std::optional<sdk::Channel> _channel;
    ui::GameSurroundings _surroundings;
    ui::FightScreens _screens;
    battle::Recorder _recorder;  // outlives the fight
    battle::Battle _battle;
    ui::LevelUpAward _levelUpAward;
    ui::PackOffer _packOffer;
    ui::GainScreens _gains;
    ui::Tutor _tutor;
};

}  // namespace boot
