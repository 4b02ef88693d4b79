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

    // Small ones give way to big ones, and of two alike the older one.
    bool GivesWayTo(const UI_HpText& other) const;
    // On its way, as far as it gets in so many seconds; one that has just begun is there at once.
    void GetClearOf(const UI_HpText& other, float seconds);

    void OnCreate() override;

 private:
    void ShowMarks(const HitLook& look, const engine::Color& arrow);
    engine::Vec2 Way() const;
    engine::Rect Area() const;  // that it covers once it has popped

    const HitLook* _look = nullptr;
    float _age = 0;
    engine::Ref<UI_HpAndText> _bar;
    engine::Vec2 _from{0}, _over{0};  // over: where the bar is, or was last
    engine::Rect _room;               // of number and marks, at size 1
    float _ahead = 0;                 // up or down, to be clear of others

    engine::Ref<engine::Text> _text;
    engine::Ref<engine::Image> _mark, _arrow;
    engine::Ref<engine::Fade> _fade;
};

}  // namespace ui
