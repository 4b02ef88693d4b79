// The forms of the player's own unit.
#include "tests/ui/support/FormBench.h"
#include "ui/role/DesignationUI.h"
#include "ui/role/RoleArmorLevelUpUI.h"
#include "ui/role/RoleBriefUI.h"
#include "ui/role/RoleChangeArmorUI.h"
#include "ui/role/RoleHeroDetailUI.h"
#include "ui/role/RoleStarUpUI.h"

using namespace ui;

// Each form has a line of its own, and a new one needs its line, too, to be measured. The unit
// sets only how the times are told, not how long a form is tried.
BENCHMARK(Opening<RoleHeroDetailUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(Opening<RoleBriefUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(Opening<RoleStarUpUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(Opening<RoleChangeArmorUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(Opening<RoleArmorLevelUpUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(Opening<DesignationUI>)->Unit(benchmark::kMillisecond);
