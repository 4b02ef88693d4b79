// The order of a frame, told by the parts of the engine that really run in it.
#include <thread>

#include "engine/animation/Actor.h"
#include "engine/animation/ClipBook.h"
#include "engine/core/Clock.h"
#include "engine/draw/Particles.h"
#include "engine/navigation/Agent.h"
#include "engine/navigation/Ground.h"
#include "engine/physics/BoxBody.h"
#include "engine/physics/SphereBody.h"
#include "engine/physics/Trigger.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Painter.h"
#include "engine/ui/TouchListener.h"
#include "tests/engine/ui/UiTest.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// Whatever runs adds its line here, so the order of the lines is the order of the calls.
std::vector<std::string> theDiary;

// Gives a function that writes the line when it is called, which is why the hooks below call the
// result at once. The pointer is kept, not the text, so the line must live as long as the
// function, as literals do.
std::function<void()> Note(const char* line) {
    return [line] { theDiary.emplace_back(line); };
}

struct Hooks : Component {
    void OnStart() override { Note("start")(); }
    void OnFixedStep() override { Note("fixed step")(); }
    void OnUpdate() override { Note("update")(); }
    void OnLateUpdate() override { Note("late update")(); }
    void OnDestroy() override { Note("freed")(); }
};

struct Steps : Component, ClipSource {
    // Gives the same clip whatever name is asked for. Its event stands at 0, so the first frame
    // already reaches it.
    Found FindClip(std::string_view) const override { return {book->Find("", "walk")}; }
    std::shared_ptr<const ClipBook> book = ClipBook::Parse("walk 500\n  0 !step", "clips");
};

// Says whether it has the height that its row gives it when it is drawn.
struct Drawn : Graphic {
    // The box asks for a height of 9, and the row that fills its 300 gives it the rest. The longer
    // line therefore proves that the layout was done before the drawing.
    void Fill(Shape&, float) override {
        Note(GetWidget().Height() == 300 ? "drawn, laid out" : "drawn")();
    }
};

Routine NoteAfter(Wait wait, const char* line) {
    co_await wait;
    Note(line)();
}

}  // namespace

TEST_F(UiTest, EverythingInAFrameRunsInItsPlace) {
    theDiary.clear();
    Node& root = engine.Root();

    auto ground = root.AddChild("Ground");
    ground->Add<BoxBody>()->size = {20, 1, 20};
    ground->Add<Ground>();
    auto target = root.AddChild("Target")->Add<SphereBody>();
    target->Host().SetPosition({0, 3, 0});
    auto walker = root.AddChild("Walker");
    auto agent = walker->Add<Agent>();
    agent->SetDestination({5, 0, 0});
    // Taken before the frame, so that the trigger's handler can tell whether the agent has been
    // moved by then.
    const Vec3 start = walker->Position();
    auto shot = root.AddChild("Shot")->Add<Trigger>();
    shot->Host().SetPosition({0, 3, 0});
    shot->entered.Add(shot.Get(), [&] {
        Note(walker->Position() != start ? "trigger, agents have moved" : "trigger")();
    });

    auto figure = root.AddChild("Figure");
    figure->Add<Steps>();
    auto sparks = root.AddChild("Sparks")->Add<Particles>();
    // The burst at 0 brings particles in the first frame. Whether they are there yet splits the
    // frame in two: the tween must find none, the clip event must find some.
    sparks->bursts = {{0, 5}};
    auto actor = figure->Add<Actor>();
    actor->SetMachine(StateMachine::Parse("state Walk walk", "states"));
    actor->events.Add(actor.Get(), [&] {
        Note(sparks->Count() ? "clip event, particles have come" : "clip event")();
    });

    Make("<box name='row' size='300 300'><Row fills='true'/><box name='seen' size='9 9'/></box>");
    canvas->Find("seen")->Add<Drawn>();
    canvas->Find("row")->Add<TouchListener>()->pressed.Add(&*canvas, Note("touch"));
    engine.At(Stage::Draw, &*canvas, [&] { engine.Use<Painter>().List(); });

    auto hooks = root.AddChild("Hooks")->Add<Hooks>();
    // The waits are started in another order than they are expected to end, so the order of these
    // calls can't explain the result.
    hooks->Run(NoteAfter(EndOfFrame(), "end of frame"));
    hooks->Run(NoteAfter(NextFrame(), "routine"));
    hooks->Run(NoteAfter(NextFixedStep(), "fixed wait"));
    hooks->After(0, Note("timed call"));
    Tween::Number(hooks.Get(), 0, 1, 1,
                  [&](double) { Note(sparks->Count() ? "tween too late" : "tween")(); });
    // The thread has ended before the frame begins, yet its line is expected after the touch: the
    // call is kept until the frame takes it.
    std::thread([] { Engine::Hand(Note("handed over")); }).join();
    // Asked for before the frame, but the node still gets its whole first frame and is freed at
    // the end of it.
    hooks->Host().Destroy(0);

    Finger().Press(Finger::MiddleOf("row"));
    // Exactly one fixed step long, so the lines of the fixed step come once; a line too many fails
    // the test like one in the wrong place.
    engine.Frame(Clock::KFixedStep);
    EXPECT_THAT(theDiary,
                ElementsAre("start", "touch", "handed over", "fixed step",
                            "trigger, agents have moved", "fixed wait", "update", "routine",
                            "timed call", "tween", "clip event, particles have come", "late update",
                            "drawn, laid out", "end of frame", "freed"));
}
