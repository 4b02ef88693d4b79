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
    // Rewards fly from a place on the field to where they are counted.
    virtual void FlyLoot(Msg::TObjectType /*kind*/, int64_t /*amount*/, const engine::Vec3&) {}
    virtual void FlyItem(const Msg::LootObject&) {}
    virtual void ShowHud(Msg::TBattleType /*mode*/, bool /*shown*/) {}

    // For a unit that has just been set up; it ends with the unit.
    virtual std::unique_ptr<UnitView> ViewOf(HeroBase&) { return std::make_unique<UnitView>(); }

    static FightView& Nobody() {
        static FightView nobody;
        return nobody;
    }
};

}  // namespace battle
