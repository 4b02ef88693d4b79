// What has gone wrong in many a game, on one scene and touched by the names of its nodes.
#include "engine/core/Clock.h"
#include "engine/draw/Figure.h"
#include "engine/physics/Physics.h"
#include "engine/physics/SphereBody.h"
#include "engine/physics/TouchArea.h"
#include "engine/physics/Trigger.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Painter.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Showcase.h"
#include "engine/ui/TouchListener.h"
#include "tests/engine/ui/UiTest.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// Covers the form but for a round hole, which leads the player to one button.
struct Cover : Graphic, TouchHandler {
    unsigned Hears() const override { return Presses | Clicks | Drags; }
    // A point within 60 units of the hole is no hit, so the touch goes on to what lies below.
    bool IsHit(Vec2 point) const override { return glm::length(point - hole) > 60; }
    void OnClick(const Touch&) override { ++taps; }
    Vec2 hole{0};
    int taps = 0;
};
COMPONENT(Cover) {
    it.Inherits<Graphic>();
    it.Has("hole", &Cover::hole);
}

// Follows the finger and knows over which other cell it is let go.
struct Cell : Component, TouchHandler {
    unsigned Hears() const override { return Drags; }
    void OnDrag(const Touch& touch) override { Host().SetPosition({touch.position, 0}); }
    void OnEndDrag(const Touch&) override {
        // The area's list is read at the moment of letting go. If several are touched the first
        // one counts, and if none is the name is empty.
        auto& touching = Host().Get<TouchArea>()->Touching();
        droppedOn = touching.empty() ? "" : touching.front()->Host().Name();
    }
    std::string droppedOn;
};
COMPONENT(Cell) {}

constexpr char KRow[] = R"(<box size="600 90"> <Image/> <TouchListener/>
    <box name="Claim" anchor="right" at="-60 0" size="100 80"> <Image/> <Button/> </box> </box>)";

// A place is left, top, width and height from the upper left corner of a form of 1080 by 1920,
// while the hole is counted from the middle. The middle of Guided is at 550, 1250, which is 10 to
// the right of and 290 below 540, 960.
constexpr char KForm[] = R"(<box name="Form" anchor="stretch"> <Image/>
    <box name="List" place="0 0 600 300"> <RecyclingList row="Row" gap="10"/> </box>
    <box name="Hero" place="700 0 100 100"> <Image/> <TouchArea size="100 100"/> <Cell/> </box>
    <box name="Bench" place="700 300 100 100"> <Image/> <TouchArea size="100 100"/> </box>
    <box name="Dial" place="100 500 400 400"> <Image/> </box>
    <box name="Window" place="700 500 200 200"> <ClipArea/>
        <box name="Page" place="0 0 200 400"> <Image color="#0000FF"/> <Showcase/>
            <node name="Statue" scale="150"/>
            <box name="Sign" at="0 100" size="300 50"> <Image/> </box> </box> </box>
    <box name="Guided" place="500 1200 100 100"> <Image/> <Button/> </box>
    <box name="Guide" anchor="stretch" active="false"> <Cover hole="10 -290"/> </box>
</box>)";

struct HardCases : UiTest {
    HardCases() {
        // The form names its list's row by the template Row, so both must be known before the form
        // is created.
        Assets::AddSource(std::make_unique<TestTemplates>(
            std::map<std::string, std::string>{{"Row", KRow}, {"Form", KForm}}));
        Assets::Create("Form", canvas);
    }
    Finger finger;
};

}  // namespace

TEST_F(HardCases, AListScrollsAndItsRowsAndTheirButtonsHearTheirOwnClicks) {
    auto list = The<RecyclingList>("List");
    std::vector<std::string> heard;
    list->filled.Add(list.Get(), [&](Ref<Node> row, int index) {
        row->SetName("Row" + std::to_string(index));
        auto& click = row->Get<TouchListener>()->clicked;
        // Rows are used again for other indices. Without clearing, a row would keep its earlier
        // handler and report one click twice.
        click.Clear();
        click.Add(row.Get(), [&heard, row] { heard.push_back(row->Name()); });
    });
    list->OnRowClick("Claim", {list.Get(), [&heard](int index) {
                                   heard.push_back("claim Row" + std::to_string(index));
                               }});
    list->SetCount(100);
    finger.Click("Row1");
    finger.Click("Row1/Claim");
    // The click on the button inside the row is not heard by the row's own listener, too.
    EXPECT_THAT(heard, ElementsAre("Row1", "claim Row1"));

    heard.clear();
    for (auto from : {"Row2/Claim", "Row3"}) finger.Drag(from, "Row1");
    EXPECT_THAT(heard, ElementsAre()) << "what scrolls clicks nothing";
    // Gives the list time to come to rest before rows are looked for by name.
    engine.RunFor(3);
    EXPECT_FALSE(canvas->Find("Row0", Search::ShownOnly));
    finger.Click("Row5/Claim");
    EXPECT_THAT(heard, ElementsAre("claim Row5")) << "a row that was used before";
}

TEST_F(HardCases, ACellIsDraggedOntoAnother) {
    engine.Frame(Clock::KFixedStep);
    finger.Press(Finger::MiddleOf("Hero"));
    finger.Move(Finger::MiddleOf("Bench"));
    // A step between moving and letting go lets the touch area notice the bench; OnEndDrag only
    // reads what is known by then.
    engine.Frame(Clock::KFixedStep);
    finger.Release();
    EXPECT_EQ(The<Cell>("Hero")->droppedOn, "Bench");
}

TEST_F(HardCases, ACoverLetsTapsThroughItsHoleOnly) {
    int guided = 0;
    The<Button>("Guided")->clicked.Add(&*canvas, [&] { ++guided; });
    canvas->Find("Guide")->SetActive(true);
    finger.Click("Guided");
    EXPECT_EQ(guided, 1);
    finger.Click("Hero");
    // Still on the button, whose edge is 50 from its middle, but about 69 from the middle of the
    // hole and so on the cover.
    finger.Click(Finger::MiddleOf("Guided") + Vec2(49, 49));
    EXPECT_EQ(guided, 1);
    EXPECT_EQ(The<Cover>("Guide")->taps, 2);
}

TEST_F(HardCases, ADialTurnsSixTimesAndStandsWhereItBegan) {
    auto dial = canvas->Find("Dial");
    Tween::Turn(dial, Vec3(0, 0, -2160), 6).Ease(Easing::Linear);
    float turned = 0, last = 0;
    for (int i = 0; i < 120; ++i) {
        engine.Frame(0.05);
        const float now = dial->LocalAngles().z;
        // Angles may jump at a full turn, so the shorter way between two frames is added: from 0
        // to 342 counts as -18. That is right because a frame turns just 2160 / 120 = 18 degrees,
        // far below 180.
        turned += std::remainder(now - last, 360.f);
        last = now;
    }
    EXPECT_NEAR(turned, -2160, 0.1);
    EXPECT_NEAR(std::remainder(last, 360.f), 0, 0.01);
}

TEST_F(HardCases, AModelInAFormIsClippedAndCoveredLikeItsNeighbours) {
    auto body = std::make_shared<Texture>();
    body->name = "body";
    auto statue = canvas->Find("Statue")->Add<Figure>();
    // Two units wide at a scale of 150 make 300, more than the window's 200, so there is something
    // to clip.
    statue->parts = {{body, {0, 0, 1, 1}, {{-1, 0}, {-1, 2}, {1, 2}, {1, 0}}}};
    std::vector<std::string> drawn;  // in the window, from back to front
    engine.Frame(0.01);
    auto& list = engine.Use<Painter>().List();
    for (auto& command : list.commands) {
        // Looks at the first corner of each triangle, which is enough to tell where it lies and
        // what it shows.
        for (uint32_t i = 0; i < command.indexCount; i += 3) {
            const Vec2 corner = list.vertices[list.indices[command.firstIndex + i]].position;
            // The window's place in coordinates that count upwards: its top is at 1920 - 500 =
            // 1420 and its bottom 200 below.
            const bool isInside =
                corner.x >= 700 && corner.x <= 900 && corner.y >= 1220 && corner.y <= 1420;
            EXPECT_TRUE(isInside || command.texture != body);
            const std::string name = command.texture ? command.texture->name : "plain";
            if (isInside && (drawn.empty() || drawn.back() != name)) drawn.push_back(name);
        }
    }
    // The page, the statue and then the sign: neighbours with the same texture were joined into
    // one entry above.
    EXPECT_THAT(drawn, ElementsAre("plain", "body", "plain"));
}

TEST_F(HardCases, AShotLandsWhileTimeStandsStill) {
    auto enemy = engine.Root().AddChild("Enemy")->Add<SphereBody>();
    enemy->Host().SetPosition({0, 0, 9});
    auto shot = engine.Root().AddChild("Shot")->Add<Trigger>();
    shot->entered.Add(shot.Get(), [&](const Ref<Body>& body) {
        // Both nodes are destroyed from inside the physics step that found the touch, the trigger
        // even while its own handler runs.
        shot->Host().Destroy();
        body->Host().Destroy();
    });
    engine.Frame(0.01);
    Clock::SetScale(0);
    const double now = Clock::GameTime();
    // With the scale at 0 game time brings no steps, so the tween runs on real time and makes a
    // step itself after moving the shot. On its way from 0 to 10 the shot passes the enemy at 9.
    Tween::Move(shot, Vec3(0, 0, 10), 0.5).RealTime().OnUpdate(enemy.Get(), [] {
        Physics::Current().Step();
    });
    engine.RunFor(0.6);
    EXPECT_FALSE(enemy || shot);
    EXPECT_EQ(Clock::GameTime(), now);
}
