/*
 * Keeps the id of the chosen practice account in the settings and signs in with it. Accounts has a
 * fixed order, on which both the answer from the sheet and the fallback to the last one rest. A
 * mark in place of an id means signed out, and SignIn then asks first.
 */
#include "ui/practice/PracticeAccounts.h"

#include "config/GameConfigManager.h"
#include "engine/core/Digest.h"
#include "engine/device/Device.h"
#include "engine/device/Settings.h"
#include "engine/web/Web.h"
#include "ui/practice/Sheet.h"

namespace ui {

using namespace engine;

namespace {

constexpr const char* KAccount = "practice_account";
constexpr const char* KNobody = "-";

struct Account {
    std::string id, name;
};

// The last one is this installation's own: the back key chooses it.
std::vector<Account> Accounts() {
    // The last id is made from the device's own, so it is the same at each start while that stays
    // the same.
    return {{"birch", "Birch"},
            {"maple", "Maple"},
            {"own-" + Md5(Device::UniqueId()).substr(0, 8), "Hazel"}};
}

Account Current() {
    const auto id = Settings::Text(KAccount);
    for (auto& account : Accounts())
        if (account.id == id) return account;
    // An id that isn't in the list, such as the mark for nobody, gives the installation's own
    // account.
    return Accounts().back();
}

}  // namespace

bool PracticeAccounts::IsSignedOut() const {
    return Settings::Text(KAccount) == KNobody;
}

void PracticeAccounts::SignOut() {
    Settings::SetText(KAccount, KNobody);
}

Routine PracticeAccounts::Choose() {
    std::vector<std::string> names;
    for (auto& account : Accounts()) names.push_back(account.name);
    const int answer =
        co_await Sheet::Ask("Accounts", "Who plays? Nobody checks a password here.", names);
    Settings::SetText(KAccount, Accounts()[answer].id);
}

RoutineOf<PracticeAccounts::User> PracticeAccounts::SignIn() {
    if (IsSignedOut()) co_await Choose();
    const auto account = Current();
    const auto& server = config::GameConfigManager::instance().PracticePlatform;
    const auto token = co_await Web::Get(server + "/accounts/" + account.id);
    co_return User{account.id, account.name, token.body, ""};
}

RoutineOf<bool> PracticeAccounts::ShowPage() {
    const bool wasOut = IsSignedOut();
    const auto before = Current().id;
    const auto text = wasOut ? "Nobody is signed in." : "Signed in: " + Current().name;
    const int answer =
        co_await Sheet::Ask("Accounts", text, {"Somebody else", "Sign out", "Close"});
    if (answer == 0) co_await Choose();
    if (answer == 1) SignOut();
    // Coming back from signed out counts even for the own account, which Current names then too.
    // Choosing Birch while Birch is signed in gives false.
    co_return answer == 0 && (wasOut || Current().id != before);
}

}  // namespace ui
