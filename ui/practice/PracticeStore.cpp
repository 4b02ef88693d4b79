#include "ui/practice/PracticeStore.h"

#include "engine/core/Clock.h"
#include "engine/web/Web.h"
#include "net/MainClient.h"
#include "ui/practice/Sheet.h"

namespace ui {

engine::RoutineOf<PracticeStore::End> PracticeStore::Sell(std::string product, std::string price,
                                                          std::string order, std::string payments) {
    enum Answer { Pay, PayAndLoseTheConnection, HaveItRefused };
    const int answer = co_await Sheet::Ask(
        product + "  " + price, "This is a practice store: no money is taken.",
        {"Pay", "Pay, and lose the connection", "Have the payment refused", "Cancel"});
    if (answer == HaveItRefused) co_return End::Refused;
    if (answer > HaveItRefused) co_return End::Cancelled;
    if (answer == PayAndLoseTheConnection) {
        net::MainClient::instance().Disconnect(false);
        co_await engine::RealSeconds(1);  // the server hears of the loss first
    }
    co_await engine::Web::Get(payments + "/" + order);
    co_return End::Paid;
}

}  // namespace ui
