/*
 * Answers the game's platform calls with practice accounts and a practice store. The base class
 * gets each call first; Login and Pay then start a routine and return without waiting for its end,
 * and the outcome reaches the game through _listener.
 */
#include "ui/practice/PracticeAggregator.h"

#include "config/Format.h"
#include "config/GameConfigManager.h"
#include "engine/core/Engine.h"
#include "ui/practice/PracticeStore.h"

namespace ui {

using engine::Routine;
using engine::Routines;

void PracticeAggregator::Init() {
    LoggedAggregator::Init();
    if (_listener) _listener->OnInitSuccess();
}

void PracticeAggregator::Login() {
    LoggedAggregator::Login();
    Routines::Start(this, SignIn());
}

Routine PracticeAggregator::SignIn() {
    const auto user = co_await _accounts.SignIn();
    _listener->OnLoginSuccess(user);
}

void PracticeAggregator::Logout() {
    LoggedAggregator::Logout();
    // Stored before the listener hears of it, so a login that it starts at once asks who plays.
    _accounts.SignOut();
    _listener->OnLogout();
}

void PracticeAggregator::Pay(const Order& order, const Role& role) {
    LoggedAggregator::Pay(order, role);
    Routines::Start(this, Sell(order));
}

// The order is taken by value, since the caller's may be gone while the store waits for its end.
Routine PracticeAggregator::Sell(Order order) {
    const auto payments = config::GameConfigManager::instance().PracticePlatform + "/payments";
    const auto end = co_await PracticeStore::Sell(
        order.goodsName, config::Format("¥{0}", order.amount), order.gameOrderId, payments);
    const PayResult result = {"practice", order.gameOrderId, order.extraParameters};
    if (end == PracticeStore::End::Paid) _listener->OnPaySuccess(result);
    if (end == PracticeStore::End::Refused) _listener->OnPayFailed(result);
    if (end == PracticeStore::End::Cancelled) _listener->OnPayCancelled(result);
}

void PracticeAggregator::ExitGame() {
    LoggedAggregator::ExitGame();
    engine::Engine::Current().Quit();
}

}  // namespace ui
