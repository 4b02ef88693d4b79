#include "battle/MainScene.h"

#include "battle/Battlefield.h"
#include "config/GameConfigManager.h"
#include "engine/audio/Audio.h"
#include "engine/core/Clock.h"
#include "engine/core/Scenes.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "player/FightMeaning.h"
#include "player/Screens.h"
#include "resources/StaticBatchHelper.h"

namespace battle {

using namespace engine;
using framework::UIManager;
using player::FightPhase;
using resources::StaticBatchHelper;

COMPONENT(MainScene) {}

namespace {

constexpr const char* KBattleMusic = "战斗音乐";

void ShowAll() {
    UIManager::instance().ui_Loading->LoadingMax = 100;
}

}  // namespace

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
    try {
        InitSceneInfo();
    } catch (const std::exception& error) {
        net::MainClient::instance().Break(error.what());
    }
    UIManager::instance().ui_Loading->slogan->SetActive(false);
}

void MainScene::InitSceneInfo() {
    auto& battlefield = Battlefield::instance();
    battlefield.ClearUnits();
    battlefield.scene = Atmosphere::Current();
    battlefield.skillFreezeEnabled = config::GameConfigManager::instance().heroSkillFreezeEnabled;
    if (battlefield.isFirstTransfer) FirstArrival().Post();
    const auto& [state, mode, phase] = player::MeaningOf(battlefield.fs);
    if (phase == FightPhase::Nowhere || phase == FightPhase::Returning) return StartCampaign();
    if (phase == FightPhase::Going) StartSpecialBattle(mode);
}

void MainScene::StartCampaign() {
    auto& battlefield = Battlefield::instance();
    player::Screens::Current().Show("MainUIForm_New");
    ShowAll();
    battlefield.StartCampaign();
    if (battlefield.LastLeaveIdleSceneAt > 0) battlefield.AdvanceIdleProgress();
}

void MainScene::StartSpecialBattle(Msg::TBattleType type) {
    auto& battlefield = Battlefield::instance();
    const bool isBetweenPlayers = type == Msg::EBattleType_PVP || type == Msg::EBattleType_Ladder;
    ShowAll();
    if (isBetweenPlayers && battlefield.enteringPVPForReplay)
        battlefield.WatchReplay();
    else
        battlefield.StartSpecialBattle(type);
    Audio::Play(KBattleMusic);
    battlefield.LastLeaveIdleSceneAt = Clock::RealTime();
}

}  // namespace battle
