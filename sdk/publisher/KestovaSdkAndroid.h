/*
 * Declares the KestovaSdk that is made when the build's channel is Kestova. Methods with a Handler
 * return before the answer is there, and a second call of the same kind replaces the handler of
 * the first, even if that is still waiting.
 */
#pragma once

#include "sdk/publisher/KestovaSdk.h"

namespace sdk {

// Asks the app's activity, which answers later.
class KestovaSdkAndroid final : public KestovaSdk {
 public:
    void Init() override {}  // the platform knows the activity
    void Login(Handler answered) override;
    void Pay(const std::string& parameters, Handler answered) override;
    void GetStoreList(const std::string& channel, const std::string& products,
                      Handler answered) override;
    void Logout(Handler answered) override;
    void Quit(Handler answered) override;
    void QQLogin(Handler answered) override;
    void WxLogin(Handler answered) override;
    void AccountCenter() override;
    void SwitchAccount() override;
    void Helper() override;
    void ShowHelpPage() override;
    void CreateRoleReport(const std::string& role) override;
    void LevelUpReport(const std::string& role) override;
    void LoginReport(const std::string& role) override;
    void EventReport(const std::string& plugIn, const std::string& key,
                     const std::string& value) override;
    // Answers at once in its return value, with an empty text when the activity gives no text.
    std::string GetProperties(PropEnum property) override;
};

}  // namespace sdk
