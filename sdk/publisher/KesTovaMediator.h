#pragma once

#include <optional>
#include <string>

#include "engine/core/Routine.h"
#include "player/ChannelReports.h"
#include "sdk/SdkBase.h"
#include "sdk/publisher/StorePrices.h"

namespace sdk {

// The publisher's channel: his accounts, the store's payments, and how far newcomers come.
class KesTovaMediator final : public SdkBase, public player::ChannelReports {
 public:
    KesTovaMediator();

    // ---- for screens
    void Logout() override;  // GetUid goes on to answer until the next login
    void AccountCenter() override;
    void CallHelper() override;
    void Quit();
    std::string GetUid() const override;
    std::string GetName() const override;
    std::string GetPriceByID(const std::string& productID) override;
    void BuyProductID(const std::string& productID) override;

    // ---- reports
    void SendEvent(const player::FunnelStep& step) override;
    void LoginReport() override;
    void CreateRoleReport();
    void LevelUpReport() override;
    void InitStoreList() override { _prices.InitStoreList(); }
    std::string ChannelNo() const override;

 private:
    struct LoginCallbackBean {
        std::string channelNo, userId, userName;
    };

    void Login() override;
    void LoginCallBack(const std::string& answer);
    engine::Routine Buy(std::string productID);
    std::string GetPayParma(const std::string& productID, const std::string& transactionID) const;

    std::optional<LoginCallbackBean> login_bean;
    StorePrices _prices;
};

}  // namespace sdk
