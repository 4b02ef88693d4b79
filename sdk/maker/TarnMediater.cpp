/*
 * Has the game server confirm who signs in, orders purchases there before they are paid, and hands
 * reports to a class on the phone's side. A login travels from QuickSdkMediator through
 * OnLoginByQuick and CheckLogin to Accept, which makes the new user current and answers
 * LoginResult. A purchase runs from Buy to the aggregator, and OnPurchase reports it when it is
 * complete. Answers from the phone come back through the named handlers in _answers.
 */
#include "sdk/maker/TarnMediater.h"

#include "config/GameConfigManager.h"
#include "framework/Surroundings.h"
#include "net/Answer.h"
#include "player/Reports.h"
#include "player/Screens.h"
#include "proto/Login.pb.h"
#include "proto/Purchases.pb.h"
#include "sdk/platform/NativeCalls.h"

namespace sdk {

using player::Reports;

namespace {

constexpr bool KIsTest = false;

// For static methods of the phone's class. joinQQGroup needs an instance and so doesn't go through
// here.
NativeCalls::Value Call(std::string_view method, const NativeCalls::Values& values = {}) {
    return NativeCalls::Current().CallClass(TarnMediater::AndroidActiveName, method, values);
}

std::string Version() {
    return config::GameConfigManager::instance().Version();
}

}  // namespace

TarnMediater::TarnMediater()
    : _answers("TarnMediater",
               {{"OnGetApkUrl", [this](const std::string& link) { _packageFound(link); }},
                {"OnLogin", [](const std::string&) {}}}) {
    // Stands in the body, when all members are built: the handler for OnGetApkUrl uses
    // _packageFound, which is declared after _answers and so constructed later.
    Call("InitPublishSDK", {NativeCalls::Activity(), KIsTest, Version()});
}

// ---------------------------------------------------------------- accounts

void TarnMediater::OnLoginByQuick() {
    // With a check under way, the flag alone is enough: the running loop sees it and goes round
    // again, so two checks never overlap.
    _hasToCheck = true;
    if (!_isChecking) engine::Routines::Start(this, CheckLogin());
}

// An answer counts for the user whose token was sent. Somebody else may have signed in meanwhile:
// his own check follows.
engine::Routine TarnMediater::CheckLogin() {
    _isChecking = true;
    // The wish is cleared before the user is read. A login reported during the wait sets it again
    // and isn't lost.
    while (std::exchange(_hasToCheck, false)) {
        // A copy, not a reference: the original may change or vanish while the answer is awaited,
        // and the comparison below needs the user who was asked about.
        const auto user = _quick.NewUser();
        if (!user) break;
        Msg::GetLoginPlayerR question;
        question.set_token(user->token);
        question.set_uid(user->id);
        const auto end = co_await net::Answer<Msg::GetLoginPlayerA>(question);
        if (end.IsLost()) break;
        // Compares all fields, so the same account with a fresh token counts as somebody else. If
        // the newer login hasn't been reported yet, the loop ends here and OnLoginByQuick starts
        // it again.
        if (_quick.NewUser() != user) continue;
        if (end)
            Accept();
        else
            player::Screens::Current().ShowErrDialog(end.Err());
    }
    _isChecking = false;
}

// Another account than the one that plays: the game begins anew, and its login asks again.
void TarnMediater::Accept() {
    // The new user is certain to exist, as CheckLogin has just compared him with the one it sent.
    // With "a" playing, a new "b" leads to a disconnect, while "a" again goes on below.
    if (!GetUid().empty() && GetUid() != _quick.NewUser()->id) {
        _quick.ClearUserInfo();
        return net::MainClient::instance().Disconnect(true);
    }
    // When nobody waits for a login, the user stays new and isn't made current.
    if (!LoginResult) return;
    // Comes before LoginResult, so that whoever is called there already gets the right answer from
    // GetUid and GetName.
    _quick.UpdateUserInfo();
    Reports::Current().SendEvent("sdk_login", {});
    LoginResult(true);
}

// ---------------------------------------------------------------- purchases

std::string TarnMediater::GetPriceByID(const std::string& productID) {
    return _quick.GetPriceByID(productID);
}

void TarnMediater::BuyProductID(const std::string& productID) {
    engine::Routines::Start(this, Buy(productID));
}

// A refused order says nothing. Goods come with the server's push.
engine::Routine TarnMediater::Buy(std::string productID) {
    Msg::IapVEXR wish;
    wish.set_productid(productID);
    const auto order = co_await net::Answer<Msg::IapVEXA>(wish);
    if (!order) co_return;
    Reports::Current().SendEvent("create_order",
                                 {order->transactionid(), GetPriceByID(productID), productID});
    _quick.BuyProductID(productID, order->transactionid());
}

void TarnMediater::OnPurchase(const Purchase& purchase) {
    // Advertisers get the price in hundredths, the call below in whole units: 6 is sent as 600
    // here and as 6 there.
    AdservingPay(static_cast<int32_t>(purchase.account), purchase.price * 100);
    Call("OnRangersEventPurchase", {std::to_string(purchase.productType), purchase.name,
                                    purchase.productId, 1, "", "rmb", true, purchase.price});
    Reports::Current().SendEvent(
        "order_complete",
        {purchase.orderId, GetPriceByID(purchase.productId), purchase.productId, purchase.isFirst});
}

// ---------------------------------------------------------------- reports

void TarnMediater::AdservingInit() {
    // The flag goes up before the call and is never lowered, so repeated starts of the aggregator
    // reach the phone's side once.
    if (!std::exchange(isAdservingInitOk, true))
        Call("OnAdservingInit", {NativeCalls::Activity(), KIsTest, Version()});
}

void TarnMediater::AdservingRegister(int32_t account) {
    Call("OnReportRegister", {account});
}

void TarnMediater::AdservingLogin(int32_t account) {
    Call("OnReportLogin", {account});
}

void TarnMediater::AdservingPay(int32_t account, int32_t amount) {
    Call("OnReportPay", {account, amount});
}

void TarnMediater::OnRangersRegister() {
    Call("OnRangersEventRegister", {"tarn", true});
}

void TarnMediater::OnRangersLogin() {
    Call("OnRangersEventLogin");
}

// ---------------------------------------------------------------- other services

void TarnMediater::AdservingApkUrl(engine::Callback<const std::string&> found) {
    // Stored before the call, so that an answer given at once finds it. There is a single place
    // for it: a second request replaces the callback of the first.
    _packageFound = std::move(found);
    Call("GetApkUrl");
}

void TarnMediater::LoginPublishSDK() {
    Call("LoginPublishSDK", {NativeCalls::Activity()});
}

std::string TarnMediater::GetCpId() {
    return TextOf(Call("GetCpsId", {NativeCalls::Activity()}));
}

bool TarnMediater::joinQQGroup() {
    const auto joined = NativeCalls::Current().CallInstance(
        AndroidActiveName, "joinQQGroup", {config::GameConfigManager::instance().QQGroupKey});
    // Compared as a Value, so anything other than a boolean true counts as not joined.
    return joined == NativeCalls::Value(true);
}

void TarnMediater::Quit() {
    framework::Surroundings::Current().DoExit();
}

}  // namespace sdk
