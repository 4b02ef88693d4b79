/*
 * Starts a page's sounds when it is shown, reading pairs of name and delay until one can't be
 * read.
 */
#include "boot/story/StoryPage.h"

#include <sstream>

#include "engine/audio/Audio.h"

namespace boot {

COMPONENT(StoryPage) {
    it.Has("sounds", &StoryPage::SetSounds);
}

void StoryPage::OnEnable() {
    std::istringstream words(_sounds);
    double delay = 0;
    for (std::string sound; words >> sound >> delay;) engine::Audio::Play(sound, 1, delay);
}

}  // namespace boot
