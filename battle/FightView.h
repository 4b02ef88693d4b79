#pragma once

#include <cstdint>
#include <memory>

#include "battle/UnitView.h"
#include "engine/core/Math.h"

namespace Msg {
class LootObject;
enum TBattleType : int;
enum TObjectType : int;
}  // namespace Msg

namespace battle {

class HeroBase;
struct FightResult;

// What the screens over the battlefield show when they are told. They fill it; a fight without a
// display has this one, which shows nothing.
class FightView {
 public:
    virtual ~FightView() = default;

    virtual void ShowResult(const FightResult&) {}
    // What only some modes count, from their set-up until they are left.
    virtual void ShowHud(Msg::TBattleType /*mode*/, bool /*shown*/) {}

    // ---- rewards fly from a place on the field to where they are counted
    // Told after the new total stands: counters show it less what is still in the air.
    virtual void FlyLoot(Msg::TObjectType /*kind*/, int64_t /*amount*/, const engine::Vec3&) {}
    virtual void FlyProgress(const engine::Vec3&) {}  // a guild boss fell: on to the next chest
    virtual void FlyItem(const Msg::LootObject&) {}

    // For a unit that has just been set up; it ends with the unit.
    virtual std::unique_ptr<UnitView> ViewOf(HeroBase&) { return std::make_unique<UnitView>(); }

    static FightView& Nobody() {
        static FightView nobody;
        return nobody;
    }
};

}  // namespace battle
