#pragma once

#include <vector>

#include "proto/Enums.pb.h"

namespace boot {

// Somebody new, who taps only where the guide points:
//     while (...) {
//         Step();
//         follower.Follow();
//     }
class Follower {
 public:
    // Once a frame. Whether the guide wants something.
    bool Follow();

    std::vector<Msg::TGuideStep> taught;  // the lessons that he has met, without mere hints

 private:
    void Do();

    double _nextTap = 0;
};

}  // namespace boot
