/*
 * Declares an app store whose calls come in through the virtual methods, while signing in and
 * selling run as routines of its own. The accounts are held by reference, so they must outlive it.
 */
#pragma once

#include "engine/core/Tracked.h"
#include "sdk/platform/LoggedServices.h"
#include "ui/practice/PracticeAccounts.h"

namespace ui {

// The maker's app store.
class PracticeAggregator final : public sdk::LoggedAggregator, public engine::Tracked {
 public:
    PracticeAggregator(sdk::ServiceLog& log, PracticeAccounts& accounts)
        : LoggedAggregator(log), _accounts(accounts) {}
    void SetListener(Listener* listener) override { _listener = listener; }
    void Init() override;
    void Login() override;
    void Logout() override;
    void Pay(const Order& order, const Role& role) override;
    void ExitGame() override;

 private:
    engine::Routine SignIn();
    // Taken by value, because the routine can outlive the reference that Pay is given.
    engine::Routine Sell(Order order);

    PracticeAccounts& _accounts;
    Listener* _listener = nullptr;
};

}  // namespace ui
