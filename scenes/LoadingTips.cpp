#include "scenes/LoadingTips.h"

#include <vector>

#include "config/tables/CfgMgr.h"
#include "config/tables/hero_text.pb.h"
#include "engine/core/Random.h"
#include "framework/GetString.h"

namespace scenes {

constexpr int KLoadingScreen = 0;  // who speaks, in the table hero_text

std::string LoadingTips::Random() {
    std::vector<std::string> keys;
    const auto lines = config::CfgMgr::GetTable<Config::hero_text>();
    for (auto& line : lines->records())
        if (line.hero() == KLoadingScreen) keys.push_back(line.text());
    if (keys.empty()) return "";
    auto index = static_cast<size_t>(engine::Random::Below(static_cast<int>(keys.size())));
    return framework::GetString("UI_Notice") + "：" + framework::GetString(keys[index]);
}

}  // namespace scenes
