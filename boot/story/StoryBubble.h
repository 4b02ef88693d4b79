#pragma once

#include <string>

#include "engine/core/Component.h"

namespace boot {

// What somebody says on a page of the story: it pops up at its time, and is written letter by
// letter. The node "Text" below takes it.
//     <StoryBubble key="UI_Story002" after="2"/>
class StoryBubble : public engine::Component {
 public:
    void SetKey(const std::string& key) { _key = key; }
    void SetAfter(float seconds) { _after = seconds; }
    void WriteOut();  // at once, if it has begun

    void OnEnable() override;

 private:
    engine::Routine Speak();

    std::string _key;
    float _after = 0;
    bool _isWriting = false;
};

}  // namespace boot
