/*
 * Works out alchemy's yield and price from the tables and functions of LuaFunc.
 */
#include "config/Alchemy.h"

#include "config/LuaFunc.h"
#include "engine/core/Lists.h"

namespace config {

int32_t AlchemyMoney(Msg::TAlchemyType kind, int32_t level, int32_t vipLevel) {
    auto& script = LuaFunc::instance();
    const auto more = static_cast<float>(engine::ShownAt(script.KVipAlchemyAddition, vipLevel));
    // The addition is in percent: 50 on a base of 1000 gives 1500. Fractions are cut off.
    return static_cast<int32_t>((more / 100 + 1) *
                                static_cast<float>(script.GetAlchemyMoney(kind, level)));
}

int32_t AlchemyPrice(Msg::TAlchemyType kind) {
    // Kinds count from 1, the list from 0.
    return engine::DecidingAt(LuaFunc::instance().KAlchemyConsumeVrmb, kind - 1);
}

}  // namespace config
