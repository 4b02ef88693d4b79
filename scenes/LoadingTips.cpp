/*
 * Joins the translated notice, a full-width colon and a random talk, or gives an empty text
 * without one.
 */
#include "scenes/LoadingTips.h"

#include "framework/GetString.h"
#include "player/RandomTalk.h"

namespace scenes {

std::string LoadingTips::Random() {
    constexpr int32_t KLoadingScreen = 0;
    const auto tip = player::RandomTalkOf(KLoadingScreen);
    return tip.empty() ? "" : framework::GetString("UI_Notice") + "：" + tip;
}

}  // namespace scenes
