// One fight without a display, told in text:
//     fight "rusk-3 lv 20, pell-3 lv 20 | capling boss lv 20" [SEED]
// How teams are written stands in Teams.h.
#include <charconv>
#include <iostream>

#include "battle/testbench/HeadlessFight.h"
#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"

namespace {

// The whole word must be digits; from_chars takes no minus sign for an unsigned number, and one
// too large gives an error code.
uint64_t Seed(std::string_view word) {
    uint64_t seed = 0;
    const auto end = word.data() + word.size();
    const auto read = std::from_chars(word.data(), end, seed);
    if (read.ec != std::errc() || read.ptr != end) throw engine::Error("no seed: {}", word);
    return seed;
}

}  // namespace

// Returns 0 for each fight that ran to its end, lost ones too; 1 means that an error was thrown,
// with its text on the error stream.
int main(int count, char** words) {
    try {
        if (count < 2) throw engine::Error("no teams: fight \"rusk-3 lv 20 | capling boss lv 20\"");
        if (count > 3) throw engine::Error("one word too many: {}", words[3]);
        const uint64_t seed = count > 2 ? Seed(words[2]) : 1;
        engine::Folders::builtIn = ASSETS;
        engine::Log::SetSilent(true);
        // The source comes before the settings and scripts, and all of it before the fight, which
        // needs assets and tables as soon as it makes its units.
        engine::Assets::AddSource(engine::FolderSource(ASSETS));
        config::GameConfigManager::instance().Load(engine::Folders::builtIn + "/game.settings");
        config::LuaFunc::instance().Reload();

        // Declared before the fight and so destroyed after it: the fight still removes its ground
        // from this engine.
        engine::Engine engine;
        battle::HeadlessFight one(words[1], seed);
        // Indexed by Outcome, so the order must follow that enum.
        constexpr const char* KOutcomes[] = {"won", "lost", "time is up"};
        const auto outcome = one.Run();
        std::cout << KOutcomes[static_cast<int>(outcome)] << " after " << one.Seconds()
                  << " s, seed " << seed << '\n'
                  << one.Report();
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "fight: " << error.what() << '\n';
        return 1;
    }
}
