/*
 * Asks the player how a practice purchase shall end and reports paid orders to the server. A paid
 * order is first written to a file and leaves it only once the server has answered for it, so a
 * payment outlives a lost connection or the end of the game.
 */
#include "ui/practice/PracticeStore.h"

#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/web/Web.h"
#include "net/MainClient.h"
#include "ui/practice/Sheet.h"

namespace ui {
namespace {

// Paid orders that the server hasn't taken yet, a line each.
std::string UntoldFile() {
    return engine::Folders::writable + "/payments.txt";
}

std::string Untold() {
    return engine::Files::Read(UntoldFile()).value_or("");
}

// Erases the first match with its line break; an order that isn't there leaves the file untouched.
void Forget(const std::string& order) {
    auto orders = Untold();
    const auto found = orders.find(order + "\n");
    if (found != orders.npos)
        engine::Files::Write(UntoldFile(), orders.erase(found, order.size() + 1));
}

}  // namespace

engine::RoutineOf<PracticeStore::End> PracticeStore::Sell(std::string product, std::string price,
                                                          std::string order, std::string payments) {
    enum Answer { Pay, PayAndLoseTheConnection, HaveItRefused };
    const int answer = co_await Sheet::Ask(
        product + "  " + price, "This is a practice store: no money is taken.",
        {"Pay", "Pay, and lose the connection", "Have the payment refused", "Cancel"});
    if (answer == HaveItRefused) co_return End::Refused;
    // Cancel is answer 3, one past the enum, and the back key gives the same number.
    if (answer > HaveItRefused) co_return End::Cancelled;
    engine::Files::Write(UntoldFile(), Untold() + order + "\n");
    if (answer == PayAndLoseTheConnection) {
        net::MainClient::instance().Disconnect(false);
        co_await engine::RealSeconds(1);  // the server hears of the loss first
    }
    co_await TellPayments(payments);
    co_return End::Paid;
}

// Takes the first line each time: from "A1\nB2\n" it asks for payments/A1. Status 404 also removes
// the order, or one that the server doesn't know would block those after it for good.
engine::Routine PracticeStore::TellPayments(std::string payments) {
    constexpr double KPause = 2;
    constexpr int KTaken = 200, KUnknown = 404;
    // Read anew each round, since Sell may add an order during a wait.
    for (auto orders = Untold(); !orders.empty(); orders = Untold()) {
        const auto order = orders.substr(0, orders.find('\n'));
        const int status = (co_await engine::Web::Get(payments + "/" + order)).status;
        if (status == KTaken || status == KUnknown)
            Forget(order);
        else
            co_await engine::RealSeconds(KPause);
    }
}

}  // namespace ui
