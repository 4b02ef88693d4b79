#pragma once

#include <cstdint>

namespace Msg {
class CopyBossPassA;
}

namespace player {

// What the channel's services hear of the campaign's bosses: the publisher counts how far newcomers
// come, the maker all stages.
void ReportBossCalled(int32_t stage);
void ReportBossBeaten(int32_t stage, const Msg::CopyBossPassA& answer, float seconds);

}  // namespace player
