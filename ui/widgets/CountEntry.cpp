/*
 * Keeps a number inside limits, whether it is typed or stepped by buttons. Each change goes
 * through Take, which clamps it and posts changed only if the number differs. SetCount also
 * rewrites the field; Read does not, and the kept number is written back when the entry ends.
 */
#include "ui/widgets/CountEntry.h"

#include <algorithm>
#include <charconv>

#include "engine/ui/InputField.h"

namespace ui {

using namespace engine;

COMPONENT(CountEntry) {}

void CountEntry::OnCreate() {
    auto field = Need<InputField>("Field");
    field->changed.Add(this, &CountEntry::Read);
    field->ended.Add(this, [this] { SetCount(_count); });
    OnClick("BtnLess", [this] { Step(-1); });
    OnClick("BtnMore", [this] { Step(1); });
    OnClick("BtnMost", [this] { Step(_most - _count); });
}

void CountEntry::SetLimits(int64_t least, int64_t most, int64_t leastByButton) {
    _least = least;
    _leastByButton = leastByButton;
    // A most below least is raised to it, as clamp needs ordered bounds.
    _most = std::max(least, most);
    const bool isWriting = Need<InputField>("Field")->IsWriting();
    if (!isWriting || std::clamp(_count, _least, _most) != _count) SetCount(_count);
}

void CountEntry::SetCount(int64_t count) {
    Take(count);
    Need<InputField>("Field")->SetText(std::to_string(_count));
}

void CountEntry::Step(int64_t by) {
    // Take clamps after this, so with a most of 0 the count stays 0 despite a button floor of 1.
    SetCount(std::max(_count + by, _leastByButton));
}

// While he writes the field shows what he writes.
void CountEntry::Read(const std::string& text) {
    int64_t count = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), count);
    if (error == std::errc::result_out_of_range) count = _most;
    // "12a" stops before the end and counts 0, which Take may lift to _least.
    if (error == std::errc::invalid_argument || end != text.data() + text.size()) count = 0;
    Take(count);
}

void CountEntry::Take(int64_t count) {
    count = std::clamp(count, _least, _most);
    if (std::exchange(_count, count) != count) changed.Post(count);
}

}  // namespace ui
