// Where the player spends.
#include "tests/ui/support/FormBench.h"
#include "ui/packs/BeginnerUI.h"
#include "ui/shop/RechargeNewUI.h"
#include "ui/shop/ShopUI.h"
#include "ui/shop/VipUI.h"

using namespace ui;

// Each form is timed under its own name, so one that opens slowly stands out; the times are told
// in milliseconds.
BENCHMARK(Opening<ShopUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(Opening<VipUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(Opening<RechargeNewUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(Opening<BeginnerUI>)->Unit(benchmark::kMillisecond);
