#pragma once

#include "engine/core/Callback.h"
#include "engine/core/FromAbove.h"

namespace sdk {

// The service that brings films which players watch for a gift. This one never has any.
class Films : public engine::FromAbove<Films> {
 public:
    // kind: of ui/basics/Advertisement.
    virtual bool IsReady(int /*kind*/) { return false; }
    // The callback hears of a film that was seen to its end, and is let go when it was left before.
    virtual void Play(int /*kind*/, engine::Callback<> /*watched*/) {}
};

}  // namespace sdk
