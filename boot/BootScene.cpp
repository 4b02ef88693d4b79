/*
 * Readies log and device, shows the loading form, and from the callback of its transition runs the
 * routine that loads the tables, checks them and starts InitGameManager. The check only logs: a
 * stage with an unknown boss doesn't stop the start.
 */
#include "boot/BootScene.h"

#include "boot/Client.h"
#include "boot/InitGameManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/aura.pb.h"
#include "config/tables/challenge_copy.pb.h"
#include "config/tables/copy.pb.h"
#include "config/tables/event_copy.pb.h"
#include "config/tables/monsters.pb.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/device/Device.h"
#include "framework/UIManager.h"

namespace boot {

using namespace engine;
using config::CfgMgr;

COMPONENT(BootScene) {}

namespace {

constexpr int KFrameRate = 30;

// Stages has to be a table whose records have an id and a list boss_id; one line is logged for
// each boss that the monsters table lacks.
template <class Stages>
void CheckBosses() {
    const auto stages = CfgMgr::GetTable<Stages>();
    for (auto& stage : stages->records())
        for (auto boss : stage.boss_id())
            if (!CfgMgr::GetRecordById<Config::monsters>(boss))
                Log::Error("Error monsterID: {} in {}: {}", boss, Stages::descriptor()->name(),
                           stage.id());
}

}  // namespace

void BootScene::OnStart() {
    Log::Info("BootScene Start");
    // Read once, here: keepsLog has to be set before this scene starts.
    Log::SetSilent(!Client::keepsLog);
    Device::KeepAwake(true);
    Device::SetFrameRate(KFrameRate);
    auto& loading = *framework::UIManager::instance().ui_Loading;
    loading.Host().SetActive(true);
    loading.PlayBlackWhiteTransition({}, {this, [this] { Run(LoadResourcesAfterDelay()); }});
    Log::Info(Folders::writable);
}

// The first table that is asked for brings all of them.
Routine BootScene::LoadResourcesAfterDelay() {
    // Loading and checking run in one go; the manager starts two frames later.
    CfgMgr::GetTable<Config::aura>();
    CheckTable();
    co_await NextFrame();
    co_await NextFrame();
    InitGameManager::instance().StartBenchmark();
}

void BootScene::CheckTable() {
    Log::Info("Check Table Data");
    CheckBosses<Config::copy>();
    CheckBosses<Config::event_copy>();
    CheckBosses<Config::challenge_copy>();
}

}  // namespace boot
