// What the heaviest screens ask of a phone, and what opening a form takes.
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <algorithm>
#include <set>

#include "battle/FightManager.h"
#include "engine/core/Assets.h"
#include "engine/draw/Cameras.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Painter.h"
#include "engine/window/Window.h"
#include "framework/UIManager.h"
#include "tests/Places.h"
#include "tests/boot/support/Filling.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/boot/support/NextCopies.h"
#include "tests/engine/support/StageTimes.h"

using namespace engine;
using framework::UIManager;

// ---- a phone's graphics card, whose own work nobody does: these take the place of the driver's

static int theDrawCalls;

const GLubyte* glGetString(GLenum) {
    return reinterpret_cast<const GLubyte*>("bench");
}
void glGetIntegerv(GLenum, GLint* samples) {
    *samples = 4;
}
void glClear(GLbitfield) {}
void glDrawElements(GLenum, GLsizei, GLenum, const void*) {
    ++theDrawCalls;
}
void glDrawArrays(GLenum, GLint, GLsizei) {
    ++theDrawCalls;
}

namespace {

// Counts the pictures that are read from the built-in folder.
class Pictures final : public AssetSource {
 public:
    std::optional<std::string> Read(std::string_view path) override {
        if (path.ends_with(".pixels")) ++(known.emplace(path).second ? anew : again);
        return _folder->Read(path);
    }
    std::optional<std::string> ReadHead(std::string_view path) override {
        return _folder->ReadHead(path);
    }
    static inline std::set<std::string, std::less<>> known;
    static inline int anew, again;

 private:
    std::unique_ptr<AssetSource> _folder = FolderSource(Places::assets);
};

struct Player : LoginTest {
    explicit Player(const std::string& situation) : LoginTest(FreshFolder(), situation) {
        Pictures::known.clear();
        Assets::AddSource(std::make_unique<Pictures>());
        client->Start();
        WaitUntil("the main screen", [&] { return IsPlaying(); });
        Run(3);
        UIManager::instance().CloseUIForms("NoticeBoardUI");
        Run(1);
    }
    void TestBody() override {}
    using LoginTest::engine;
    using LoginTest::server;
    using LoginTest::Step;
};

// ---- whole screens

// Ten units and more, of whom nobody falls.
void Fight() {
    battle::FightManager::instance().healthForTest = 1e8f;
    NextCopies::Start(NextCopies::Arena());
}
void Campaign() {}
void Town() {
    Finger().Click("battleOrCityButton");
}
void Tavern() {
    UIManager::instance().ShowUIForms("NewSummonUI");
}
void Map() {
    UIManager::instance().ShowUIForms("MapUI");
}

double Filling(Engine& engine) {
    auto& forms = engine.Use<Painter>();
    double filling = FillingOf(forms.List());
    for (auto camera : engine.Use<Cameras>().InOrder())
        filling += FillingOf(camera->Paint(), forms.Opening());
    return filling;
}

// From the moment on in which it opens: the time of a whole frame but for the graphics card's own
// work, and where it goes; the share of frames that are drawn, and their calls to the card; how
// often each pixel is filled; pictures read for the first time and again.
void Frames(benchmark::State& state, void (*open)()) {
    Player player("veteran");
    Window window({"bench", 1080, 1920, true});
    player.Step();
    Pictures::anew = Pictures::again = 0;

    StageTimes times(player.engine);
    std::vector<int> calls;  // of the frames that were drawn
    double longest = 0, filling = 0;
    int frames = 0, looks = 0;
    for (auto _ : state) {
        theDrawCalls = 0;
        times.Begin();
        if (frames == 0) open();
        window.Frame(1 / 30.0);
        state.SetIterationTime(times.Seconds());
        longest = std::max(longest, times.Seconds());
        if (theDrawCalls > 0) calls.push_back(theDrawCalls);
        if (++frames % 30 == 0) filling += Filling(player.engine), ++looks;
        player.server->Poll();
    }
    std::ranges::nth_element(calls, calls.begin() + std::ssize(calls) / 2);
    times.Tell(state);
    state.counters["drawn"] = double(calls.size()) / frames;
    state.counters["draw calls"] = calls[calls.size() / 2];
    state.counters["filling"] = filling / looks;
    state.counters["longest ms"] = longest * 1000;
    state.counters["read anew"] = Pictures::anew;
    state.counters["read again"] = Pictures::again;
}
#define SCREEN(name, frames)               \
    BENCHMARK_CAPTURE(Frames, name, &name) \
        ->Unit(benchmark::kMicrosecond)    \
        ->UseManualTime()                  \
        ->Iterations(frames)
SCREEN(Fight, 2400);
SCREEN(Campaign, 2400);
SCREEN(Town, 300);
SCREEN(Tavern, 300);
SCREEN(Map, 300);

// ---- forms

// Shown, drawn once and closed again.
void OpenForm(benchmark::State& state, const char* name) {
    Player player("newcomer");
    auto& forms = UIManager::instance();
    for (auto _ : state) {
        forms.ShowUIForms(name);
        player.engine.Frame(1 / 30.0);
        benchmark::DoNotOptimize(player.engine.Use<Painter>().List());
        state.PauseTiming();
        for (int i = 0; i < 15; ++i) player.Step();
        state.ResumeTiming();
        forms.CloseUIForms(name);
        player.engine.Frame(1 / 30.0);
        state.PauseTiming();
        for (int i = 0; i < 15; ++i) player.Step();
        state.ResumeTiming();
    }
}
BENCHMARK_CAPTURE(OpenForm, NoticeBoardUI, "NoticeBoardUI")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(OpenForm, MainUIForm_New, "MainUIForm_New")->Unit(benchmark::kMicrosecond);

}  // namespace
