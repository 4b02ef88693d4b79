#pragma once

#include <vector>

#include "engine/tween/Sequence.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"
#include "proto/Records.pb.h"

namespace ui {

class ShownFigure;

// Celebrates a new star of a hero, or of the player's own unit: it drops onto the others, then come
// the figures that rose and what he has learnt.
class HeroStarupRetUI : public framework::BaseUIForm {
 public:
    HeroStarupRetUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // The hero before it, as a copy, and after it. What came back is shown when this is closed.
    void SetData(const player::HeroRef& hdOld, const player::HeroRef& hdNew,
                 std::vector<Msg::LootObject> objList = {});

    void OnCreate() override;
    void OnAnimationDone() override;
    void OnCloseAsked() override;  // once the button comes

 private:
    void SetHeroModelInfo(const player::HeroRef& hero);
    void ShowChange();
    void ShowSkill();
    void NewStarAnimation();
    void HeroModeChangeAnimation();

    player::HeroRef _hdOld, _hdNew;
    std::vector<Msg::LootObject> _objList;
    engine::Ref<ShownFigure> _figure;
    engine::Sequence _seq;
    bool _hasButton = false;
};

}  // namespace ui
