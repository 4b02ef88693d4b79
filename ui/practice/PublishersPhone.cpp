/*
 * Answers the calls that the game makes to the publisher's SDK. CallActivity logs a call and picks
 * its handler by name; the result goes back as JSON through NativeReceiver, under the callback
 * name that belongs to the operation. Whatever waits for the player runs as a routine, so
 * CallActivity returns before its answer is sent.
 */
#include "ui/practice/PublishersPhone.h"

#include "config/Format.h"
#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "engine/device/Device.h"
#include "framework/GetString.h"
#include "sdk/Json.h"
#include "sdk/platform/NativeReceiver.h"
#include "ui/practice/PracticeStore.h"

namespace ui {

using namespace engine;

static void Answer(const char* operation, const std::string& json) {
    sdk::NativeReceiver::Send("KestovaSdk", operation, json);
}

// A method without a branch here is logged and nothing more.
void PublishersPhone::CallActivity(std::string_view method, const Values& values) {
    LoggedCalls::CallActivity(method, values);
    if (method == "Login") Routines::Start(this, Login());
    if (method == "Logout") Logout();
    if (method == "AccountCenter") Routines::Start(this, AccountCenter());
    if (method == "GetChannelExtInfo") TellPrices(sdk::TextOf(values.at(1)));
    if (method == "Pay") Routines::Start(this, Pay(sdk::TextOf(values.at(0))));
    if (method == "doInit") sdk::Aggregator::Current().Init();
    if (method == "Helper") Device::OpenAddress(config::GameConfigManager::instance().HelpAddress);
}

// ---------------------------------------------------------------- accounts

Routine PublishersPhone::Login() {
    const auto user = co_await _accounts.SignIn();
    Answer("LoginCallBack", sdk::JsonOf({{"status", "1"},
                                         {"channelNo", "110001"},
                                         {"token", user.token},
                                         {"userId", user.id},
                                         {"userName", user.name}}));
}

// Whoever is chosen there signs in by that.
Routine PublishersPhone::AccountCenter() {
    if (co_await _accounts.ShowPage()) co_await Login();
}

void PublishersPhone::Logout() {
    _accounts.SignOut();
    Answer("LogoutCallBack", sdk::JsonOf({{"status", "1"}}));
}

// ---------------------------------------------------------------- the store

void PublishersPhone::TellPrices(const std::string& products) {
    auto list = sdk::Json::array();
    for (auto& id : sdk::ReadJson(products).value("productInfo", sdk::Json::array())) {
        const auto product = config::CfgMgr::GetRecordById<Config::iap>(id.get<std::string>());
        if (!product || product->price().empty()) continue;
        const double dollars = product->price(0);
        auto& info = list.emplace_back();
        info["productId"] = product->id();
        info["price"] = config::Format("${0:F2}", dollars);
        // Rounded to whole cents before scaling to millionths: 4.99 becomes 499 cents, then
        // 4990000. Scaling the double directly could leave a stray fraction of a cent.
        info["price_amount_micros"] = int64_t(dollars * 100 + 0.5) * 10000;
        info["price_currency_code"] = "USD";
        info["title"] = std::string(framework::GetString(product->name()));
    }
    auto answer = sdk::Json::object();
    answer["productInfo"] = list;
    Answer("GetChannelExtInfo", sdk::JsonTextOf(answer));
}

// The parameters are a copy, as the routine goes on after CallActivity has returned. Text that
// isn't a JSON object is answered as a failed payment without showing the store.
Routine PublishersPhone::Pay(std::string parameters) {
    const auto order = sdk::ReadJson(parameters);
    if (!order.is_object()) co_return Answer("PayCallBack", sdk::JsonOf({{"status", "0"}}));
    // The order counts in cents: "499" is shown as $4.99.
    const double price = std::atof(sdk::TextAt(order, "money").c_str()) / 100;
    const auto end = co_await PracticeStore::Sell(
        sdk::TextAt(order, "productName"), config::Format("${0:F2}", price),
        sdk::TextAt(order, "orderId"), sdk::TextAt(order, "notifyUri"));
    // Refused and cancelled both reach the game as status 0.
    const bool isPaid = end == PracticeStore::End::Paid;
    Answer("PayCallBack", sdk::JsonOf({{"status", isPaid ? "1" : "0"}}));
}

}  // namespace ui
