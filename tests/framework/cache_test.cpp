/*
 * Checks how forms are made ahead of time at login and how idle ones are put away later. An asset
 * source answers each form path with the same small template, so any form name can be cached. The
 * caching is spread over frames, so the tests choose by the time they run whether they look at it
 * halfway or at its end.
 */
#include <gmock/gmock.h>

#include "engine/core/Assets.h"
#include "engine/ui/InputField.h"
#include "framework/IdleForms.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace framework;

namespace {

struct SomeForm : BaseUIForm {};
COMPONENT(SomeForm) {}

// Every form, and what the login puts over the screen.
struct LoginTemplates : AssetSource {
    std::optional<std::string> Read(std::string_view path) override {
        if (path.starts_with("UIForm/")) return "<template><box><SomeForm/></box></template>";
        // One branch is wrapped in an optional because a string literal and nullopt have no common
        // type.
        return path.starts_with("BootScene/") ? std::optional("<template><box/></template>")
                                              : std::nullopt;
    }
};

struct CacheTest : FormTest {
    CacheTest() { Assets::AddSource(std::make_unique<LoginTemplates>()); }
    void Cache() {
        // The 71 given with PetMainUI is what LoadingMax has reached once the caching is through.
        Forms().CacheAllUIForm({{"MailUI"}, {"BagNewUI"}, {"PetMainUI", 71}},
                               {&engine.Root(), [this] { ++entered; }});
    }
    int entered = 0;
};

}  // namespace

TEST_F(CacheTest, TheLoginsFormsAreMadeOneAFrameAndOnce) {
    Cache();
    engine.Frame(0.02);
    EXPECT_EQ(Forms().ui_Loading->LoadingMax, 58);
    EXPECT_FALSE(Forms().ui_guide);
    engine.RunFor(2);
    EXPECT_EQ(Forms().ui_Loading->LoadingMax, 71);
    EXPECT_TRUE(Forms().ui_guide && Forms().cloud_CanvasGroup && Forms().cl_lr);
    EXPECT_EQ(Forms().trans_Normal->ChildCount(), 3u);
    Cache();
    engine.RunFor(2);
    EXPECT_EQ(entered, 1) << "a second caching doesn't enter the game again";
}

TEST_F(CacheTest, AResetEndsACachingThatGoesOn) {
    Cache();
    engine.Frame(0.02);
    // Comes after one frame, with the caching still under way. Nothing may be made or called
    // afterwards, yet a new caching must work.
    Forms().DestroyAllUIForm();
    engine.RunFor(2);
    EXPECT_EQ(entered, 0) << "the old login must not enter the game";
    EXPECT_EQ(Forms().trans_Normal->ChildCount(), 0u);
    Cache();
    engine.RunFor(2);
    EXPECT_EQ(entered, 1);
}

TEST_F(CacheTest, AFormThatNobodyOpensForMinutesGoesUnlessSomethingIsWrittenInIt) {
    auto closed = [&](std::string_view name) {
        const auto form = Forms().ShowUIForms(name);
        Settle();
        Forms().CloseUIForms(name);
        return form;
    };
    // The two are handled alike but for the text, so that alone can explain why one stays.
    const auto idle = closed("MailUI"), written = closed("ChatUI");
    written->Host().AddChild("Field")->Add<InputField>()->SetText("Hello");
    const auto open = Forms().ShowUIForms("BagNewUI");
    // Stops five seconds short of the limit. The 15 seconds after it end ten seconds beyond. Steps
    // of 0.1 keep the number of frames down.
    engine.RunFor(IdleForms::KMinutes * 60 - 5, 0.1);
    EXPECT_TRUE(idle);
    engine.RunFor(15, 0.1);
    EXPECT_FALSE(idle);
    EXPECT_TRUE(written && open && open->Host().IsShown());
    // The old form has gone, so this showing has to make a new one.
    EXPECT_TRUE(Forms().ShowUIForms("MailUI")->Host().IsShown());
}
