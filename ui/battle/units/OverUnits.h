#pragma once

#include <memory>
#include <vector>

#include "battle/UnitView.h"
#include "engine/core/Component.h"
#include "ui/battle/units/UI_HpAndText.h"
#include "ui/battle/units/UI_HpText.h"

namespace battle {
class FightManager;
class HeroBase;
}  // namespace battle

namespace ui {

// All that hangs over units: their bars and the texts of all of them, which are used again and
// again. It lies behind all forms and follows the camera.
class OverUnits : public engine::Component {
 public:
    static OverUnits& Current();  // made when it is first needed

    // What the fight tells of a unit is shown over it. Pets have none.
    std::unique_ptr<battle::UnitView> ViewOf(battle::HeroBase& unit);

    engine::Ref<UI_HpAndText> MakeBar();
    void Fly(const HitLook& look, const std::string& style, const std::string& text,
             const engine::Color& arrow, const engine::Ref<UI_HpAndText>& bar, engine::Vec2 from);
    int FacesIn(const engine::Rect& area) const;        // of those whose bars are shown
    size_t TextCount() const { return _texts.size(); }  // in the air or waiting

    void OnCreate() override;

 private:
    void Place();
    void KeepTextsApart(float seconds);

    engine::Ref<battle::FightManager> _fight;
    engine::Ref<engine::Node> _barsBelow, _textsBelow;
    std::vector<engine::Ref<UI_HpAndText>> _bars;
    std::vector<engine::Ref<UI_HpText>> _texts;
};

}  // namespace ui
