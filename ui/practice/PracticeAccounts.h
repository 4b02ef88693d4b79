#pragma once

#include <string>

#include "engine/core/Routine.h"
#include "sdk/platform/Aggregator.h"

namespace ui {

// Who is signed in on this installation: an account of its own, unless the player chooses another.
class PracticeAccounts {
 public:
    using User = sdk::Aggregator::User;

    // At once; only who has signed out is asked.
    engine::RoutineOf<User> SignIn();
    // Whether somebody has signed in there who wasn't before.
    engine::RoutineOf<bool> ShowPage();
    void SignOut();
    bool IsSignedOut() const;

 private:
    engine::Routine Choose();
};

}  // namespace ui
