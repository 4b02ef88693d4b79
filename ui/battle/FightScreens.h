#pragma once

#include "battle/FightView.h"

namespace ui {

// The screens over the battlefield, as a fight tells them. The client gives this to its fight.
class FightScreens final : public battle::FightView {
 public:
    void ShowResult(const battle::FightResult& result) override;
    void ShowHud(Msg::TBattleType mode, bool shown) override;
    void FlyLoot(Msg::TObjectType kind, int64_t amount, const engine::Vec3& place) override;
    void FlyProgress(const engine::Vec3& place) override;
    void FlyItem(const Msg::LootObject& loot) override;
    std::unique_ptr<battle::UnitView> ViewOf(battle::HeroBase& unit) override;
};

}  // namespace ui
