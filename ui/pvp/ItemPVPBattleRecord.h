#pragma once

#include "engine/core/Component.h"
#include "player/Records.h"

namespace ui {

// A fight that is over: who attacked stands on the left.
class ItemPVPBattleRecord : public engine::Component {
 public:
    void SetData(player::Kept<Msg::PVPBattleRecordDetail> record, bool isLadder);
    void OnUpdate() override;

 private:
    void ShowPlayer(const std::string& side);
    void ShowOpponent(const std::string& side);
    void ShowChange(const std::string& side, int32_t change);
    void ShowResult();

    player::Kept<Msg::PVPBattleRecordDetail> _record;
    int64_t _shownAge = -1;
};

}  // namespace ui
