#include "battle/MainScene.h"

#include "battle/FightManager.h"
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

Routine MainScene::IE_Start() {
    co_await NextFrame();
    co_await NextFrame();
    scenes::SceneChanges::FinishLoading();
    auto& journeys = FightManager::instance().journeys;
    if (journeys.isFirstTransfer) FirstArrival().Post();
    journeys.Resume();
}

}  // namespace battle
