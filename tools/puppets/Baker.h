#pragma once

#include <string>

struct BakeResult {
    int figures = 0, baked = 0;
};

// Makes OUTPUT/puppets of CONTENT/puppets. What hasn't changed since the last time stays as it is;
// figures that no recipe names any more are removed. Threads 0: one for each core.
BakeResult BakePuppets(const std::string& content, const std::string& output, int threads);
