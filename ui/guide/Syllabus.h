#pragma once

#include <cstdint>

namespace Msg {
enum TGuideStep : int;
}

namespace ui {

// Which lesson comes when.
class Syllabus {
 public:
    struct Next {
        Msg::TGuideStep step{};  // or else
        int32_t story = 0;       // of guide_text; both may be none
    };
    static Next OnArrival();  // the squad stands at a stage of the campaign
    // Hints after a lost fight, as often as it takes; none when nothing would help.
    static Msg::TGuideStep OnDefeat();
    static bool CanTeachCampSkill();
};

}  // namespace ui
