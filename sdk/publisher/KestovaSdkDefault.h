#pragma once

#include "sdk/publisher/KestovaSdk.h"

namespace sdk {

// For builds of the other channel: answers at once, and always the same, as the build's settings
// say. It has no prices.
class KestovaSdkDefault final : public KestovaSdk {
 public:
    void Init() override {}
    void Login(Handler answered) override;
    void QQLogin(Handler answered) override { Login(std::move(answered)); }
    void WxLogin(Handler answered) override { Login(std::move(answered)); }
    void Pay(const std::string& parameters, Handler answered) override;
    void Logout(Handler answered) override;
    void Quit(Handler answered) override { Logout(std::move(answered)); }
    void AccountCenter() override {}
    void SwitchAccount() override {}
    void Helper() override {}
    void ShowHelpPage() override {}
    std::string GetProperties(PropEnum) override { return ""; }
};

}  // namespace sdk
