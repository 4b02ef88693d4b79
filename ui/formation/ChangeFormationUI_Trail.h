#pragma once

#include "ui/formation/LineUpUI.h"

namespace ui {

// The line-up for the next fight of the trial. The leader stays away, helpers may come, and all
// keep their wounds.
class ChangeFormationUI_Trail : public LineUpUI {
 public:
    void OnCreate() override;
    void OnOpen() override;

 protected:
    bool MayJoin(const player::HeroRef& hero) override;
    player::HeroRef HeroOf(int64_t id) const override;
    void FillSlab(engine::Ref<ItemFormationGrid> slab, int64_t id) override;
    void MarkCard(engine::Ref<ItemHero> card, const player::HeroRef& hero) override;
    int64_t Power() const override;
    bool LeaderFights() const override { return false; }

 private:
    void ShowCounts();
    engine::Routine Fight();
};

}  // namespace ui
