/*
 * Measures how long the quest and wheel forms take to open.
 */
#include "tests/ui/support/FormBench.h"
#include "ui/quests/QuestUI.h"
#include "ui/wheel/WheelUI.h"

using namespace ui;

BENCHMARK(Opening<QuestUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(Opening<WheelUI>)->Unit(benchmark::kMillisecond);
