/*
 * Shows the seconds left until a server time and posts ended when they run out. SetEnd starts it;
 * each update calls ShowLeft, which writes the text only when the number has changed. OnUpdate
 * clears _runs before it posts, so a handler can set a new end at once.
 */
#include "ui/widgets/Countdown.h"

#include <algorithm>

#include "engine/ui/Text.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/ServerTime.h"

namespace ui {

COMPONENT(Countdown) {
    it.Has("short", &Countdown::SetIsShort);
    it.Has("stacks", &Countdown::SetStacks);
    it.Has("showsZero", &Countdown::SetShowsZero);
}

namespace {

int32_t LeftUntil(int64_t serverTime) {
    return player::PlayerData::instance().serverTime->LeftUntil(serverTime);
}

}  // namespace

void Countdown::SetEnd(int64_t serverTime) {
    const bool isTold = !_runs && serverTime == _end;
    // The same end, already told and still past, would otherwise post ended again.
    if (isTold && LeftUntil(_end) <= 0) return;
    _end = serverTime;
    // An empty _left differs from any number, so the text is written anew.
    _left.reset();
    _runs = true;
    ShowLeft();
}

void Countdown::OnUpdate() {
    if (!_runs || ShowLeft() > (_showsZero ? -1 : 0)) return;
    _runs = false;
    ended.Post();
}

int32_t Countdown::ShowLeft() {
    const int32_t left = LeftUntil(_end);
    if (std::exchange(_left, left) != left)
        Host().Below<engine::Text>()->SetText(TextOf(std::max(left, 0)));
    return left;
}

std::string Countdown::TextOf(int32_t seconds) const {
    // 3723 seconds give "02:03"; whole hours are dropped.
    if (_isShort) return config::Format("{0:D2}:{1:D2}", seconds % 3600 / 60, seconds % 60);
    std::string text = config::LanguageManager::instance().FormatTime(seconds);
    if (const size_t days = text.rfind(' '); _stacks && days != std::string::npos)
        text[days] = '\n';
    return text;
}

}  // namespace ui
