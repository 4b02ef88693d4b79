#pragma once

#include <cstdint>
#include <string_view>

#include "engine/core/Callback.h"

namespace battle {

// Battles between players that the server has stored, to watch them again.
class BattleRecords {
 public:
    // Not successful: no bytes.
    using OnBattleRecord = engine::Callback<bool, int64_t, std::string_view>;
    static void GetBattleRecordByHttps(int64_t battleID, OnBattleRecord received);
};

}  // namespace battle
