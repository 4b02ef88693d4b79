#include "server/Weeks.h"

#include "config/GameConfigManager.h"
#include "engine/core/Clock.h"

namespace server {

int32_t DaysSince(int64_t time) {
    const int64_t ahead = config::GameConfigManager::instance().IsChannelTarn() ? 8 * 3600 : 0;
    return static_cast<int32_t>((engine::Clock::UtcSeconds() + ahead) / KDay -
                                (time + ahead) / KDay);
}

}  // namespace server
