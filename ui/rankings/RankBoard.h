#pragma once

#include <cstdint>
#include <span>
#include <string>

namespace ui {

// What the screens say of a ranking. One more: a row in RankBoard.cpp, and its question in
// player/parts/Rankings.
struct RankBoard {
    int32_t type;              // Msg::TRankingType
    const char *title, *icon;  // a text's key, and a picture of Atlas_Common_1 for the scores
    const char* sign;          // of Icons, on its board in the hall
    std::string (*read)(int32_t score);  // as it is shown; none of guilds
    int32_t (*own)();                    // the player's score

    bool IsOfGuilds() const { return read == nullptr; }

    static std::span<const RankBoard> All();  // in the order of the hall
    static const RankBoard& Of(int32_t type);
};

}  // namespace ui
