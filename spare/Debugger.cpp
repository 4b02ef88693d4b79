/*
 * Gathers one sample per frame and, once the interval has run out, turns them into an average,
 * refreshes the memory text and starts over.
 */
#include "spare/Debugger.h"

#include <malloc.h>

#include "config/Format.h"
#include "engine/core/Clock.h"

namespace spare {

using namespace engine;

COMPONENT(Debugger) {}

void Debugger::OnUpdate() {
    timeleft -= Clock::Delta();
    // Dividing the scale by the delta gives 50 for scale 5 and 0.1 seconds. A delta of 0 adds
    // nothing, which avoids a division by zero.
    if (Clock::Delta() > 0) accum += Clock::Scale() / Clock::Delta();
    ++frames;
    if (timeleft > 0) return;
    fps = accum / frames;
    FPSAAA = config::Format("FPS: {0:F2}", fps);
    accum = frames = 0;
    timeleft = updateInterval;

    const auto heap = mallinfo2();
    memory = config::Format("{0} kB of {1} kB in use", heap.uordblks / 1000,
                            (heap.arena + heap.hblkhd) / 1000);
}

}  // namespace spare
