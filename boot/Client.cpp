#include "boot/Client.h"

#include "config/GameConfigManager.h"
#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "engine/core/Scenes.h"
#include "framework/UIManager.h"
#include "player/Pushes.h"

namespace boot {

using namespace engine;

Client::Client(const std::string& moreSettings) {
    auto& build = config::GameConfigManager::instance();
    build.Load(Folders::builtIn + "/game.settings");
    if (!moreSettings.empty()) build.Load(moreSettings);
    net::ConnectionHost::SetCurrent(&_link);
    framework::Surroundings::SetCurrent(&_surroundings);
    Battlefield::SetInstance(&_battlefield);
    Assets::Create("UIForm/MainCanvas", &Engine::Current().Root());
    framework::UIManager::instance().RefreshLanguage();
    Engine::Current().Use<player::Pushes>();
}

Client::~Client() {
    net::ConnectionHost::SetCurrent(nullptr);
    framework::Surroundings::SetCurrent(nullptr);
    Battlefield::SetInstance(nullptr);
}

void Client::Start() {
    Scenes::Load("FirstScene");
}

}  // namespace boot
