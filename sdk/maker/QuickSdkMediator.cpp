/*
 * Passes logins, payments and role reports to the aggregator and hears its answers as its
 * listener. A login asked for too early waits for OnInitSuccess. A user who signs in is held in
 * new_user_info, reported to TarnMediater after a short wait, and moved to cur_user_info by
 * UpdateUserInfo once the server has accepted him. The role of the latest report is kept in
 * role_info and goes along with each payment.
 */
#include "sdk/maker/QuickSdkMediator.h"

#include <cmath>

#include "config/Decimal.h"
#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "framework/GetString.h"
#include "net/MainClient.h"
#include "player/PlayerData.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "sdk/maker/TarnMediater.h"
#include "sdk/platform/NativeCalls.h"

namespace sdk {

using engine::Log;

// Of a callback. Tokens, accounts and payments stay out of it.
static void showLog(std::string_view callback, std::string_view message = "") {
    Log::Info("title: QuickSdkMediator {}, message: {}", callback, message);
}

// The mediater is still being built here, as this object is one of its members. Its reference may
// be kept, but nothing should be called on it yet.
QuickSdkMediator::QuickSdkMediator(TarnMediater& mediater) : _mediater(mediater) {
    Aggregator::Current().SetListener(this);
}

// ---------------------------------------------------------------- accounts

void QuickSdkMediator::DoLogin() {
    if (IsInitOk) return Aggregator::Current().Login();
    // Noted before DoInit, so that a success reported during that call already finds the wish. A
    // failed start leaves it standing, and a later success still signs in.
    IsNeedLoginAfterInit = true;
    DoInit();
}

void QuickSdkMediator::DoInit() {
    NativeCalls::Current().CallActivity("doInit", {});
}

void QuickSdkMediator::OnInitSuccess() {
    showLog("onInitSuccess");
    // May run after each successful start; AdservingInit itself lets only the first one through.
    _mediater.AdservingInit();
    // Must be true before DoLogin below, which would otherwise ask for another start instead of
    // signing in.
    IsInitOk = true;
    if (std::exchange(IsNeedLoginAfterInit, false)) DoLogin();
}

void QuickSdkMediator::OnInitFailed(const std::string& message) {
    showLog("onInitFailed", message);
}

void QuickSdkMediator::OnLoginSuccess(const User& user) {
    showLog("onLoginSuccess");
    new_user_info = user;
    engine::Routines::Start(this, CheckSoon());
}

// The user may sign out during the wait, so he is looked up afterwards. Two logins in quick
// succession start two of these routines; if the first leads to an accepted user, new_user_info is
// empty and the second does nothing.
engine::Routine QuickSdkMediator::CheckSoon() {
    co_await engine::Seconds(2);
    if (new_user_info) _mediater.OnLoginByQuick();
}

void QuickSdkMediator::OnLoginFailed(const std::string& message) {
    showLog("onLoginFailed", message);
    _mediater.OnLoginFailed();
}

void QuickSdkMediator::UpdateUserInfo() {
    // The exchange leaves no new user behind, so a CheckSoon that is still waiting won't have the
    // same one checked again.
    cur_user_info = std::exchange(new_user_info, {});
}

// Who signs out can sign in again at once, also as the same user.
void QuickSdkMediator::DoLogout() {
    // Both users go before the aggregator is told. OnLogout then finds nobody signed in and leaves
    // the connection alone.
    cur_user_info.reset();
    new_user_info.reset();
    Aggregator::Current().Logout();
}

// By the game, which has gone on, or on the store's own pages: then the game begins anew.
void QuickSdkMediator::OnLogout() {
    showLog("onLogoutSuccess");
    // Read before the reset below, which would make it always false. A user the server hasn't
    // accepted yet doesn't count, so his leaving doesn't disconnect the game.
    const bool wasIn = cur_user_info.has_value();
    cur_user_info.reset();
    new_user_info.reset();
    if (wasIn) net::MainClient::instance().Disconnect(true);
}

// ---------------------------------------------------------------- payments

static constexpr int KPriceHere = 1;  // in the list of a product's prices

std::string QuickSdkMediator::GetPriceByID(const std::string& productID) const {
    const auto product = config::CfgMgr::GetRecordById<Config::iap>(productID);
    // The price wanted is the second in the list, so a product with a single price counts as
    // having none and gets an empty text.
    if (!product || product->price_size() <= KPriceHere) return "";
    return "¥" + config::Decimal(product->price(KPriceHere), 7).Shortest();
}

// While the server's settings hold 0 there, payments are tried out for next to nothing.
static double AmountOf(const Config::iap_Record& product) {
    if (player::PlayerData::instance().GameConf->soldiermaxlevel() == 0)
        return config::GameConfigManager::instance().Identifier == "com.tarn.quorvel" ? 0.01 : 1;
    // Rounds to whole hundredths: 1.239 becomes 123.9, then 124.4, is cut to 124 and ends as 1.24.
    // The price is read unchecked, so the caller must have made sure that the list is long enough.
    return std::floor(product.price(KPriceHere) * 100.0 + 0.5) / 100;
}

void QuickSdkMediator::BuyProductID(const std::string& productID, const std::string& orderID) {
    const auto product = config::CfgMgr::GetRecordById<Config::iap>(productID);
    if (!product) return;
    // Empty settings would read as 0 in AmountOf, and the product would go for the trial price. A
    // sale therefore waits until they hold something.
    const bool hasSettings = player::PlayerData::instance().GameConf->ByteSizeLong() > 0;
    if (!hasSettings || product->price_size() <= KPriceHere)
        return Log::Error("iap {}: its price isn't known, so it isn't sold", productID);
    const auto name = framework::GetString(product->name());
    const double amount = AmountOf(*product);
    const bool isCurrency = product->product_type() == Msg::EIapType_Common;
    // Price and amount are both the price of the whole purchase, whatever the count. A currency
    // pack with vrmb 60 that costs 6 is sent as price 6, amount 6, count 60. The order number
    // comes from the game server and ties the payment to the order made there.
    Aggregator::Current().Pay({.goodsId = productID,
                               .goodsName = name,
                               .goodsDescription = name,
                               .gameOrderId = orderID,
                               .extraParameters = "extparma",
                               .price = amount,
                               .amount = amount,
                               .count = isCurrency ? product->vrmb() : 1},
                              role_info);
}

// Goods come with the server's push, so the game has nothing to do here.
void QuickSdkMediator::OnPaySuccess(const Aggregator::PayResult&) {
    showLog("onPaySuccess");
}
void QuickSdkMediator::OnPayFailed(const Aggregator::PayResult&) {
    showLog("onPayFailed");
}
void QuickSdkMediator::OnPayCancelled(const Aggregator::PayResult&) {
    showLog("onPayCancel");
}

// ---------------------------------------------------------------- reports

void QuickSdkMediator::DoCreatRole(const Role& role) {
    // Kept for Pay, which needs a role with each order. The two reports below do the same, so the
    // latest one counts.
    role_info = role;
    Aggregator::Current().CreateRole(role);
}

void QuickSdkMediator::DoEnterGame(const Role& role) {
    role_info = role;
    Aggregator::Current().Call(Aggregator::RegisterRealName);
    Aggregator::Current().EnterGame(role);
}

void QuickSdkMediator::DoUpdateRoleInfo(const Role& role) {
    role_info = role;
    Aggregator::Current().UpdateRole(role);
}

// ---------------------------------------------------------------- the end

bool QuickSdkMediator::DoExit() {
    // False tells the caller that nothing was asked and that he has to handle leaving himself.
    // True only means that the dialog was requested; the game ends later, in OnExit.
    if (!Aggregator::Current().HasExitDialog()) return false;
    Aggregator::Current().Exit();
    return true;
}

void QuickSdkMediator::OnExit() {
    showLog("onExitSuccess");
    // By now the player has confirmed, so this is the call that doesn't ask again.
    Aggregator::Current().ExitGame();
}

void QuickSdkMediator::OnFunctionSuccess(const std::string& text) {
    showLog("onSucceed", text);
}

void QuickSdkMediator::OnFunctionFailed(const std::string& message) {
    showLog("onFailed", message);
}

}  // namespace sdk
