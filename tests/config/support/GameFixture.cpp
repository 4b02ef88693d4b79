/*
 * Gives a test its own folders, with an empty file for each table, and resets what lives in static
 * state. The constructor lays out the files before it calls Restart, so that nothing read earlier
 * is kept. The destructor undoes the log settings and removes the folder.
 */
#include "tests/config/support/GameFixture.h"

#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "config/GameConfigManager.h"
#include "config/LanguageManager.h"
#include "config/PlayerSource.h"
#include "config/tables/Tables.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/device/Settings.h"

using engine::Folders;

GameFixture::GameFixture()
    : _folder(testing::TempDir() + "game_fixture." + std::to_string(::getpid())) {
    engine::Files::Remove(_folder);
    Folders::builtIn = _folder + "/built-in";
    Folders::writable = _folder + "/writable";
    Folders::cache = _folder + "/cache";
    std::filesystem::create_directories(Folders::builtIn + "/Config");
    for (auto& name : config::TableNames()) std::ofstream(Folders::builtIn + "/Config/" + name);
    config::GameConfigManager::instance() = {};
    Restart();
    engine::Log::SetSilent(true);
    engine::Log::SetListener([this](engine::LogLevel level, std::string_view line) {
        if (level != engine::LogLevel::Info) log.emplace_back(line);
    });
}

GameFixture::~GameFixture() {
    config::LanguageManager::ClearInstance();
    // The listener holds this fixture's address, so it must go before the fixture does.
    engine::Log::SetListener({});
    engine::Log::SetSilent(false);
    config::PlayerSource::SetCurrent(nullptr);
    engine::Files::Remove(_folder);
}

void GameFixture::Restart() {
    config::LanguageManager::ClearInstance();
    config::CfgMgr::Unload();
    // Settings are asked once with no writable folder, so that the return of the same path counts
    // as a change and the next question reads the file again.
    std::string writable = std::exchange(Folders::writable, "");
    engine::Settings::Has("");  // settings are read anew when the folder changes
    Folders::writable = writable;
}
