#pragma once

#include "player/Records.h"

namespace player {

// Red dots that show once a day until the player has looked, and the notices.
class RedDots {
 public:
    Flags DailyRPStatus;  // Msg::TDailyRedPointType to looked at

    void Fill(const Msg::GetPlayerDataA& msg);  // at each login
    bool CheckDailyRedPoint(Msg::TDailyRedPointType redPointType) const;
    void DailyRPChecked(Msg::TDailyRedPointType redPointType);

    void OnNewNotice(const Msg::NotifyNewNotice& msg);
    bool CheckNotice() const;
    void SetNoNoticeBoard(bool hidden);  // the board doesn't open by itself until something is new
};

}  // namespace player
