/*
 * Switches between the campaign, the town and the guild hall. Show changes what is seen: it closes
 * the forms of the places left, toggles cameras and buildings and ends with MuteFight. GoTo does
 * the same, then starts the music and rests or resumes the waves.
 */
#include "ui/hub/HubScenery.h"

#include "battle/FightManager.h"
#include "battle/flow/Music.h"
#include "engine/audio/Audio.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Painter.h"
#include "framework/UIManager.h"
#include "ui/battle/FlyObjectControl.h"

namespace ui {

using namespace engine;
using framework::UIManager;

namespace {

// After another login the whole place is hidden, not only its parts.
void ShowPlace(const Ref<Node>& place, std::string_view camera, std::string_view buildings,
               bool isShown) {
    // Without a place there is nothing to toggle.
    if (!place) return;
    place->SetActive(isShown);
    for (auto name : {camera, buildings})
        if (auto part = place->Find(name)) part->SetActive(isShown);
}

void ShowPlaces(HubMode mode) {
    auto& forms = UIManager::instance();
    if (auto scene = Scenes::Active())
        for (auto& camera : scene->AllBelow<Camera>()) camera->SetEnabled(mode == HubMode::Battle);
    ShowPlace(forms.city3D, "cityCamera", "cityBuildings", mode == HubMode::City);
    ShowPlace(forms.guild3D, "guildCamera", "guildBuildings", mode == HubMode::Guild);
    if (mode == HubMode::Battle)
        Atmosphere::Current() = battle::FightManager::instance().journeys.scene;
}

}  // namespace

void HubScenery::Show(HubMode mode) {
    const bool isBattle = mode == HubMode::Battle;
    auto& forms = UIManager::instance();
    if (mode != HubMode::City) forms.CloseUIForms("UI_City3D");
    if (mode != HubMode::Guild) forms.CloseUIForms("UI_Guild3D");
    // Icons still in flight land before their layer is switched off below.
    if (!isBattle) FlyObjectControl::instance().LandAll();
    forms.trans_Hp->SetActive(isBattle);
    forms.trans_Fly->SetActive(isBattle);
    ShowPlaces(mode);
    MuteFight(mode);
}

void HubScenery::MuteFight(HubMode mode) {
    // Battle mode alone is not enough: behind a page that covers everything, both categories are
    // muted too.
    const bool isSeen =
        mode == HubMode::Battle && !Engine::Current().Use<Painter>().HasCoveredAll();
    for (auto category : {"Noisy", "Skill"}) Audio::MuteCategory(category, !isSeen);
}

void HubScenery::GoTo(HubMode mode) {
    Show(mode);
    const bool isBattle = mode == HubMode::Battle;
    Audio::Play(isBattle ? battle::KMusicOfWaves : KMusicOfTown);
    auto& fight = battle::FightManager::instance();
    // The guild hall does neither: on the way there, running waves go on and paused ones stay
    // paused.
    if (mode == HubMode::City) fight.PauseIdleMobFight();
    if (isBattle) fight.ResumeIdleMobFight();
}

}  // namespace ui
