#pragma once

#include "engine/core/Component.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/battle/units/HitLooks.h"

namespace ui {

class UI_HpAndText;

// A number or word that flies over a unit, as its row in HitLooks says. When it is over it waits
// for the next one.
class UI_HpText : public engine::Component {
 public:
    // From a point beside the unit's bar, which it follows. The arrow has the colour of the camp
    // that is strong against the unit's.
    void Play(const HitLook& look, const std::string& style, const std::string& text,
              const engine::Color& arrow, const engine::Ref<UI_HpAndText>& bar, engine::Vec2 from);
    // Goes on for so many real seconds.
    void Advance(float seconds);
    bool IsOver() const { return !_look; }

    void OnCreate() override;

 private:
    void ShowMarks(const HitLook& look, const engine::Color& arrow);
    engine::Vec2 Way() const;

    const HitLook* _look = nullptr;
    float _age = 0;
    engine::Ref<UI_HpAndText> _bar;
    engine::Vec2 _from{0}, _over{0};  // over: where the bar is, or was last

    engine::Ref<engine::Text> _text;
    engine::Ref<engine::Image> _mark, _arrow;
    engine::Ref<engine::Fade> _fade;
};

}  // namespace ui
