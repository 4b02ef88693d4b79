#pragma once

#include <string>

namespace boot {

// Does a step of a visit that takes no time; see Visit.h. Throws Error saying what hinders it.
void DoStep(const std::string& step);

}  // namespace boot
