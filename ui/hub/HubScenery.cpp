#include "ui/hub/HubScenery.h"

#include "battle/FightManager.h"
#include "config/XPlayerPrefs.h"
#include "engine/audio/Audio.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Camera.h"
#include "framework/UIManager.h"

namespace ui {

using namespace engine;
using framework::UIManager;

namespace {

constexpr const char* KTownMusic = "主城音乐";
constexpr const char* KCampaignMusic = "主城挂机音乐";

void ShowPlaces(HubMode mode) {
    auto& forms = UIManager::instance();
    if (auto scene = Scenes::Active())
        for (auto& camera : scene->AllBelow<Camera>()) camera->SetEnabled(mode == HubMode::Battle);
    if (forms.city3D) forms.city3D->SetActive(mode == HubMode::City);
    if (forms.guild3D) forms.guild3D->SetActive(mode == HubMode::Guild);
    if (mode == HubMode::Battle)
        Atmosphere::Current() = battle::FightManager::instance().journeys.scene;
}

}  // namespace

void HubScenery::Show(HubMode mode) {
    const bool isBattle = mode == HubMode::Battle;
    auto& forms = UIManager::instance();
    if (mode != HubMode::City) forms.CloseUIForms("UI_City3D");
    if (mode != HubMode::Guild) forms.CloseUIForms("UI_Guild3D");
    forms.trans_Hp->SetActive(isBattle);
    forms.trans_Fly->SetActive(isBattle);
    ShowPlaces(mode);

    const float volume = isBattle ? config::XPlayerPrefs::instance().SoundVolume : 0.0f;
    for (auto category : {"Noisy", "Skill"}) Audio::SetCategoryVolume(category, volume);
    Audio::Play(isBattle ? KCampaignMusic : KTownMusic);

    auto& fight = battle::FightManager::instance();
    if (mode == HubMode::City) fight.PauseIdleMobFight();
    if (isBattle) fight.ResumeIdleMobFight();
}

}  // namespace ui
