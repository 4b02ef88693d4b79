/*
 * Walks one place's chain of equipment upward and turns pieces into the next better one, as far as
 * bag and purse allow. Each step changes the plan's own bag, so what one step makes is material
 * for the next.
 */
#include "config/ForgePlan.h"

#include <algorithm>
#include <limits>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"

namespace config {
namespace {

constexpr int32_t KPlaces = 4;  // ids of one place's equipment are 4 apart

// The link must hold from both sides: the id 4 further on counts only if its forward_id names this
// one.
config::RecordRef<Config::equip_Record> ForgedOf(int32_t id) {
    auto next = CfgMgr::GetRecordById<Config::equip>(id + KPlaces);
    return id > 0 && next && next->forward_id() == id ? next : nullptr;
}

int32_t Sum(int64_t count, int32_t more) {
    return static_cast<int32_t>(
        std::min<int64_t>(count + more, std::numeric_limits<int32_t>::max()));
}

}  // namespace

ForgePlan ForgePlan::For(Msg::TEquipLocationType place, const Counts& bag, int64_t purse) {
    ForgePlan plan{bag, {}, 0};
    const int32_t needed = LuaFunc::instance().KEquipComposeMaterialNum;
    if (needed < 1) return plan;
    purse = std::min<int64_t>(purse, std::numeric_limits<int32_t>::max());  // as answers tell it
    int32_t id = place;
    for (auto piece = ForgedOf(id); piece; piece = ForgedOf(id)) {
        const int32_t price = piece->compose_money(), next = piece->id();
        // With 3 needed, 10 pieces, price 100 and 250 left: wanted is 3, affordable 2, so 6 pieces
        // go and the walk ends.
        const int32_t wanted = std::max(plan.bag.Get(id), 0) / needed;
        // A step without a price is bounded by material alone, which also avoids dividing by 0.
        const int64_t affordable = price > 0 ? (purse - plan.money) / price : wanted;
        const auto made = static_cast<int32_t>(std::clamp<int64_t>(affordable, 0, wanted));
        if (made > 0) {
            plan.forged.Set(next, made);
            plan.bag.Set(next, Sum(plan.bag.Get(next), made));
            plan.bag[id] -= made * needed;
            plan.money += price * made;
        }
        // Reached only when money ran short. A step without material has made and wanted both 0
        // and goes on.
        if (made < wanted) break;
        id = next;
    }
    return plan;
}

}  // namespace config
