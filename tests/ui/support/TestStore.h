#pragma once

#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "player/Ask.h"
#include "proto/Purchases.pb.h"
#include "sdk/SdkBase.h"

// A channel whose store sells all products at the tables' prices, and where paying never fails:
//     TestStore store;
//     Click("BtnBuy");        // the practice server delivers
class TestStore final : public sdk::SdkBase {
 public:
    TestStore() {
        config::GameConfigManager::instance().IsLoginBySDK = true;
        SetCurrent(this);
    }
    ~TestStore() override { config::GameConfigManager::instance().IsLoginBySDK = false; }
    std::string GetPriceByID(const std::string& productID) override {
        const auto product = config::CfgMgr::GetRecordById<Config::iap>(productID);
        return knowsPrices && product ? config::Format("${0:F2}", product->price(0)) : "";
    }
    void BuyProductID(const std::string& productID) override {
        bought.push_back(productID);
        Msg::IapVEXR order;
        order.set_productid(productID);
        player::Ask<Msg::IapVEXA>(order);
    }

    bool knowsPrices = true;
    std::vector<std::string> bought;
};
