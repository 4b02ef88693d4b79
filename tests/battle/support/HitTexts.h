#pragma once

#include <string>

#include "battle/units/HeroBase.h"

// Writes down what appears over a unit's head, as "kind:amount": "SkillHit:20 Miss:0 ".
class HitTexts {
 public:
    explicit HitTexts(battle::HeroBase& unit) { unit.hat.SetView(std::make_unique<View>(_notes)); }
    std::string Take() { return std::exchange(*_notes, {}); }

 private:
    struct View : battle::UnitView {
        explicit View(std::shared_ptr<std::string> notes) : notes(std::move(notes)) {}
        void SetHitInfo(const battle::HitText& text) override;
        std::shared_ptr<std::string> notes;
    };
    std::shared_ptr<std::string> _notes = std::make_shared<std::string>();
};
