/*
 * Runs the start-up as one routine over several frames, from render quality through unpacking,
 * script and volumes to the login scene. Its host survives scene changes.
 */
#include "boot/InitGameManager.h"

#include "boot/LoginReports.h"
#include "config/LuaFunc.h"
#include "engine/core/Assets.h"
#include "engine/core/Scenes.h"
#include "engine/device/Device.h"
#include "framework/GetString.h"
#include "framework/UIManager.h"
#include "resources/AndroidStreamingAssets.h"
#include "scenes/Volumes.h"

namespace boot {

using namespace engine;

COMPONENT(InitGameManager) {}

namespace {

constexpr int KLittleMemory = 511;  // megabytes
constexpr int KLowFrameRate = 25;

}  // namespace

Routine InitGameManager::Initialise() {
    auto& loading = *framework::UIManager::instance().ui_Loading;
    loading.currentTaskText->SetText(framework::GetString("UI_InitGame"));
    co_await NextFrame();
    // Hung under this host, so it outlives the boot scene, too.
    Assets::Create("BootScene/RenderQualityMgr", &Host());
    loading.LoadingNow = loading.LoadingMax = 100;
    co_await EndOfFrame();
    co_await NextFrame();
    co_await UnpackData();
    config::LuaFunc::instance().Reload();
    // The limit is included: 511 megabytes lower the frame rate to 25, 512 leave it as the boot
    // scene set it.
    if (Device::MemoryMegabytes() <= KLittleMemory) SaveMemory();
    co_await NextFrame();
    scenes::ApplyVolumes();
    LoginReports::Begin();
    Scenes::Load("LoginScene");
}

Routine InitGameManager::UnpackData() {
    // Shared with the callback, so the flag lives as long as either side needs it. The wait ends
    // at the first frame end after isOver came true.
    auto isDone = std::make_shared<bool>(false);
    resources::AndroidStreamingAssets::instance().UnPackStreaming(
        {this, [isDone](float, bool isOver) { *isDone = isOver; }});
    while (!*isDone) co_await EndOfFrame();
}

void InitGameManager::SaveMemory() {
    Device::SetFrameRate(KLowFrameRate);
}

}  // namespace boot
