/*
 * Picks the reporter that suits the channel and spells enum names the way analytics want them.
 */
#include "player/Reports.h"

#include "config/GameConfigManager.h"

namespace player {

Reports& Reports::Current() {
    const bool isMakers = config::GameConfigManager::instance().IsChannelTarn();
    return isMakers ? FromAbove::Current() : Harmless();
}

std::string Reports::NameOf(std::string_view value) {
    std::string text;
    char before = 0;
    for (char letter : value) {
        bool isCapital = before >= 'A' && before <= 'Z';
        if (letter != '_')
            text += isCapital && letter >= 'A' && letter <= 'Z' ? char(letter - 'A' + 'a') : letter;
        // Keeps the letter as it came, not as written, so each capital in PVPB still counts for
        // the next.
        before = letter;
    }
    return text;
}

}  // namespace player
