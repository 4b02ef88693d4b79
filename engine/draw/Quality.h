#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Signal.h"

namespace engine {

// How much the device is asked to draw.
class Quality {
 public:
    std::string name;
    float particles = 1;  // the part of them that comes

    static const Quality& Current();
    // An unknown name is one line in the log and changes nothing.
    static void Choose(std::string_view name);
    static Signal<>& Changed();
    // The levels of the program; the first one is current until another is chosen.
    static void SetAll(std::vector<Quality> levels);

    // Milliseconds that the device takes to fill a picture of 1920 by 1080 so many times with
    // see-through colour, to choose a level by; -1 where nothing is drawn. Once enough of them have
    // passed, the rest is reckoned.
    static double MeasureFilling(int times, double enough) {
        return _fill ? _fill(times, enough) : -1;
    }
    using Filler = std::function<double(int times, double enough)>;
    static void SetFiller(Filler fill) { _fill = std::move(fill); }

 private:
    static inline Filler _fill;
};

}  // namespace engine
