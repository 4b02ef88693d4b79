/*
 * Flies one number or word at a time. Play sets it up and Advance works out place, size and alpha
 * from its age, so only the shift in _ahead adds up from frame to frame. GetClearOf changes that
 * shift and must run after Advance, which sets the position anew. A null _look marks the object as
 * free for the next Play.
 */
#include "ui/battle/units/UI_HpText.h"

#include <algorithm>
#include <cmath>

#include "ui/battle/units/UI_HpAndText.h"

namespace ui {

using namespace engine;

COMPONENT(UI_HpText) {}

namespace {

const char* PictureOf(TextMark mark) {
    switch (mark) {
        case TextMark::None:
            return nullptr;
        case TextMark::Crit:
            return "Units/hit-crit";
        case TextMark::CritWithAdvantage:
            return "Units/hit-crit-advantage";
        case TextMark::Heal:
            return "Units/hit-heal";
        case TextMark::CritHeal:
            return "Units/hit-heal-crit";
        case TextMark::Shield:
            return "Units/hit-shield";
        case TextMark::EnergyUp:
            return "Units/hit-energy-up";
        case TextMark::EnergyDown:
            return "Units/hit-energy-down";
    }
    return nullptr;
}

// How far something is that takes so long, from 0 to 1.
float Part(float age, float delay, float seconds) {
    // No duration counts as done, which also avoids dividing by zero.
    return seconds > 0 ? std::clamp((age - delay) / seconds, 0.f, 1.f) : 1;
}

}  // namespace

void UI_HpText::OnCreate() {
    _text = Need<Text>("Number");
    _mark = Need<Image>("Mark");
    _arrow = Need<Image>("Arrow");
    _fade = Need<Fade>("");
}

void UI_HpText::Play(const HitLook& look, const std::string& style, const std::string& text,
                     const Color& arrow, const Ref<UI_HpAndText>& bar, Vec2 from) {
    // Only the pointer is kept, so the look must outlive the flight.
    _look = &look;
    _age = 0;
    _bar = bar;
    _from = from;
    _ahead = 0;
    _text->SetStyle(style);
    _text->SetText(text);
    // Needs the style and text set above, because it measures the number.
    ShowMarks(look, arrow);
    Host().SetActive(true);
    // Puts it at its start at once; a step of 0 can't end it.
    Advance(0);
}

// Left of the number, however long that is.
void UI_HpText::ShowMarks(const HitLook& look, const Color& arrow) {
    constexpr float KRoom = 34;
    const float half = _text->ContentWidth() / 2;
    // x is the middle of the next free slot. For a number 60 wide the mark sits at -47 and the
    // arrow at -81, and the room reaches from -98 to 30.
    float x = -half - KRoom / 2;
    const auto picture = PictureOf(look.mark);
    _mark->Host().SetActive(picture);
    if (picture) {
        _mark->SetSprite(picture);
        _mark->GetWidget().SetOffset({x, 0});
        x -= KRoom;
    }
    _arrow->Host().SetActive(look.hasArrow);
    if (look.hasArrow) {
        _arrow->SetColor(arrow);
        _arrow->GetWidget().SetOffset({x, 0});
        x -= KRoom;
    }
    const float left = x + KRoom / 2;
    _room = {left, -KRoom / 2, half - left, KRoom};
}

Vec2 UI_HpText::Way() const {
    const auto way =
        static_cast<float>(Eased(_look->ease, Part(_age, _look->delay, _look->seconds)));
    const auto fall = static_cast<float>(
        Eased(Easing::OutQuad, Part(_age, _look->delay + _look->seconds, _look->fallSeconds)));
    return _look->way * way - Vec2(0, _look->fall * fall);
}

Rect UI_HpText::Area() const {
    const Vec2 place = Vec2(Host().LocalPosition());
    // Takes the size after the pop, so a text that starts at 5 doesn't push others away for a
    // moment.
    const float size = _look->pop;
    return {place.x + size * _room.x, place.y + size * _room.y, size * _room.width,
            size * _room.height};
}

bool UI_HpText::GivesWayTo(const UI_HpText& other) const {
    return _look->pop != other._look->pop ? _look->pop < other._look->pop : _age > other._age;
}

void UI_HpText::GetClearOf(const UI_HpText& other, float seconds) {
    constexpr float KSpeed = 700;
    const Rect mine = Area(), others = other.Area();
    if (mine.x >= others.Right() || others.x >= mine.Right() || mine.y >= others.Top() ||
        others.y >= mine.Top())
        return;
    // It gives way in the direction it flies: down below the other, or else up above it.
    const float way = _look->way.y < 0 ? others.y - mine.Top() : others.Top() - mine.y;
    const bool hasJustBegun = _age <= seconds;
    // At 0.02 seconds a frame it moves at most 14.
    const float most = hasJustBegun ? std::abs(way) : KSpeed * seconds;
    const float now = std::clamp(way, -most, most);
    _ahead += now;
    // Moved at once, so that texts checked later in this frame see the new place.
    Host().SetLocalPosition(Host().LocalPosition() + Vec3(0, now, 0));
}

void UI_HpText::Advance(float seconds) {
    if (!_look) return;
    _age += seconds;
    // Way and fall decide the end; the fade has no say.
    if (_age >= _look->delay + _look->seconds + _look->fallSeconds && seconds > 0) {
        _look = nullptr;
        return Host().SetActive(false);
    }
    if (_bar) _over = _bar->Place();
    Host().SetLocalPosition(Vec3(_over + _from + Way() + Vec2(0, _ahead), 0));
    const auto pop = static_cast<float>(Eased(Easing::OutQuad, Part(_age, 0, _look->popSeconds)));
    Host().SetLocalScale(glm::mix(_look->start, _look->pop, pop));
    const auto fade = static_cast<float>(
        Eased(Easing::OutQuad, Part(_age, _look->fadeDelay, _look->fadeSeconds)));
    _fade->SetAlpha(glm::mix(1.f, _look->alpha, fade));
}

}  // namespace ui
