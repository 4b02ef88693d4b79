#pragma once

#include "engine/core/Component.h"
#include "player/Records.h"

namespace ui {

// An errand on the board: what it brings, how long it takes, and what can be done about it now. It
// only shows; the board hears its buttons.
class ItemHeroMission : public engine::Component {
 public:
    void SetData(player::Kept<Msg::HeroMission> mission);
    void PlayRefreshEffect();

    void OnUpdate() override;

 private:
    // It is over one second later than for the board's order and the town's red dot.
    enum class State { Waiting, Running, Finished };
    void ShowTime();
    void ShowButtons(State state, const Config::hero_mission_Record& record);

    player::Kept<Msg::HeroMission> _mission;
    int64_t _shownAt = -1;  // the second that is shown
};

}  // namespace ui
