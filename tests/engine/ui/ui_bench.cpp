/*
 * Measures what forms cost: copying one from its template, running frames with many nodes, and
 * changing a text. Forms sets up an engine, a parsed template and a canvas with as many copies as
 * asked for, and runs two frames before any timing. Each benchmark then times just its own loop,
 * and the counters report how much there was to handle.
 */
#include <benchmark/benchmark.h>

#include "engine/core/Engine.h"
#include "engine/core/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Painter.h"
#include "engine/ui/Text.h"

using namespace engine;

namespace {

// A form with a title and 24 rows like those of a quest list: 200 nodes.
std::string FormXml() {
    // The box named Rows stays open here, so that the loop can append its children; the return
    // closes it together with the root box. With 4 nodes outside the rows and 8 in each, the exact
    // count is 4 + 24 * 8 = 196.
    std::string xml =
        "<template><box anchor='stretch'><Image color='#1E2A52'/>"
        "<box name='Title' anchor='top' at='0 -60' size='560 104'><Image/>"
        "<Text text='Quests' size='56' outline='9'/></box>"
        "<box name='Close' anchor='top-right' at='-40 -40' size='88 88'><Image/><Button/></box>"
        "<box name='Rows' place='84 288 912 5000'><Column gap='16'/>";
    for (int i = 0; i < 24; ++i)
        xml +=
            "<box name='Row' size='912 174'><Image/>"
            "<box name='Icon' place='22 38 98 98'><Image/></box>"
            "<box name='Text' place='140 22 520 50'>"
            "<Text align='left' text='Win 3 boss fights' size='36'/></box>"
            "<box name='Bar' place='140 90 360 44'><Image/>"
            "<box name='Fill' margin='6'><Image filled='0.5'/></box>"
            "<box name='Count'><Text text='3 / 3' size='30' outline='7'/></box></box>"
            "<box name='Go' anchor='right' at='-130 0' size='212 92'><Image/><Button sinks='10'/>"
            "<box name='Label'><Text text='Claim' size='36' outline='8'/></box></box></box>";
    return xml + "</box></box></template>";
}

// Counts the node itself as well, so a node without children gives 1.
int CountBelow(const Node& node) {
    int count = 1;
    for (size_t i = 0; i < node.ChildCount(); ++i) count += CountBelow(*node.Child(i));
    return count;
}

struct Forms {
    explicit Forms(int count) {
        root->Add<Canvas>();
        for (int i = 0; i < count; ++i) form->Create(root, "Form" + std::to_string(i));
        engine.Frame(0.01);
        engine.Frame(0.01);
    }
    // The order of these members matters: root is taken from the engine, so the engine has to be
    // built before it, and it is destroyed after the others.
    Engine engine;
    std::unique_ptr<Template> form = Template::Parse(FormXml(), "form");
    Ref<Node> root = engine.Root().AddChild("Canvas");
};

}  // namespace

static void CopyOfAFormOf200Nodes(benchmark::State& state) {
    Forms forms(0);
    for (auto _ : state) {
        auto form = forms.form->Create(forms.root, "Form");
        // Counting, destroying and the frame after it are kept out of the time, so that just
        // Create is measured. Removing the copy each round keeps the canvas from filling up as the
        // rounds go on.
        state.PauseTiming();
        state.counters["nodes"] = CountBelow(*form);
        form->Destroy();
        forms.engine.Frame(0.01);
        state.ResumeTiming();
    }
}
BENCHMARK(CopyOfAFormOf200Nodes)->Unit(benchmark::kMicrosecond);

// 2,000 nodes while so many rows move: none, one, or all.
static void FrameOf2000Nodes(benchmark::State& state) {
    Forms forms(10);
    std::vector<Ref<Node>> rows;
    for (auto& form : forms.root->Children()) {
        auto all = form->Find("Rows")->Children();
        rows.insert(rows.end(), all.begin(), all.end());
    }
    // Ten forms have 240 rows, so the argument 1000 is cut to 240 and means all of them.
    rows.resize(std::min<size_t>(rows.size(), state.range(0)));
    float x = 0;
    for (auto _ : state) {
        // Switches between 1 and 2, so that each round really moves the rows; setting the same
        // place again might cost less.
        x = x == 1 ? 2.f : 1.f;
        for (auto& row : rows) row->SetLocalPosition({x, row->LocalPosition().y, 0});
        forms.engine.Frame(1 / 60.0);
        benchmark::DoNotOptimize(forms.engine.Use<Painter>().List());
    }
    state.counters["nodes"] = CountBelow(*forms.root);
    state.counters["commands"] = forms.engine.Use<Painter>().List().commands.size();
    state.counters["vertices"] = forms.engine.Use<Painter>().List().vertices.size();
}
BENCHMARK(FrameOf2000Nodes)->Arg(0)->Arg(1)->Arg(1000)->Unit(benchmark::kMicrosecond);

static void SetAndMeasureAText(benchmark::State& state) {
    Forms forms(0);
    auto text = forms.root->AddChild("Text")->Add<Text>();
    int number = 0;
    for (auto _ : state) {
        // The number grows each round, so no text equals the one before and no earlier measurement
        // can be used again.
        text->SetText("The fight lasted " + std::to_string(++number) + " seconds");
        benchmark::DoNotOptimize(text->ContentHeight(200));
    }
}
BENCHMARK(SetAndMeasureAText)->Unit(benchmark::kMicrosecond);
