/*
 * Sets the client up in a fixed order: settings first, then the objects that others reach through
 * SetCurrent, then bundles, canvas, language and pushes. Start loads a scene and relies on all of
 * it.
 */
#include "boot/Client.h"

#include "boot/FreeMemory.h"
#include "config/GameConfigManager.h"
#include "config/LanguageManager.h"
#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "engine/core/Scenes.h"
#include "framework/UIManager.h"
#include "player/Pushes.h"
#include "resources/BundleLoad.h"

namespace boot {

using namespace engine;

Client::Client(const std::string& moreSettings, const std::vector<std::string>& singleSettings) {
    auto& build = config::GameConfigManager::instance();
    // Single settings come last, after both files.
    build.Load(Folders::builtIn + "/game.settings");
    if (!moreSettings.empty()) build.Load(moreSettings);
    for (auto& setting : singleSettings) build.Set(setting);
    net::ConnectionHost::SetCurrent(&_link);
    // Addresses of members are handed out here and below, so this object must not move. _screens
    // and _recorder are declared before _battle and are thus destroyed after it.
    _battle.fight.view = &_screens;
    _platform = ui::PracticePlatform::Make();
    _channel.emplace();
    _battle.fight.replay = &_recorder;
    framework::Surroundings::SetCurrent(&_surroundings);
    battle::AfterBoss::SetCurrent(&_levelUpAward);
    player::Screens::SetCurrent(&_gains);
    player::GuideManager::SetCurrent(&_tutor);
    resources::BundleLoad::instance();
    Assets::Create("UIForm/MainCanvas", &Engine::Current().Root());
    framework::UIManager::instance().RefreshLanguage();
    Engine::Current().Use<player::Pushes>();
    // Returning holes costs milliseconds, so it is done every 60 seconds, not each frame.
    constexpr double KMinute = 60;
    Routines::Every(&framework::UIManager::instance(), KMinute, ReturnHoles);
}

Client::~Client() {
    config::LanguageManager::ClearInstance();  // it may have texts to keep
}

void Client::Start(std::string_view scene) {
    Scenes::Load(scene);
}

}  // namespace boot
