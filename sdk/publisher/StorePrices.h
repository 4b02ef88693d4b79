#pragma once

#include <deque>
#include <map>
#include <string>

#include "engine/core/Tracked.h"

namespace sdk {

// What the products cost in the player's store.
class StorePrices : public engine::Tracked {
 public:
    struct IapInfo {
        std::string productId, price, price_currency_code, title;
        int64_t price_amount_micros = 0;  // millionths
    };

    // Asks for all of them, once; forms hear when they are there.
    void InitStoreList();
    const IapInfo* Find(const std::string& productID) const;  // null until it is known

 private:
    void ReqStore20();
    void Take(const std::string& answer);

    bool IsGetShopPriceing = false;
    std::deque<std::string> product_20_list;  // what is asked now and what comes later
    std::map<std::string, IapInfo> IapinfoMap;
};

}  // namespace sdk
