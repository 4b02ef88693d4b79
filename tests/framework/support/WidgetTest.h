#pragma once

#include <string>

#include "engine/core/Template.h"
#include "engine/ui/Input.h"
#include "tests/framework/support/FormTest.h"

// Widgets from a line of XML, and fingers that touch them.
class WidgetTest : public FormTest {
 protected:
    engine::Ref<engine::Node> Make(const std::string& xml) {
        return engine::Template::Parse("<template>" + xml + "</template>", "test")
            ->Create(Forms().trans_Normal, "Test");
    }
    // From the middle of the screen.
    void Touch(int finger, engine::Pointer::Change change, engine::Vec2 place) {
        engine::Input::Get().Handle({finger, change, engine::Vec2(540, 960) + place});
    }
};
