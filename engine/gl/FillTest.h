#pragma once

namespace engine {

// Milliseconds for filling a picture of 1920 by 1080 so many times with see-through colour.
double MeasureFilling(int times);

}  // namespace engine
