#pragma once

namespace engine {

// Milliseconds for filling a picture of 1920 by 1080 so many times with see-through colour. Once
// enough of them have passed it stops, and reckons what the rest would have taken.
double MeasureFilling(int times, double enough);

}  // namespace engine
