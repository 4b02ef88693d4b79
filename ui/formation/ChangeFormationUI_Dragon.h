#pragma once

#include "ui/formation/LineUpUI.h"

namespace ui {

// The line-up against the elder dragon, with up to three heroes who help without fighting.
class ChangeFormationUI_Dragon : public LineUpUI {
 public:
    void OnCreate() override;
    void OnOpen() override;

 protected:
    bool MayJoin(const player::HeroRef& hero) override;
    void MarkCard(engine::Ref<ItemHero> card, const player::HeroRef& hero) override;
    int64_t Power() const override;
    void LeaveOutGone() override;

 private:
    void ShowHelpers();
    void ChooseHelpers();
    void TakeHelpers(const framework::Event& event);
    engine::Routine Fight();

    player::Formation _helpers;  // hero id to slot
};

}  // namespace ui
