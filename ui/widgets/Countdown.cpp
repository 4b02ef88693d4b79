#include "ui/widgets/Countdown.h"

#include <algorithm>

#include "engine/ui/Text.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/ServerTime.h"

namespace ui {

COMPONENT(Countdown) {
    it.Has("short", &Countdown::SetIsShort);
}

void Countdown::SetEnd(int64_t serverTime) {
    _end = serverTime;
    _left = -1;
    _runs = true;
    OnUpdate();
}

void Countdown::OnUpdate() {
    if (!_runs) return;
    const int64_t left = std::max(0, player::PlayerData::instance().serverTime->LeftUntil(_end));
    if (std::exchange(_left, left) == left) return;
    Host().Below<engine::Text>()->SetText(
        _isShort ? config::Format("{0:D2}:{1:D2}", left % 3600 / 60, left % 60)
                 : config::LanguageManager::instance().FormatTime(static_cast<int32_t>(left)));
    if (left > 0) return;
    _runs = false;
    ended.Post();
}

}  // namespace ui
