#include "player/Reports.h"

#include "config/GameConfigManager.h"

namespace player {

Reports& Reports::Current() {
    const bool isMakers = config::GameConfigManager::instance().IsChannelTarn();
    return isMakers ? FromAbove::Current() : Harmless();
}

}  // namespace player
