/*
 * Carries the game's account, purchase and report calls to KestovaSdk and keeps the account that
 * the last successful login brought. That account, login_bean, feeds GetUid, GetName and
 * ChannelNo, which are empty without it. A purchase first gets an order from the server, then
 * joins it with the product's entry in _prices and the player's data for the SDK's Pay. Reports
 * send the player's role as JSON text, read from PlayerData at the time of the call.
 */
#include "sdk/publisher/KesTovaMediator.h"

#include "config/XPlayerPrefs.h"
#include "engine/core/Log.h"
#include "net/Answer.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "proto/Purchases.pb.h"
#include "sdk/Json.h"
#include "sdk/publisher/KestovaSdk.h"

namespace sdk {

using engine::Log;
using player::PlayerData;

namespace {

// Goes out as "zoneId" with payments and reports alike, so that both name the same zone.
constexpr const char* KZone = "1";

}  // namespace

KesTovaMediator::KesTovaMediator() {
    KestovaSdk::Instance().Init();
}

// ---------------------------------------------------------------- accounts

void KesTovaMediator::Login() {
    // Forgetting the account first makes GetUid empty, by which LoginCallBack knows an asked login
    // from a change of account. Otherwise logging in here as somebody else would end in
    // Disconnect.
    login_bean.reset();
    KestovaSdk::Instance().Login({this, &KesTovaMediator::LoginCallBack});
}

// Also comes by itself, when the player changes his account on the publisher's own pages: then the
// game begins anew, with the other one. Whoever fails at that plays on as who he was.
void KesTovaMediator::LoginCallBack(const std::string& answer) {
    const auto json = ReadJson(answer);
    if (TextAt(json, "status") != "1") return;
    // Has to be read before login_bean is replaced, since GetUid answers from it. With "7" before,
    // an answer for "9" disconnects; an answer for "7", or none before, gives LoginResult(true).
    const auto before = GetUid();
    // The order is that of the fields in LoginCallbackBean; all are strings, so the compiler would
    // not notice a swap.
    login_bean = {TextAt(json, "channelNo"), TextAt(json, "userId"), TextAt(json, "userName")};
    if (!before.empty() && before != login_bean->userId)
        net::MainClient::instance().Disconnect(true);
    else
        LoginResult(true);
}

void KesTovaMediator::Logout() {
    KestovaSdk::Instance().Logout({this, [] { Log::Info("Logout ok"); }});
}

void KesTovaMediator::Quit() {
    KestovaSdk::Instance().Quit({this, [] { Log::Info("Quit ok"); }});
}

void KesTovaMediator::AccountCenter() {
    KestovaSdk::Instance().AccountCenter();
}

void KesTovaMediator::CallHelper() {
    KestovaSdk::Instance().Helper();
}

std::string KesTovaMediator::GetUid() const {
    return login_bean ? login_bean->userId : "";
}

std::string KesTovaMediator::GetName() const {
    return login_bean ? login_bean->userName : "";
}

std::string KesTovaMediator::ChannelNo() const {
    return login_bean ? login_bean->channelNo : "";
}

// ---------------------------------------------------------------- purchases

std::string KesTovaMediator::GetPriceByID(const std::string& productID) {
    if (auto info = _prices.Find(productID)) return info->price;
    // This call still answers with an empty text; the caller has to ask again later to get the
    // price.
    InitStoreList();
    return "";
}

void KesTovaMediator::BuyProductID(const std::string& productID) {
    engine::Routines::Start(this, Buy(productID));
}

// A refused order says nothing, and neither does a payment: its goods come with the server's push.
engine::Routine KesTovaMediator::Buy(std::string productID) {
    // The coroutine has its own copy of productID, because it is needed again after the wait, when
    // the caller's string may be gone.
    Msg::IapVEXR wish;
    wish.set_productid(productID);
    const auto order = co_await net::Answer<Msg::IapVEXA>(wish);
    if (!order) co_return;
    KestovaSdk::Instance().Pay(GetPayParma(productID, order->transactionid()),
                               {this, [] { Log::Info("BuyProductID: answered"); }});
}

// Empty without a price; the SDK decides what becomes of it.
std::string KesTovaMediator::GetPayParma(const std::string& productID,
                                         const std::string& transactionID) const {
    // The price is in millionths of the currency's unit, of which 10000 make a cent: 4990000
    // becomes "499". Numbers go into the JSON as text.
    const auto product = _prices.Find(productID);
    if (!product) return "";
    constexpr int64_t KMicrosInCent = 10000;
    auto& player = PlayerData::instance();
    return JsonOf({{"userId", GetUid()},
                   {"zoneId", KZone},
                   {"money", std::to_string(product->price_amount_micros / KMicrosInCent)},
                   {"currency", product->price_currency_code},
                   {"notifyUri", player.GameConf->vexpayurl()},
                   {"orderId", transactionID},
                   {"roleId", std::to_string(player.PlayerInfo->id())},
                   {"roleName", player.Name()},
                   {"extInfo", ""},
                   {"productName", product->title},
                   {"productId", product->productId},
                   {"showGameArea", "0"},
                   {"ratio", "8"}});
}

// ---------------------------------------------------------------- reports

void KesTovaMediator::SendEvent(const player::FunnelStep& step) {
    // Steps with the game boot's name are reported only while IsFirstEnterGame holds; steps of
    // other names always go out.
    const bool isOnTheWay = step.name == player::KTypeGameBoot.name;
    if (isOnTheWay && !config::XPlayerPrefs::instance().IsFirstEnterGame) return;
    KestovaSdk::Instance().EventReport("Kochava", std::string(step.name), std::string(step.value));
}

// The common part of the three role reports, built anew each time, so what LevelUpReport adds
// stays out of the others.
static Json VexReportA() {
    auto& player = PlayerData::instance();
    return {{"zoneId", KZone},
            {"roleId", std::to_string(player.PlayerInfo->id())},
            {"roleName", player.Name()},
            {"roleLevel", std::to_string(player.PlayerInfo->level())},
            {"zoneName", "1区"}};
}

void KesTovaMediator::LoginReport() {
    KestovaSdk::Instance().LoginReport(JsonTextOf(VexReportA()));
}

void KesTovaMediator::CreateRoleReport() {
    KestovaSdk::Instance().CreateRoleReport(JsonTextOf(VexReportA()));
}

void KesTovaMediator::LevelUpReport() {
    auto report = VexReportA();
    report["roleCTime"] = std::to_string(PlayerData::instance().PlayerInfo->createtime());
    KestovaSdk::Instance().LevelUpReport(JsonTextOf(report));
}

}  // namespace sdk
