#pragma once

#include "config/tables/RecordRef.h"
#include "engine/tween/Sequence.h"

namespace Config {
class trail_Record;
}

namespace ui {

// A stage on the path of the trial: what waits there, and whether the player has come so far.
class ItemTrailWay : public engine::Component {
 public:
    using Stage = config::RecordRef<Config::trail_Record>;
    void SetData(const Stage& stage);
    // The player has just come here: it still looks locked, and opens before his eyes.
    void Unlock();

 private:
    // Without a run nothing waits anywhere, as where the player has passed.
    enum class State { Passed, Current, Locked };

    void Show(State state);
    void ShowWayOn();

    Stage _stage;
    engine::Sequence _unlocking;
};

}  // namespace ui
