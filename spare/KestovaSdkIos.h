#pragma once

#include "sdk/publisher/KestovaSdk.h"

namespace spare {

// The publisher's SDK where he has none: it never answers.
class KestovaSdkIos final : public sdk::KestovaSdk {
 public:
    void Init() override {}
    void Login(Handler) override {}
    void Pay(const std::string&, Handler) override {}
    void Logout(Handler) override {}
    void Quit(Handler answered) override { QuitEvent = std::move(answered); }
    void AccountCenter() override {}
    void SwitchAccount() override {}
    void Helper() override {}
    void ShowHelpPage() override {}
    std::string GetProperties(PropEnum) override { return ""; }
};

}  // namespace spare
