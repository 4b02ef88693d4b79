/*
 * Keeps an edited text as code points, so that the caret and the limit count letters and not
 * bytes. Typing, keys and SetText all end in Change, which applies the limit, renews the UTF-8
 * copy, shows the result and only then tells listeners. Show picks the visible part and leaves the
 * caret to PlaceCaret. Begin and End connect the field to the signals of Input and disconnect it,
 * so keys reach it only while it is being written in.
 */
#include "engine/ui/InputField.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Clock.h"
#include "engine/draw/KnownLetters.h"
#include "engine/ui/Image.h"

namespace engine {
namespace {

std::u32string ToLetters(std::string_view text) {
    // NextCodePoint takes what it reads off the front of the view, which is what ends the loop.
    std::u32string letters;
    while (!text.empty()) letters += NextCodePoint(text);
    return letters;
}

// The most letters that fit, up to a limit. It tries a few first: a long text isn't measured whole.
template <class Fits>
size_t MostThatFit(size_t limit, const Fits& fits) {
    // From here on most fits and tooMany doesn't, or lies above the limit. If 10 of 100 fit, 1, 2,
    // 4 and 8 pass and 16 fails; halving then tries 12, 10 and 11 and ends at 10. This needs fits
    // to stay false once it has failed. A limit of 0 gives 0 without a try.
    size_t most = 0, tooMany = 1;
    for (; tooMany <= limit && fits(tooMany); tooMany *= 2) most = tooMany;
    tooMany = std::min(tooMany, limit + 1);
    while (tooMany - most > 1) {
        const size_t middle = (most + tooMany) / 2;
        (fits(middle) ? most : tooMany) = middle;
    }
    return most;
}

std::string ToText(std::u32string_view letters) {
    std::string text;
    for (char32_t letter : letters) text += ToUtf8(letter);
    return text;
}

}  // namespace

COMPONENT(InputField) {
    it.Inherits<Control>();
    it.Has("limit", &InputField::SetLimit);
    it.Has("digits", &InputField::SetDigits);
    it.Has("multiline", &InputField::SetMultiline);
    it.Has("lines", &InputField::SetLines);
    it.Has("caret", &InputField::SetCaretColor);
    it.Links("shown", &InputField::SetShown);
    it.Links("hint", &InputField::SetHint);
}

// ---------------------------------------------------------------- the text

std::u32string InputField::Allowed(std::string_view text, std::u32string_view beside) const {
    std::u32string letters = ToLetters(text);
    if (_isMultiline && _mostLines > 0) {  // a line too many goes on behind a blank
        // Breaks in the text that is already there count too: with two lines allowed and one break
        // present, a typed "a\nb" becomes "a b".
        auto lines = 1 + std::ranges::count(beside, U'\n');
        for (char32_t& letter : letters)
            if (letter == '\n' && ++lines > _mostLines) letter = ' ';
    }
    std::erase_if(letters, [this](char32_t letter) {
        if (_onlyDigits) return letter < '0' || letter > '9';
        if (letter == '\n') return !_isMultiline;
        return letter < ' ' || !IsKnownLetter(letter);
    });
    return letters;
}

void InputField::SetText(std::string_view text) {
    auto letters = Allowed(text, {});
    // The caret goes to the end before the letters are moved away; Change pulls it back if the
    // limit cuts them.
    _caret = letters.size();
    Change(std::move(letters));
}

void InputField::Change(std::u32string letters) {
    if (_limit > 0 && letters.size() > static_cast<size_t>(_limit)) letters.resize(_limit);
    // Callers may leave the caret too far right, as the right key does, and rely on this.
    _caret = std::min(_caret, letters.size());
    const bool isChanged = letters != _letters;
    _letters = std::move(letters);
    _text = ToText(_letters);
    Show();
    if (isChanged) changed.Post(_text);
}

// In one line only the part around the caret shows, as far as there is room.
void InputField::Show() {
    if (_hint) _hint->SetActive(_letters.empty() && !_isWriting);
    if (!_shown) return;
    _shown->SetMarkup(false);
    _shown->SetWraps(_isMultiline);
    const float room = _shown->GetWidget().Width();
    if (_isMultiline || room <= 0) {
        _first = 0;
        _shown->SetText(_text);
        return PlaceCaret();
    }
    auto show = [this](size_t first, size_t end) {
        _shown->SetText(ToText(std::u32string_view(_letters).substr(first, end - first)));
    };
    // Measuring puts the trial text into _shown itself, so after the searches it holds some
    // leftover, and the final show is needed.
    auto fits = [&](size_t first, size_t end) {
        show(first, end);
        return _shown->ContentWidth() <= room;
    };
    // The left edge moves only if it must. With room for 8 equal letters and the edge at 0, a
    // caret at 10 moves it to 2. A caret back at 5 leaves it there, and one at 1 pulls it to 1.
    const size_t count = _letters.size(), before = _caret - std::min(_first, _caret);
    _first = _caret - MostThatFit(before, [&](size_t n) { return fits(_caret - n, _caret); });
    const size_t end =
        _first + MostThatFit(count - _first, [&](size_t n) { return fits(_first, _first + n); });
    if (end == count)  // room that is left shows more of what stands before
        _first = count - MostThatFit(count, [&](size_t n) { return fits(count - n, count); });
    // The caret's letter position must lie within the shown text, since PlaceCaret asks for its
    // box there.
    show(_first, std::max(end, _caret));
    PlaceCaret();
}

// ---------------------------------------------------------------- writing

void InputField::OnClick(const Touch& touch) {
    if (!IsInteractable()) return;
    Begin();
    // This comes after Begin, whose Show may have moved the visible part that the touch is
    // compared with.
    auto place = _shown ? _shown->GetWidget().ToLocal(touch.position) : std::nullopt;
    if (!place) return;
    float nearest = 1e9f;
    for (size_t i = 0; i <= _shown->LetterCount(); ++i) {
        const Rect box = _shown->CaretBox(i);
        // Each line away weighs 1000, so letters on the touched line are preferred. The sum rounds
        // to whole lines: 30 off the middle of a box 40 high is floor(0.75 + 0.5) = 1 line.
        const float distance =
            std::abs(place->x - box.x) +
            1000 * std::floor(std::abs(place->y - box.Center().y) / box.height + 0.5f);
        if (distance >= nearest) continue;
        nearest = distance;
        _caret = std::min(_first + i, _letters.size());
    }
    PlaceCaret();
}

void InputField::Begin() {
    // A second call must not add the listeners again or move the caret to the end.
    if (_isWriting) return;
    _isWriting = true;
    _caret = _letters.size();
    auto& input = Input::Get();
    input.keyPressed.Add(this, &InputField::HearKey);
    input.textTyped.Add(this, &InputField::HearText);
    input.tapped.Add(this, &InputField::HearTap);
    input.keyboardWanted.Post(true, GetWidget().ScreenArea());
    Show();
}

void InputField::End() {
    if (!_isWriting) return;
    _isWriting = false;
    auto& input = Input::Get();
    input.keyPressed.Remove(this);
    input.textTyped.Remove(this);
    input.tapped.Remove(this);
    input.keyboardWanted.Post(false, {});
    Show();
    // Listeners hear of the end last, when the field is already disconnected and shown as idle.
    ended.Post(_text);
}

void InputField::OnDisable() {
    Control::OnDisable();
    End();
}

void InputField::HearTap(Vec2 screenPoint) {
    // Input posts a tap before the click, so a field left for another one ends, and gives up the
    // keyboard, before the other begins.
    if (!GetWidget().Contains(screenPoint)) End();
}

void InputField::HearText(std::string_view text) {
    auto typed = Allowed(text, _letters);
    if (_limit > 0) {
        // The typed text is cut here, or Change would cut the end of the old one: with a limit of
        // 5, "xyz" typed after the "a" of "abcd" gives "axbcd". The inner minimum keeps the
        // subtraction from wrapping if the text is already longer than the limit.
        size_t room = static_cast<size_t>(_limit) - std::min<size_t>(_letters.size(), _limit);
        typed.resize(std::min(typed.size(), room));
    }
    auto letters = _letters;
    letters.insert(_caret, typed);
    _caret += typed.size();
    Change(std::move(letters));
}

void InputField::HearKey(Key key) {
    auto letters = _letters;
    switch (key) {
        case Key::Enter:
            // The break passes through Allowed like typed text, so on the last permitted line it
            // turns into a blank.
            return _isMultiline ? HearText("\n") : End();
        case Key::Backspace:
            if (_caret > 0) letters.erase(--_caret, 1);
            break;
        case Key::Delete:
            if (_caret < letters.size()) letters.erase(_caret, 1);
            break;
        case Key::Left:
            if (_caret > 0) --_caret;
            break;
        case Key::Right:
            ++_caret;
            break;
        case Key::Home:
            _caret = 0;
            break;
        case Key::End:
            _caret = letters.size();
            break;
        case Key::Back:
            return;
    }
    // Keys that only move the caret come here too: Show must follow it, and as the letters are
    // equal, no change is posted.
    Change(std::move(letters));
}

// ---------------------------------------------------------------- the caret

void InputField::PlaceCaret() {
    if (!_isWriting || !_shown) {
        if (_caretNode) _caretNode->SetActive(false);
        return;
    }
    if (!_caretNode) {
        _caretNode = _shown->Host().AddChild("Caret");
        auto image = _caretNode->Add<Image>();
        image->SetColor(_caretColor);
        image->SetTakesHits(false);
    }
    // CaretBox counts within the shown text, so the letters out of sight on the left are taken
    // off.
    const Rect box = _shown->CaretBox(_caret - _first);
    const float gap = _caret == _letters.size() ? 8 : 0;  // clear of the last letter
    Widget::Of(*_caretNode)->SetSize({5, box.height * 0.75f});
    _caretNode->SetLocalPosition(Vec3(box.Center() + Vec2(gap, -box.height / 18), 0));
    _caretNode->SetActive(true);
    // Blinking starts anew, so the caret is visible right after a key or a tap.
    _caretSince = Clock::RealTime();
}

void InputField::OnUpdate() {
    if (!_isWriting || !_caretNode) return;
    // It shows during the first half of each second: 2.3 seconds after the last move it is on, at
    // 2.7 off.
    _caretNode->SetActive(std::fmod(Clock::RealTime() - _caretSince, 1.0) < 0.5);
}

}  // namespace engine
