/*
 * Turns the game's progress, purchase and currency reports into events for DesignAnalytics.
 * Progress reports pass through Report, which sends one number under a fixed name; purchases and
 * currency flows go straight to calls of their own. Nothing is kept here, as the current analytics
 * are fetched anew for each report.
 */
#include "sdk/reports/GameAnalyticsMediator.h"

#include "sdk/platform/DesignAnalytics.h"

namespace sdk {

// The value travels as a float, which holds whole numbers exactly up to 16,777,216.
static void Report(const char* event, int32_t value) {
    DesignAnalytics::Current().DesignEvent(event, static_cast<float>(value));
}

void GameAnalyticsMediator::Init() {
    DesignAnalytics::Current().Init();
}
void GameAnalyticsMediator::StarUp(int32_t starCount) {
    Report("StarUp", starCount);
}
void GameAnalyticsMediator::Star4Up(int32_t day) {
    Report("Star4Up", day);
}
void GameAnalyticsMediator::Star5Up(int32_t day) {
    Report("Star5Up", day);
}
void GameAnalyticsMediator::Star6Up(int32_t day) {
    Report("Star6Up", day);
}
void GameAnalyticsMediator::BuyActivitySell(int32_t id) {
    Report("ActivitySell", id);
}
void GameAnalyticsMediator::FinishActivityQuest(int32_t id) {
    Report("ActivityQuest", id);
}

// Prices are decimals: 0.29 are 29 cents, though 0.29 * 100 is a little less.
void GameAnalyticsMediator::BuyIapEvent(const std::string& currency, double price,
                                        const std::string& itemType, const std::string& itemId,
                                        const std::string& receipt, const std::string& signature,
                                        const std::string& cartType) {
    constexpr double KRoundingError = 1e-6;
    // The cast cuts off decimals, so 28.999999999999996 would become 28. The small addition lifts
    // it just above 29, while 25 stays 25.
    const auto cents = static_cast<int32_t>(price * 100 + KRoundingError);
    DesignAnalytics::Current().BusinessEvent(currency, cents, itemType, itemId, cartType, receipt,
                                             signature);
}

void GameAnalyticsMediator::ExchangeEvent(Currency currency, ItemType itemType, float amount,
                                          const std::string& itemId, bool cost) {
    // Indexed by the enums' values, so the names must stand in the order of Currency and ItemType:
    // ChestItem is 1 and picks "Chest".
    constexpr const char *KCurrencies[] = {"Gold", "Gem"}, *KItemTypes[] = {"Gold", "Chest"};
    using Flow = DesignAnalytics::Flow;
    DesignAnalytics::Current().ResourceEvent(cost ? Flow::Sink : Flow::Source,
                                             KCurrencies[currency], amount, KItemTypes[itemType],
                                             itemId);
}

}  // namespace sdk
