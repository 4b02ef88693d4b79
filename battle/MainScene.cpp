#include "battle/MainScene.h"

#include "battle/FightManager.h"
#include "net/MainClient.h"
#include "resources/StaticBatchHelper.h"
#include "scenes/SceneChanges.h"

namespace battle {

using namespace engine;
using resources::StaticBatchHelper;

COMPONENT(MainScene) {}

Signal<>& MainScene::FirstArrival() {
    static Signal<> arrival;
    return arrival;
}

// A place with many solid models joins them first.
void MainScene::OnCreate() {
    if (Scenes::Find<StaticBatchHelper>())
        StaticBatchHelper::OnComplated.Add(this, &MainScene::OnComplated);
    else
        OnComplated();
}

// Behind the full loading bar nothing else would tell the player of an error.
Routine MainScene::IE_Start() {
    co_await NextFrame();
    co_await NextFrame();
    scenes::SceneChanges::FinishLoading();
    auto& journeys = FightManager::instance().journeys;
    if (journeys.isFirstTransfer) FirstArrival().Post();
    try {
        journeys.Resume();
    } catch (const std::exception& error) {
        net::MainClient::instance().Break(error.what());
    }
}

}  // namespace battle
