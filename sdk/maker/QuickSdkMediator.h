#pragma once

#include <optional>
#include <string>

#include "engine/core/Routine.h"
#include "engine/core/Tracked.h"
#include "sdk/platform/Aggregator.h"

namespace sdk {

class TarnMediater;

// The maker's accounts and payments in many app stores, behind one aggregator.
//
// Who signs in is new until the game server knows his token; then he is the current user.
class QuickSdkMediator final : public Aggregator::Listener, public engine::Tracked {
 public:
    using User = Aggregator::User;
    using Role = Aggregator::Role;

    explicit QuickSdkMediator(TarnMediater& mediater);

    // ---- accounts
    void DoLogin();
    void DoLogout();
    std::string GetUid() const { return cur_user_info ? cur_user_info->id : ""; }
    std::string GetName() const { return cur_user_info ? cur_user_info->name : ""; }
    const std::optional<User>& NewUser() const { return new_user_info; }
    void UpdateUserInfo();  // the new user is the current one
    void ClearUserInfo() { cur_user_info.reset(); }

    // ---- payments
    std::string GetPriceByID(const std::string& productID) const;
    void BuyProductID(const std::string& productID, const std::string& orderID);

    // ---- reports
    void DoCreatRole(const Role& role);
    void DoEnterGame(const Role& role);
    void DoUpdateRoleInfo(const Role& role);

    // Leaves the game, if the player confirms. False: the store has no dialog for that.
    static bool DoExit();

    // ---- what else the aggregator offers: for developers
    void InitTestRoleInfo();
    void reInit();
    void onEnterUserCenter();
    void onEnterBBS();
    void onEnterCustomer();
    void onGetGoodsInfos();
    void onEnterYunKeFuCenter();
    void onCallSDKShare();
    void onShowToolbar();
    void onHideToolbar();
    void onPauseGame();
    void onResumeGame();
    void onUserId();
    void ongetDeviceId();
    void onChannelType();
    void onFuctionSupport(int32_t function);
    void onGetConfigValue(const std::string& key);

 private:
    void OnInitSuccess() override;
    void OnInitFailed(const std::string& message) override;
    void OnLoginSuccess(const User& user) override;
    void OnSwitchAccount(const User& user) override { OnLoginSuccess(user); }
    void OnLoginFailed(const std::string& message) override;
    void OnLogout() override;
    void OnFunctionSuccess(const std::string& text) override;
    void OnFunctionFailed(const std::string& message) override;
    void OnPaySuccess(const Aggregator::PayResult& result) override;
    void OnPayFailed(const Aggregator::PayResult& result) override;
    void OnPayCancelled(const Aggregator::PayResult& result) override;
    void OnExit() override;

    void DoInit();
    engine::Routine CheckSoon();

    TarnMediater& _mediater;
    Role role_info;
    std::optional<User> cur_user_info, new_user_info;
    bool IsInitOk = false, IsNeedLoginAfterInit = false;
};

}  // namespace sdk
