// What the store and the events cost when they open with all that they can offer, without drawing.
#include "tests/ui/support/FormBench.h"
#include "tests/ui/support/TestStore.h"
#include "ui/activities/ActivityUI.h"
#include "ui/bag/BagNewUI.h"
#include "ui/welfare/TriggerActivityUI.h"
#include "ui/welfare/WelfareHallUI.h"

using namespace ui;

namespace {

template <class Form>
void Opening(benchmark::State& state) {
    TestStore store;
    FormBench("veteran").Open<Form>(state);
}
BENCHMARK(Opening<WelfareHallUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(Opening<ActivityUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(Opening<TriggerActivityUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(Opening<BagNewUI>)->Unit(benchmark::kMillisecond);  // to compare with

}  // namespace
