/*
 * Checks the form manager: how pop-ups cover each other and come back, where the dark mask lies,
 * what the back key closes and what happens to forms that are closed halfway. Small forms of
 * different types write the manager's calls into one diary, which the tests take and compare.
 * Opening and closing are animated over several frames, so a test either lets them settle or acts
 * in between on purpose.
 */
#include <gmock/gmock.h>

#include <cmath>

#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/draw/Cameras.h"
#include "engine/ui/Input.h"
#include "framework/AnimationState.h"
#include "framework/TipsMgr.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace framework;
using testing::ElementsAre;

namespace {

std::vector<std::string> theDiary;

// Writes down the manager's calls.
struct TestForm : BaseUIForm {
    using BaseUIForm::BaseUIForm;
    // The overrides note the call before they pass it on, so whatever the base class calls in turn
    // is written after it.
    void Note(const char* call) { theDiary.push_back(FormName() + " " + call); }
    void Display() override { Note("display"), BaseUIForm::Display(); }
    void Hiding() override { Note("hiding"), BaseUIForm::Hiding(); }
    void Redisplay() override { Note("redisplay"), BaseUIForm::Redisplay(); }
    void Freeze() override { Note("freeze"), BaseUIForm::Freeze(); }
    void OnOpen() override { Note("open"), BaseUIForm::OnOpen(); }
};
// Pop-ups of this type take turns: showing StackedB puts StackedA out of sight until StackedB
// closes. They are two types because the manager finds forms by type.
struct StackedA : TestForm {
    StackedA() : TestForm(UIType::PopUp()) {}
};
struct StackedB : TestForm {
    StackedB() : TestForm(UIType::PopUp()) {}
};
// This form and the next behave as StackedA does. Their templates decide how much of the screen
// they fill.
struct LargePopUp : StackedA {};
struct WholePage : StackedA {};
// Lies over other forms without putting them away, and wants a mask of 25 percent where StackedA
// wants 70.
struct PlainDialog : TestForm {
    PlainDialog()
        : TestForm({false, UIFormType::PopUp, UIFormShowMode::Normal, AnimType::Normal,
                    UIFormLucenyType::Translucence}) {}
};
struct Panel : TestForm {
    Panel() : TestForm(UIType::Label()) {}
};
struct Alone : TestForm {
    Alone() : TestForm({false, UIFormType::Normal, UIFormShowMode::HideOther}) {}
};
// Closes when somebody has answered, who thinks for a second.
struct Asking : TestForm {
    Asking() : TestForm(UIType::PopUp()) {}
    // The form may be closed during the wait, so it asks again afterwards, and an answer that
    // comes too late isn't counted.
    Routine Ask() {
        co_await Seconds(1);
        if (IsStillOpen()) ++answers;
        CloseUIForm();
    }
    int answers = 0;
};
COMPONENT(Asking) {}
COMPONENT(StackedA) {}
COMPONENT(StackedB) {}
COMPONENT(LargePopUp) {}
COMPONENT(WholePage) {}
COMPONENT(PlainDialog) {}
COMPONENT(Panel) {}
COMPONENT(Alone) {}

// A template for each of them.
struct TestForms : AssetSource {
    std::optional<std::string> Read(std::string_view path) override {
        for (std::string name : {"StackedA", "StackedB", "PlainDialog", "Panel", "Alone", "Asking"})
            if (path == "UIForm/" + name + ".xml")
                return "<template><use template='Form/PopUp'><" + name + "/></use></template>";
        if (path == "UIForm/LargePopUp.xml")
            return "<template><use template='Form/PopUp' size='1032 1510'><LargePopUp/></use>"
                   "</template>";
        if (path == "UIForm/WholePage.xml")
            return "<template><use template='Form/Stage'><WholePage/></use></template>";
        // A template without a form component, for the test of forms that can't be made.
        if (path == "UIForm/Empty.xml") return "<template><box/></template>";
        return std::nullopt;
    }
};

struct FormsTest : FormTest {
    FormsTest() {
        theDiary.clear();
        Assets::AddSource(std::make_unique<TestForms>());
    }
    UIManager& forms() { return Forms(); }
    Ref<Node> mask() { return forms().Host().Find("_UIMaskPanel"); }
    // What lies in front of the mask, and how dark that is, in percent.
    std::string Masked() {
        if (!mask()->IsActive()) return "nothing";
        auto masked = mask()->Parent()->Child(mask()->SiblingIndex() + 1);
        const long percent = std::lround(100 * mask()->Get<Image>()->GetColor().a);
        return (masked ? masked->Name() : "") + " " + std::to_string(percent);
    }
    // Hands over the entries and leaves the diary empty, so the next check sees only what came
    // since.
    std::vector<std::string> Diary() { return std::exchange(theDiary, {}); }
};

}  // namespace

TEST_F(FormsTest, AStackedFormCoversTheOneBeforeAndBringsItBack) {
    auto a = forms().Show<StackedA>();
    Settle();
    auto b = forms().Show<StackedB>();
    // No frame has run yet: the change of both forms begins within the call itself.
    EXPECT_TRUE(b->IsOpening() && a->IsClosing());
    Settle();
    EXPECT_FALSE(a->Host().IsShown());
    EXPECT_TRUE(forms().Get<StackedA>()) << "covered isn't closed";
    EXPECT_FALSE(forms().InSight<StackedA>());
    // Being covered leaves no entry for StackedA, neither a hiding nor a freeze.
    EXPECT_THAT(Diary(), ElementsAre("StackedA display", "StackedA open", "StackedB display",
                                     "StackedB open"));
    b->CloseUIForm();
    Settle();
    EXPECT_TRUE(a->Host().IsShown());
    EXPECT_FALSE(b->Host().IsShown() || forms().Get<StackedB>());
    EXPECT_FALSE(a->IsClosing()) << "it was closing when it was covered";
    // Coming back is a redisplay, without a second display or open.
    EXPECT_THAT(Diary(), ElementsAre("StackedB hiding", "StackedA redisplay"));
}

TEST_F(FormsTest, AnotherShowingRunsTheOpenStepAgainButNotWhileTheFormOpens) {
    forms().Show<PlainDialog>();
    forms().Show<PlainDialog>();
    EXPECT_THAT(Diary(),
                ElementsAre("PlainDialog display", "PlainDialog open", "PlainDialog open"));
    // StackedA is still opening when it is asked for again, so one open is noted, where
    // PlainDialog noted two.
    forms().Show<StackedA>();
    forms().Show<StackedA>();
    EXPECT_THAT(Diary(), ElementsAre("StackedA display", "StackedA open"));
}

TEST_F(FormsTest, AFormThatWasPutAwayWhileItOpenedIsShownAnew) {
    forms().Show<StackedA>();
    // Closes the form in the middle of its opening. What is left of that must not keep the next
    // showing from opening it.
    forms().CloseAllPopUpClearReverseUIStack();
    Show<StackedA>();
    EXPECT_TRUE(IsOpen<StackedA>());
}

TEST_F(FormsTest, TheMaskLiesBehindTheTopmostPopUpThatStaysAsDarkAsItWants) {
    Show<PlainDialog>();
    EXPECT_EQ(Masked(), "PlainDialog 25");
    auto a = Show<StackedA>();
    EXPECT_EQ(Masked(), "StackedA 70");
    a->CloseUIForm();
    // One frame is too short for StackedA to finish closing, yet the mask must already belong to
    // the form that stays.
    engine.Frame(0.01);
    EXPECT_EQ(Masked(), "PlainDialog 25") << "the other one still shrinks";
    forms().CloseAllPopUpClearReverseUIStack();
    engine.Frame(0.01);
    EXPECT_EQ(Masked(), "nothing");
    // Moved under another parent, the form must take the mask along, or it would lie in front
    // without one.
    Show<PlainDialog>()->Host().SetParent(forms().trans_Loading);
    engine.Frame(0.01);
    EXPECT_EQ(Masked(), "PlainDialog 25") << "above everything";
    EXPECT_EQ(mask()->Parent(), forms().trans_Loading);
}

TEST_F(FormsTest, ThePlaceStandsStillWhileLittleOfItWillBeSeen) {
    // Runs a frame first, since the cameras are asked about the state that the last call has led
    // to.
    auto isStill = [&] {
        engine.Frame(0.01);
        return engine.Use<Cameras>().AreHeld();
    };
    Show<StackedA>();
    EXPECT_FALSE(isStill());
    // The cameras are held from the first frame of the opening and let go in the first frame of
    // the closing, because the place can be seen again while the form shrinks.
    for (auto name : {"LargePopUp", "WholePage"}) {
        forms().ShowUIForms(name);
        EXPECT_TRUE(isStill()) << name << " only begins to open";
        Settle();
        EXPECT_TRUE(isStill()) << name;
        forms().CloseUIForms(name);
        EXPECT_FALSE(isStill()) << name << " only begins to close";
    }
}

TEST_F(FormsTest, WhatClosesUnderADialogLeavesItAboveItsMask) {
    Show<StackedB>();
    Show<StackedA>();
    Show<PlainDialog>();
    for (auto closed : {"StackedA", "StackedB"}) {  // the first one brings the other back
        forms().CloseUIForms(closed);
        // Sixty frames of 0.02 make 1.2 seconds. Each one is checked, as a mask that is wrong for
        // a single frame would be right again at the end.
        for (int frame = 0; frame < 60; ++frame) {
            engine.Frame(0.02);
            ASSERT_EQ(Masked(), "PlainDialog 25") << closed << ", frame " << frame;
        }
    }
}

TEST_F(FormsTest, AQuestionAskedAgainComesInFrontOfWhatWasOpenedOverIt) {
    forms().ShowDialogPromptExit();
    Show<PlainDialog>();
    // The prompt is already open behind PlainDialog. Asking again has to bring it to the front
    // together with its mask.
    forms().ShowDialogPromptExit();
    engine.Frame(0.01);
    EXPECT_EQ(Masked(), "DialogPromptUI 70");
}

TEST_F(FormsTest, OneThatStandsAloneHidesTheOthersAndShowsThemAgain) {
    forms().Show<PlainDialog>();
    forms().Show<Alone>();
    // Unlike a covered pop-up, a form hidden by one that stands alone is no longer found by Get,
    // and the diary notes its hiding.
    EXPECT_FALSE(forms().Get<PlainDialog>());
    forms().CloseUIForms("Alone");
    EXPECT_TRUE(forms().Get<PlainDialog>());
    EXPECT_THAT(Diary(), ElementsAre("PlainDialog display", "PlainDialog open",
                                     "PlainDialog hiding", "Alone display", "Alone open",
                                     "Alone hiding", "PlainDialog redisplay"));
}

TEST_F(FormsTest, AnimationsTakeTheSameTimeWhateverTheBattlesSpeed) {
    // Stops the scaled clock altogether, so an animation that followed it would never end. The two
    // checks put its end between 0.35 and 0.45 seconds.
    Clock::SetScale(0);
    auto form = forms().Show<StackedA>();
    engine.RunFor(0.35);
    EXPECT_TRUE(form->IsOpening());
    engine.RunFor(0.1);
    EXPECT_FALSE(form->IsOpening());
    EXPECT_EQ(form->Host().LocalScale(), Vec3(1));
}

TEST_F(FormsTest, TheBackKeyClosesWhatLiesOnTopOnceAPressSmallPanelsFirst) {
    forms().Show<StackedA>();
    forms().Show<PlainDialog>();
    forms().Show<Panel>();
    // The second key-down without a release stands for a key that is held, and must not close
    // another form. The release makes the next press count.
    auto press = [this] {
        Input::Get().HandleKey(Key::Back, true);
        engine.RunFor(0.2);
        Input::Get().HandleKey(Key::Back, true);  // still held
        Input::Get().HandleKey(Key::Back, false);
    };
    press();
    EXPECT_TRUE(!forms().Get<Panel>() && forms().Get<PlainDialog>());
    press();
    EXPECT_TRUE(!forms().Get<PlainDialog>() && forms().Get<StackedA>());
    press();
    // StackedA is still closing at this press, so the key must not yet ask about quitting. It does
    // so once the form has settled.
    press();
    EXPECT_FALSE(forms().Get<DialogPromptUI>()) << "the last one still closes";
    Settle();
    EXPECT_FALSE(forms().Get<StackedA>());
    press();
    EXPECT_TRUE(forms().Get<DialogPromptUI>()) << "asks whether to quit";
}

TEST_F(FormsTest, ClosingAFormTwiceClosesNothingElse) {
    forms().Show<StackedA>();
    Settle();
    auto b = forms().Show<StackedB>();
    Settle();
    b->CloseUIForm();
    // The form is already closing. A second step back in the stack would take StackedA with it.
    b->CloseUIForm();
    Settle();
    EXPECT_TRUE(forms().Get<StackedA>());
}

TEST_F(FormsTest, ACoveredFormThatIsClosedDoesNotComeBack) {
    // Closes the covered form once while it still shrinks and once when it is hidden. Either way
    // StackedB must stay, and closing it must not bring StackedA back.
    for (bool isHiddenYet : {false, true}) {
        auto a = Show<StackedA>();
        auto b = forms().Show<StackedB>();
        if (isHiddenYet) Settle();
        a->CloseUIForm();
        Settle();
        EXPECT_TRUE(IsOpen<StackedB>());
        b->CloseUIForm();
        Settle();
        EXPECT_FALSE(IsOpen<StackedA>() || IsOpen<StackedB>()) << isHiddenYet;
    }
}

TEST_F(FormsTest, AnOpeningObjectLeavesAnotherOneOfItsNameToClose) {
    // Both objects have the same name, so an animation kept by name would be replaced by the
    // second one, and the first would never be switched off.
    auto closing = forms().trans_Fly->AddChild("Coin"),
         opening = forms().trans_Fly->AddChild("Coin");
    AnimationState::PlayBackAnim(*closing, AnimType::BigToSmall);
    AnimationState::PlayAnim(*opening, AnimType::BigToSmall);
    Settle();
    EXPECT_FALSE(closing->IsActive());
}

TEST_F(FormsTest, ACoveredQuestionComesBackAfterTheNextOneWithItsOwnAnswer) {
    std::string answers;
    // Both questions use the same dialog form. The handler copies the name because it runs after
    // this function has returned, and answers shows by its order who was answered first.
    auto ask = [&](const std::string& name) {
        TipsMgr::ShowDialogPrompt("", name, false,
                                  {&engine.Root(), [&answers, name](bool) { answers += name; }});
        Settle();
    };
    ask("buy");
    Show<StackedA>();
    ask("other");
    Click("BtnConfirm");
    EXPECT_EQ(answers, "other");
    // With "other" answered, the dialog that StackedA had covered has to come back with the
    // handler for "buy".
    Settle();
    Click("BtnConfirm");
    EXPECT_EQ(answers, "otherbuy");
    EXPECT_TRUE(IsOpen<StackedA>());
    forms().CloseUIForms("StackedA");
    Settle();
    EXPECT_FALSE(IsOpen<DialogPromptUI>());
}

TEST_F(FormsTest, AFormThatCantBeMadeLeavesNothingBehind) {
    // Taken before the attempts, to show that a form that fails halfway leaves no node under the
    // canvas.
    size_t before = forms().trans_Cavans->ChildCount();
    EXPECT_FALSE(forms().ShowUIForms("Empty"));
    EXPECT_FALSE(forms().ShowUIForms("Nowhere"));
    EXPECT_THAT(log.Take(), ElementsAre("form Empty: its root has no form component",
                                        "no template UIForm/Nowhere"));
    EXPECT_EQ(forms().trans_Cavans->ChildCount(), before);
}

TEST_F(FormsTest, ALateAnswerLeavesTheNextShowingAlone) {
    auto form = Show<Asking>();
    // This question would be answered after 1 second. The form is closed at once and shown anew
    // after 0.7, so the answer falls due during the second showing, which must stay open.
    form->Run(form->Ask());
    form->CloseUIForm();
    engine.RunFor(0.7);
    EXPECT_FALSE(IsOpen<Asking>());
    Show<Asking>();
    engine.RunFor(1);
    EXPECT_TRUE(IsOpen<Asking>());
    EXPECT_EQ(form->answers, 0);
    // Asked within the present showing, so this time the answer counts and closes the form.
    form->Run(form->Ask());
    engine.RunFor(2);
    EXPECT_FALSE(IsOpen<Asking>());
    EXPECT_EQ(form->answers, 1);
}
