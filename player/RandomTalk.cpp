/*
 * Gathers the text keys of all rows of a speaker, then translates one picked at random.
 */
#include "player/RandomTalk.h"

#include <vector>

#include "config/tables/CfgMgr.h"
#include "config/tables/hero_text.pb.h"
#include "engine/core/Random.h"
#include "framework/GetString.h"

namespace player {

std::string RandomTalkOf(int32_t speaker) {
    std::vector<std::string> keys;
    const auto lines = config::CfgMgr::GetTable<Config::hero_text>();
    for (auto& line : lines->records())
        if (line.hero() == speaker) keys.push_back(line.text());
    // Must precede the draw, as an empty list has no valid index.
    if (keys.empty()) return "";
    const int index = engine::Random::Below(static_cast<int>(keys.size()));
    return framework::GetString(keys[static_cast<size_t>(index)]);
}

}  // namespace player
