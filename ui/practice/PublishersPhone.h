#pragma once

#include "engine/core/Tracked.h"
#include "sdk/platform/LoggedServices.h"
#include "ui/practice/PracticeAccounts.h"

namespace ui {

// The phone's side of the app: here lives what the publisher's SDK does on a real phone.
class PublishersPhone final : public sdk::LoggedCalls, public engine::Tracked {
 public:
    PublishersPhone(sdk::ServiceLog& log, PracticeAccounts& accounts)
        : LoggedCalls(log), _accounts(accounts) {}
    void CallActivity(std::string_view method, const Values& values) override;

 private:
    engine::Routine Login();
    engine::Routine AccountCenter();
    engine::Routine Pay(std::string parameters);
    void Logout();
    void TellPrices(const std::string& products);

    PracticeAccounts& _accounts;
};

}  // namespace ui
