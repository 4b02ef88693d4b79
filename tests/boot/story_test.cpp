/*
 * Checks the story that is told between the login and the main screen. StoryTest plays it within
 * the whole client: it pretends that the story is still unwatched, logs in and taps through, skips
 * or loses the connection. StoryLookTest creates the form alone, without a login, and looks at the
 * pace of its writing and at its layout in different languages and beside a notch.
 */
#include "boot/story/SynopsisUI.h"
#include "config/XPlayerPrefs.h"
#include "engine/core/Assets.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "framework/GetString.h"
#include "net/MainClient.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/framework/support/FormTest.h"
#include "tests/ui/support/NotchedPhone.h"

using namespace engine;

namespace {

struct StoryTest : LoginTest {
    StoryTest() {
        // Must come before the login, or a story marked as watched would not be told and the wait
        // below would fail.
        config::XPlayerPrefs::instance().IsStoryWatched = false;
        EnterLoginScene();
        WaitUntil("the story", [&] { return IsTold(); });
        Run(1);
        EXPECT_FALSE(Scenes::Find("UI_Loading"));
    }
    bool IsTold() { return bool(Scenes::Find("SynopsisUI")); }
    void Tap(const char* button) {
        Finger().Click(button);
        Run(0.5);
    }
};

struct StoryLookTest : FormTest {};

}  // namespace

TEST_F(StoryTest, IsReadToItsEndBeforeTheFirstEntry) {
    // Nine taps reach the last page, which still stands. Nothing more is tapped: it passes into
    // the main screen by itself.
    for (int page = 1; page < 10; ++page) Tap("BtnNext");
    EXPECT_TRUE(IsTold());
    WaitUntil("the main screen", [&] { return IsPlaying(); });
    EXPECT_FALSE(IsTold());
}

TEST_F(StoryTest, GoesOnAfterALookBack) {
    Tap("BtnNext");
    Tap("BtnPrevious");
    Tap("BtnNext");
    Tap("BtnNext");
    EXPECT_TRUE(IsTold());
    Tap("BtnSkip");
    EXPECT_FALSE(IsTold());
    WaitUntil("the main screen", [&] { return IsPlaying(); });
}

TEST_F(StoryTest, EndsWithTheConnectionAndIsNotToldAgain) {
    net::MainClient::instance().Disconnect(false);
    WaitUntil("the main screen", [&] { return IsPlaying(); });
    EXPECT_FALSE(IsTold());
}

TEST_F(StoryLookTest, ATapWritesOutWhatIsSaid) {
    const auto story = Assets::Create("UIForm/SynopsisUI", Forms().trans_Cavans);
    // The writing begins after 0.9 seconds at 0.05 a letter, so about six letters stand here and
    // most are still to come.
    engine.RunFor(1.2);
    const auto text = story->Need<Node>("Pages")->Child(0)->Need<Text>("Text");
    const size_t begun = text->GetText().size();
    Click("Pages");
    engine.Frame(0.01);
    // A frame of 0.01 seconds is shorter than one letter takes, so ten more can only come from the
    // tap.
    EXPECT_GT(text->GetText().size(), begun + 10);
}

// The last page stands for a moment only, also on a phone that draws few frames.
TEST_F(StoryLookTest, IsWrittenAsFastWithSlowFrames) {
    const auto story = Assets::Create("UIForm/SynopsisUI", Forms().trans_Cavans);
    const auto text = story->Need<Node>("Pages")->Child(0)->Need<Text>("Text");
    // It begins after 0.9 seconds, and each of its 43 letters takes 0.05.
    for (int frame = 0; frame < 40; ++frame) engine.Frame(0.08);
    // All is written after 0.9 + 43 * 0.05 = 3.05 seconds, and the 40 frames make 3.2. With just
    // one letter a frame, only about 28 would stand here.
    EXPECT_EQ(text->GetText(), framework::GetString("UI_Story001"));
}

TEST_F(StoryLookTest, EachPageFitsInAllLanguages) {
    const auto pages =
        Assets::Create("UIForm/SynopsisUI", Forms().trans_Cavans)->Need<Node>("Pages");
    for (size_t i = 0; i < pages->ChildCount(); ++i) {
        // The last page ends by itself, so it isn't turned to.
        if (i > 0 && i + 1 < pages->ChildCount()) Click("BtnNext");
        // Hides the page before, so that it can't show through in the picture of this one.
        if (i > 0) pages->Child(i - 1)->SetActive(false);
        Look("story-" + std::to_string(i), [&] {
            pages->Child(i)->SetActive(false);  // what is said begins anew
            pages->Child(i)->SetActive(true);
            engine.RunFor(9);
        });
    }
}

TEST_F(StoryLookTest, ANotchTakesNothingButScenery) {
    // Stands before the form is created and until the test ends, so the form is laid out for this
    // screen from the start.
    NotchedPhone phone;
    const auto story = Assets::Create("UIForm/SynopsisUI", Forms().trans_Cavans);
    Click("BtnNext");
    engine.RunFor(9);
    Look("story-notched");
    EXPECT_LE(Widget::Of(*story->Need<Node>("BtnSkip"))->ScreenArea().Top(), 2400 - 88);
}
