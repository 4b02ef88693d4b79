/*
 * Drives widgets with simulated fingers and keys and checks who is told, and in what order. A
 * Finger presses, moves and releases at a widget's middle or at a point, and the listeners
 * attached by Listen write a line for each notice into heard. Heard hands over those lines and
 * empties the log, so each check covers just what came since the last one. ToggleTest builds on
 * the same log and writes the changes of its toggles into it.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "engine/ui/TapArea.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/ToggleGroup.h"
#include "engine/ui/TouchListener.h"
#include "tests/engine/ui/UiTest.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Writes down what widgets are told.
struct TouchTest : UiTest {
    // The node has to exist already. GetOrAdd reuses a listener that is there, so calling this
    // twice for one name would write each notice twice.
    void Listen(std::string_view name, bool withDrags = false) {
        auto node = canvas->Find(name);
        auto listener = node->GetOrAdd<TouchListener>();
        // Both lambdas hold their own copy of the name, because they run long after the
        // string_view passed to Listen may have ended. The word in what can stay a bare pointer,
        // as it is a literal.
        auto note = [this, name = std::string(name)](const char* what) {
            return [this, name, what] { heard.push_back(name + " " + what); };
        };
        listener->pressed.Add(&*node, note("press"));
        listener->released.Add(&*node, note("release"));
        listener->clicked.Add(&*node, note("click"));
        if (!withDrags) return;
        listener->dragBegun.Add(&*node, note("begin drag"));
        listener->dragEnded.Add(&*node, note("end drag"));
    }
    std::vector<std::string> Heard() { return std::exchange(heard, {}); }

    std::vector<std::string> heard;
    Finger finger;
};

}  // namespace

TEST_F(TouchTest, ATapGoesToTheTopmostWidgetElseToTheNearestAboveThatHearsIt) {
    Make(
        "<box name='form' anchor='stretch'><TapArea/>"
        "  <box name='panel' size='400 400'> <Image/> <box name='icon' size='50 50'><Image/></box> "
        "</box>"
        "  <box name='cover' at='0 500' size='100 100'> <Shield/> </box>"
        "</box>");
    Listen("form");
    Listen("panel");
    // The icon has an image but no listener, so the tap goes up to the panel. The form listens too
    // and hears nothing: one tap has one receiver.
    finger.Click("icon");
    EXPECT_THAT(Heard(), ElementsAre("panel press", "panel release", "panel click"));
    finger.Click(Vec2(0, 0));
    EXPECT_THAT(Heard(), ElementsAre("form press", "form release", "form click"))
        << "the root hears its whole rectangle, edges too";
    // The cover has no listener, and the form around it, which would be the nearest to hear the
    // tap, is not told either.
    finger.Click("cover");
    EXPECT_THAT(Heard(), IsEmpty()) << "a shield ends it";
}

TEST_F(TouchTest, TheReleaseGoesToWhatWasPressedAndTheClickNeedsItStillThere) {
    struct Case {
        const char* what;
        std::function<void(Node&)> meanwhile;
        bool isClicked;
    };
    // Each change happens between press and release. The release arrives in every case, even at a
    // listener that is switched off; just the click is at stake. The covered case has to stay
    // last, because its shield is not destroyed and would lie over the widget of any case after
    // it.
    const Case cases[] = {
        {"nothing", [](Node&) {}, true},
        {"hidden", [](Node& node) { node.SetActive(false); }, false},
        {"scale 0", [](Node& node) { node.SetLocalScale(0); }, false},
        {"switched off", [](Node& node) { node.Get<TouchListener>()->SetEnabled(false); }, false},
        {"moved away",
         [](Node& node) {
             // The widget is 100 wide, so at 300 to the right its nearest edge is 250 away from
             // the finger, which has not moved.
             node.SetLocalPosition({300, 0, 0});
         },
         false},
        {"covered", [&](Node&) { Make("<box size='500 500'><Shield/></box>"); }, false},
    };
    for (auto& one : cases) {
        auto node = Make("<box name='it' size='100 100'><Image/></box>");
        Listen("it");
        finger.Press(Finger::MiddleOf("it"));
        one.meanwhile(*node);
        finger.Release();
        auto all = Heard();
        // Three lines are press, release and click, two lack the click. The release is at index 1
        // either way.
        EXPECT_EQ(all.size(), one.isClicked ? 3u : 2u) << one.what;
        EXPECT_EQ(all[1], "it release") << one.what;
        // Without this the next round's lookup of "it" could meet the old widget instead of the
        // new one.
        node->Destroy();
    }
}

TEST_F(TouchTest, ADragGoesToTheNearestThatDragsAndClicksNothing) {
    Make(
        "<box name='list' size='800 800'><Image/>"
        "  <box name='row' size='800 100'><Image/></box></box>");
    Listen("list", true);
    Listen("row");
    finger.Press(Finger::MiddleOf("row"));
    finger.Move(Finger::MiddleOf("row") + Vec2(0, 5));
    EXPECT_THAT(Heard(), ElementsAre("row press")) << "a trembling finger drags nothing";
    // This is 340 above the row's middle at (540, 960): off the row, which is 100 high, but still
    // inside the list. The row wants no drags, so the list takes over the touch. The row is
    // released before the drag begins, and gets no click when the finger lifts.
    finger.Move({540, 1300});
    finger.Release();
    EXPECT_THAT(Heard(), ElementsAre("row release", "list begin drag", "list end drag"));
}

TEST_F(TouchTest, TwoFingersHaveTheirOwnWidgets) {
    Make("<box name='a' at='-200 0' size='100 100'><Image/></box>");
    Make("<box name='b' at='200 0' size='100 100'><Image/></box>");
    Listen("a");
    Listen("b");
    Finger other(2);
    finger.Press(Finger::MiddleOf("a"));
    other.Press(Finger::MiddleOf("b"));
    EXPECT_EQ(Input::Get().TouchCount(), 2);
    // Each finger remembers what it pressed, so lifting this one clicks a and leaves b pressed
    // until the other finger goes.
    finger.Release();
    other.Release();
    EXPECT_THAT(Heard(),
                ElementsAre("a press", "b press", "a release", "a click", "b release", "b click"));
}

TEST_F(TouchTest, AButtonThatIsNotInteractableTakesItsTapAndDoesNothing) {
    Make(
        "<box name='form' anchor='stretch'><Image/>"
        "<box name='button' size='100 100'><Image/><Button sinks='10'/><box "
        "name='label'/></box></box>");
    Listen("form");
    auto button = The<Button>("button");
    int clicks = 0;
    button->clicked.Add(button.Get(), [&] { ++clicks; });

    button->SetGrey(true);
    finger.Press(Finger::MiddleOf("button"));
    // The label moves down by the 10 of the button's sinks while it is pressed, and returns to 0
    // on release.
    EXPECT_EQ(canvas->Find("label")->LocalPosition().y, -10) << "grey is only a look";
    finger.Release();
    EXPECT_EQ(canvas->Find("label")->LocalPosition().y, 0);
    EXPECT_EQ(clicks, 1);

    button->SetInteractable(false);
    finger.Click("button");
    EXPECT_EQ(clicks, 1);
    // The log was not emptied after the first tap, so this covers both: the form around the button
    // hears neither the tap that worked nor the one that was ignored.
    EXPECT_THAT(Heard(), IsEmpty());
}

TEST_F(TouchTest, TheBackKeyActsOnceAPress) {
    int backs = 0;
    Input::Get().back.Add(&engine.Root(), [&] { ++backs; });
    // The first event is a press, the next two repeat it while the key is held, the release arms
    // it again and the last one is a second press, which makes 2.
    for (bool isDown : {true, true, true, false, true}) Input::Get().HandleKey(Key::Back, isDown);
    EXPECT_EQ(backs, 2);
}

TEST_F(TouchTest, ATapBesideAPanelClosesItButNotTheOneThatOpensIt) {
    Make("<box name='opener' at='0 -500' size='100 100'><Image/><Button/></box>");
    Make("<box name='panel' size='200 200' active='false'><Image/></box>");
    auto panel = canvas->Find("panel");
    The<Button>("opener")->clicked.Add(panel.Get(), [&] {
        panel->SetActive(true);
        // This handler is added while the opening tap is still being dealt with. That tap lies at
        // (540, 460), outside the panel, which spans 860 to 1060 in height. If it reached the
        // handler, the panel would close as soon as it opened.
        Input::Get().tapped.Add(panel.Get(), [&](Vec2 at) {
            if (!The<Widget>("panel")->Contains(at)) panel->SetActive(false);
        });
    });
    finger.Click("opener");
    EXPECT_TRUE(panel->IsActive());
    finger.Click("panel");
    EXPECT_TRUE(panel->IsActive());
    finger.Click(Vec2(10, 10));
    EXPECT_FALSE(panel->IsActive()) << "also where there is no widget";
}

// ---------------------------------------------------------------- toggles

namespace {

// Three toggles in one group: a starts on and shows the mark, b is off, c is off and hidden. The
// notices are subscribed after the widgets are made, so the tests start with that state in place.
struct ToggleTest : TouchTest {
    ToggleTest() {
        Make(
            "<box name='tabs' size='900 100'><ToggleGroup/>"
            "<box name='a' at='-200 0' size='90 90'><Image/><Toggle on='true' shows='mark'/><box "
            "name='mark'/></box>"
            "<box name='b' size='90 90'><Image/><Toggle/></box>"
            "<box name='c' at='200 0' size='90 90' active='false'><Image/><Toggle/></box></box>");
        for (std::string name : {"a", "b", "c"})
            The<Toggle>(name)->changed.Add(&*canvas, [this, name](bool on) {
                heard.push_back(name + (on ? " on" : " off"));
                // Adds how many toggles are on at the moment of this notice. Going from a to b
                // must give 1 + 1 = 2; if a were told before b was on, the sum would be 0 + 1.
                for (auto each : {"a", "b", "c"}) onThen += The<Toggle>(each)->IsOn();
            });
    }
    int onThen = 0;  // toggles that were on, summed over all notices
};

}  // namespace

TEST_F(ToggleTest, AGroupIsSwitchedBeforeAnyoneIsToldAndTheOneThatWentOffIsToldFirst) {
    finger.Click("b");
    EXPECT_THAT(Heard(), ElementsAre("a off", "b on"));
    EXPECT_EQ(onThen, 2);
    EXPECT_FALSE(canvas->Find("mark")->IsActive());
    The<Toggle>("c")->SetOn(true);
    EXPECT_THAT(Heard(), ElementsAre("b off", "c on")) << "hidden members count";
}

TEST_F(ToggleTest, OnlyRealChangesAreToldAndSilentOnesToNobody) {
    The<Toggle>("a")->SetOn(true);
    // Switching b on silently also takes a off silently, so the group still has one toggle on and
    // neither change is written down.
    The<Toggle>("b")->SetOnSilently(true);
    EXPECT_THAT(Heard(), IsEmpty());
    EXPECT_FALSE(The<Toggle>("a")->IsOn());
}

TEST_F(ToggleTest, ATouchCantSwitchOffTheOnlyOneUnlessTheGroupAllowsNone) {
    finger.Click("a");
    EXPECT_THAT(Heard(), IsEmpty());
    The<Toggle>("a")->SetOn(false);
    EXPECT_THAT(Heard(), ElementsAre("a off")) << "code always can";
    // At this point none is on. The first click switches a on and the second switches it off
    // again, which the group refused before.
    The<ToggleGroup>("tabs")->SetAllowsNone(true);
    finger.Click("a");
    finger.Click("a");
    EXPECT_THAT(Heard(), ElementsAre("a on", "a off"));
}
