/*
 * Fetches the store's price for each product of the iap table and keeps it by product id for Find.
 * InitStoreList cuts the ids into batches, ReqStore20 asks for the front one, and Take stores its
 * prices, drops it and asks for the next. The front batch stays queued until its answer comes, so
 * one request runs at a time.
 */
#include "sdk/publisher/StorePrices.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "player/Post.h"
#include "sdk/Json.h"
#include "sdk/publisher/KestovaSdk.h"

namespace sdk {

void StorePrices::InitStoreList() {
    if (std::exchange(IsGetShopPriceing, true)) return;
    constexpr size_t KMostAtOnce = 20;
    auto products = Json::array();
    const auto ask = [&] {
        if (products.empty()) return;
        auto batch = Json::object();
        batch["productInfo"] = std::exchange(products, Json::array());
        product_20_list.push_back(JsonTextOf(batch));
    };
    for (auto& product : config::CfgMgr::GetTable<Config::iap>()->records()) {
        products.push_back(product.id());
        if (products.size() == KMostAtOnce) ask();
    }
    // Queues the last, shorter batch: 45 products make 20, 20 and 5, while 40 leave nothing over
    // and add no empty batch.
    ask();
    ReqStore20();
}

// One after the other.
void StorePrices::ReqStore20() {
    if (!product_20_list.empty())
        KestovaSdk::Instance().GetStoreList("googleplay", product_20_list.front(),
                                            {this, &StorePrices::Take});
}

void StorePrices::Take(const std::string& answer) {
    const auto list = ReadJson(answer);
    if (const auto found = list.find("productInfo"); found != list.end())
        for (auto& product : *found) {
            if (!product.is_object()) continue;
            const auto id = TextAt(product, "productId");
            // The first entry for an id stays; a repeated one changes nothing.
            IapinfoMap.try_emplace(
                id, IapInfo{id, TextAt(product, "price"), TextAt(product, "price_currency_code"),
                            TextAt(product, "title"), NumberAt(product, "price_amount_micros")});
        }
    if (product_20_list.empty()) return;
    product_20_list.pop_front();
    if (!product_20_list.empty()) return ReqStore20();
    if (!IapinfoMap.empty()) player::TellForms();
}

const StorePrices::IapInfo* StorePrices::Find(const std::string& productID) const {
    const auto found = IapinfoMap.find(productID);
    return found == IapinfoMap.end() ? nullptr : &found->second;
}

}  // namespace sdk
