/*
 * Pops up a speech bubble and writes its text letter by letter, timed in real seconds. Showing the
 * bubble starts the routine Speak afresh. WriteOut shares _isWriting with it: clearing the flag
 * puts up the whole text and makes the routine's loop stop when it next resumes.
 */
#include "boot/story/StoryBubble.h"

#include "config/LanguageManager.h"
#include "engine/audio/Audio.h"
#include "engine/core/Clock.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Letters.h"
#include "engine/ui/Text.h"
#include "framework/GetString.h"

namespace boot {

using namespace engine;
using config::LanguageManager;

COMPONENT(StoryBubble) {
    it.Has("key", &StoryBubble::SetKey);
    it.Has("after", &StoryBubble::SetAfter);
}

namespace {

// Chinese says more with each letter.
double SecondsForLetter() {
    return LanguageManager::instance().LanguageType == LanguageManager::ELanguage_cn ? 0.1 : 0.05;
}

}  // namespace

void StoryBubble::OnEnable() {
    _isWriting = false;
    RunWhileShown(Speak());
}

Routine StoryBubble::Speak() {
    Host().SetLocalScale(0);
    Need<Text>("Text")->SetText("");
    co_await RealSeconds(_after);
    Audio::Play("UISynopsis_pop");
    Sequence(this)
        .Append(Tween::Scale(this, 1.2, 0.3))
        .Append(Tween::Scale(this, 1, 0.1))
        .RealTime();
    // Lets the two tweens above finish, 0.3 and 0.1 seconds, before the first letter.
    co_await RealSeconds(0.4);

    const auto text = framework::GetString(_key);
    _isWriting = true;
    double due = Clock::RealTime();
    // Cuts whole code points off the front of rest, so the text shown never ends inside a UTF-8
    // sequence.
    for (std::string_view rest = text; _isWriting && !rest.empty();) {
        NextCodePoint(rest);
        Need<Text>("Text")->SetText(text.substr(0, text.size() - rest.size()));
        // At 0.05 a letter, a wake-up 0.12 seconds late writes three letters before it waits
        // again.
        due += SecondsForLetter();  // a frame that comes late brings several letters
        if (const double left = due - Clock::RealTime(); left > 0) co_await RealSeconds(left);
    }
    _isWriting = false;
}

void StoryBubble::WriteOut() {
    if (std::exchange(_isWriting, false)) Need<Text>("Text")->SetText(framework::GetString(_key));
}

}  // namespace boot
