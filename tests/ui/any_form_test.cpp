// Any form may be opened by its name before somebody has given it something to show.
#include <filesystem>

#include "engine/ui/Button.h"
#include "tests/Places.h"
#include "tests/ui/support/GameTest.h"

using namespace engine;

namespace {

struct AnyFormTest : GameTest {
    AnyFormTest() : GameTest("veteran") {}

    // Also rows and parts, which open nothing.
    static std::set<std::string> Templates() {
        std::set<std::string> names;
        const auto folder = Places::source + "/content/assets/UIForm";
        for (auto& file : std::filesystem::directory_iterator(folder))
            names.insert(file.path().stem());
        return names;
    }
};

}  // namespace

// What they lack is told in the log.
TEST_F(AnyFormTest, BearsEachTapWithNothingToShow) {
    int opened = 0;
    for (auto& name : Templates()) {
        const auto form = Forms().ShowUIForms(name);
        if (!form) continue;
        ++opened;
        Settle();
        for (auto& button : form->Host().AllBelow<Button>(Search::ShownOnly))
            if (button) button->Click();
        Settle();
        Forms().CloseUIForms(name);
        Settle();
    }
    EXPECT_GT(opened, 150);
    log.Take();
}
