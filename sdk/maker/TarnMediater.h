#pragma once

#include <string>

#include "engine/core/Routine.h"
#include "player/ChannelReports.h"
#include "sdk/SdkBase.h"
#include "sdk/maker/QuickSdkMediator.h"
#include "sdk/platform/NativeReceiver.h"

namespace sdk {

// The maker's own channel. Its accounts and payments go through the aggregator, its advertisers
// hear of new players and purchases through a class on the phone's side.
class TarnMediater final : public SdkBase, public player::ChannelReports {
 public:
    static constexpr const char* AndroidActiveName = "com.tarn.quorvel.TarnActivity";

    TarnMediater();

    // ---- for screens
    void Logout() override { _quick.DoLogout(); }
    std::string GetUid() const override { return _quick.GetUid(); }
    std::string GetName() const override { return _quick.GetName(); }
    std::string GetPriceByID(const std::string& productID) override;
    void BuyProductID(const std::string& productID) override;
    void Quit();
    bool joinQQGroup();

    // ---- reports. Accounts are numbers of players, without their last four digits
    void AdservingInit() override;
    void AdservingRegister(int32_t account) override;
    void AdservingLogin(int32_t account) override;
    void AdservingPay(int32_t account, int32_t amount);
    void OnRangersRegister() override;
    void OnRangersLogin() override;
    void OnPurchase(const Purchase& purchase) override;
    void DoCreatRole(const Role& role) override { _quick.DoCreatRole(role); }
    void DoEnterGame(const Role& role) override { _quick.DoEnterGame(role); }
    void DoUpdateRoleInfo(const Role& role) override { _quick.DoUpdateRoleInfo(role); }
    void AdservingApkUrl(engine::Callback<const std::string&> found) override;
    void LoginPublishSDK();
    std::string GetCpId();

    // ---- for QuickSdkMediator
    void OnLoginByQuick();  // the server checks the token of its new user
    void OnLoginFailed() { LoginResult(false); }

 private:
    void Login() override { _quick.DoLogin(); }
    engine::Routine CheckLogin();
    void Accept();
    engine::Routine Buy(std::string productID);

    QuickSdkMediator _quick{*this};
    NativeReceiver _answers;
    engine::Callback<const std::string&> _packageFound;
    bool isAdservingInitOk = false, _isChecking = false, _hasToCheck = false;
};

}  // namespace sdk
