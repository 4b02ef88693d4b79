/*
 * Draws the player's VIP level and the way to the next from the player's info and the configured
 * steps. It first sets what holds at any level, then returns at the top or adds the next pennant,
 * the numbers and the real bar.
 */
#include "ui/shop/VipProgress.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"

namespace ui {

using framework::GetString;

COMPONENT(VipProgress) {}

void VipProgress::OnCreate() {
    Draw(&VipProgress::Show);
}

// At the top the bar is full, and keeps the numbers that it had.
void VipProgress::Show() {
    const auto& info = *player::PlayerData::instance().PlayerInfo;
    const auto& steps = config::LuaFunc::instance().KVipLevelUpVrmbReq;
    const int32_t level = std::max(info.viplevel(), 0);
    // steps[level] is what level + 1 needs: with 3 steps, level 2 reads steps[2], and level 3 has
    // no next, which keeps the index in range.
    const bool hasNext = level < static_cast<int32_t>(steps.size());
    Need<engine::Image>("ImgCurVip")->SetSprite(VipPennant(level));
    framework::Fill(this)
        .Text("TextCurVip", std::to_string(level))
        .Shown("ImgNextVip", hasNext)
        .Shown("TextToNextVIP", hasNext)
        .Bar("SliderVip", 1);
    if (!hasNext) return;
    const int32_t has = info.accumulatedvrmb(), needed = steps[level];
    Need<engine::Image>("ImgNextVip")->SetSprite(VipPennant(level + 1));
    framework::Fill(this)
        .Text("TextNextVip", std::to_string(level + 1))
        .Text("SliderVip/Text", config::Format("{0}/{1}", has, needed))
        .Text("TextToNextVIP",
              GetString("UI_ToNextVIP", player::Counted(needed, -int64_t{has}), level + 1))
        .Bar("SliderVip", has, needed);
}

const char* VipPennant(int32_t level) {
    return level < 4 ? "Hub/pennant-blue" : level < 9 ? "Hub/pennant-silver" : "Hub/pennant-gold";
}

}  // namespace ui
