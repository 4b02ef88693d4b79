#include "boot/Client.h"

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

using battle::FightManager;
using namespace engine;

Client::Client(const std::string& moreSettings) {
    auto& build = config::GameConfigManager::instance();
    build.Load(Folders::builtIn + "/game.settings");
    if (!moreSettings.empty()) build.Load(moreSettings);
    net::ConnectionHost::SetCurrent(&_link);
    FightManager::SetInstance(&_fight);
    _fight.director = &_campaign;
    framework::Surroundings::SetCurrent(&_surroundings);
    resources::BundleLoad::instance();
    Assets::Create("UIForm/MainCanvas", &Engine::Current().Root());
    framework::UIManager::instance().RefreshLanguage();
    Engine::Current().Use<player::Pushes>();
}

Client::~Client() {
    _fight.director = &battle::Director::Nobody();
    FightManager::SetInstance(nullptr);
    config::LanguageManager::ClearInstance();  // it may have texts to keep
}

void Client::Start() {
    Scenes::Load("FirstScene");
}

}  // namespace boot
