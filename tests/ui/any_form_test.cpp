// Any form may be opened by its name before somebody has given it something to show.
#include <filesystem>

#include "engine/audio/Audio.h"
#include "engine/ui/Button.h"
#include "player/Post.h"
#include "tests/Places.h"
#include "tests/ui/support/GameTest.h"
#include "ui/widgets/TabBar.h"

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
    // Which happens after each message, without the player's doing.
    void DrawAnew(const std::string& name) {
        Audio::StopAll();
        player::TellForms();
        engine.Frame(0.1);
        for (auto& voice : Audio::Voices()) ADD_FAILURE() << name << " plays " << voice.id;
    }
    static void TapOpenTab(const std::string& name, const framework::BaseUIForm& form) {
        for (auto& bar : form.Host().AllBelow<ui::TabBar>(Search::ShownOnly))
            for (auto& tab : bar->Host().AllBelow<Toggle>(Search::ShownOnly))
                if (tab->IsOn()) {
                    tab->OnClick({});
                    EXPECT_TRUE(tab->IsOn()) << name << " has no tab left";
                }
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
        DrawAnew(name);
        TapOpenTab(name, *form);
        for (auto& button : form->Host().AllBelow<Button>(Search::ShownOnly))
            if (button) button->Click();
        Settle();
        Forms().CloseUIForms(name);
        Settle();
    }
    EXPECT_GT(opened, 150);
    log.Take();
}
