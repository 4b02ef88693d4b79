#pragma once

#include <vector>

#include "config/Errands.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"
#include "ui/widgets/HeroPicker.h"

namespace ui {

// Who goes on an errand: the player chooses, or has the choice made.
class HeroMissionDispatchUI : public framework::BaseUIForm {
 public:
    HeroMissionDispatchUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(int32_t missionID);

    void OnCreate() override;

 private:
    void ShowErrand();
    void ShowSelected();
    void FillCard(engine::Ref<ItemHero> card, player::HeroRef hero);
    void OnSourceHeroClicked(player::HeroRef hero);
    void OnSelectedHeroClicked(int slot);
    void ChooseTeam();
    engine::Routine Dispatch();
    bool IsMet(const config::MissionRequirement& requirement) const;
    bool MeetsRequirements() const;

    config::RecordRef<Config::hero_mission_Record> _recordMission;
    std::vector<int64_t> _selected;  // by slot; 0: free
};

}  // namespace ui
