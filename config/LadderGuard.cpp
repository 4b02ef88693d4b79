/*
 * Fills a guard's name from the texts and his other values from his row in the copy table.
 */
#include "config/LadderGuard.h"

#include "config/LanguageManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "engine/core/Lists.h"

namespace config {

LadderGuard::LadderGuard(int64_t id)
    : name(LanguageManager::instance().StringLadderGuardName(static_cast<int32_t>(id))) {
    const auto copy = CfgMgr::GetRecordById<Config::copy>(static_cast<int32_t>(id));
    // Without a row the name stays and the numbers keep their zeros.
    if (!copy) return;
    monster = engine::ShownAt(copy->boss_id(), 0);
    level = copy->battle_level();
    power = copy->reference_power();
}

}  // namespace config
