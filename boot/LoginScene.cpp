/*
 * Wipes what the session before left behind, then starts a new login. The reset has to run first:
 * it destroys the forms and drops the player's data, so it would also take away what BeginLogin
 * sets up. The state it clears is reached through shared instances, not held by the scene.
 */
#include "boot/LoginScene.h"

#include "battle/FightManager.h"
#include "boot/LoadingManager.h"
#include "engine/core/Clock.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "scenes/CloudLoading.h"
#include "scenes/CloudLoading_LeftRight.h"
#include "ui/battle/FlyObjectControl.h"

namespace boot {

using battle::FightManager;
using scenes::CloudLoading;
using scenes::CloudLoading_LeftRight;
using namespace engine;
using framework::UIManager;

COMPONENT(LoginScene) {}

void LoginScene::OnStart() {
    ResetGameData();
    auto& loading = *UIManager::instance().ui_Loading;
    loading.Host().SetActive(true);
    loading.LoadingNow = loading.LoadingMax = 0;
    LoadingManager::instance().BeginLogin();
}

void LoginScene::ResetGameData() {
    // The scale is global, so a changed one would go on into the new login.
    Clock::SetScale(1);
    auto& forms = UIManager::instance();
    forms.DestroyAllUIForm();
    ui::FlyObjectControl::instance().Clear();
    // The guide, both cloud screens and the 3D places may be null here, so each is checked before
    // it is touched.
    if (forms.ui_guide) forms.ui_guide->SetActive(false);
    player::PlayerData::ClearInstance();
    if (forms.cloud_CanvasGroup) forms.cloud_CanvasGroup->Get<CloudLoading>()->Clear();
    if (forms.cl_lr) forms.cl_lr->Get<CloudLoading_LeftRight>()->ResetToInitialState();
    for (auto& place : {forms.city3D, forms.guild3D})
        if (place) place->SetActive(false);
    auto& fight = FightManager::instance();
    fight.Leave();
    fight.journeys.ReleaseResources();  // a place that was just loaded may have begun
    fight.journeys.isFirstEntryOrCampaignBossBeaten = fight.journeys.isFirstTransfer = true;
    fight.journeys.LastLeaveIdleSceneAt = 0;  // else the next player's waves go on from there
}

}  // namespace boot
