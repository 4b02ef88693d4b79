#pragma once

#include <set>

#include "proto/Enums.pb.h"

// Somebody new, who taps only where the guide points:
//     while (...) {
//         Step();
//         follower.Follow();
//     }
class Follower {
 public:
    // Once a frame. Whether the guide wants something.
    bool Follow();

    void Tell();
    std::set<Msg::TGuideStep> taught;  // the lessons that he has met

 private:
    void Do();

    double _nextTap = 0;
};
