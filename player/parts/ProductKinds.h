#pragma once

#include <string>
#include <string_view>

namespace Msg {
enum TDailyRedPointType : int;
}

namespace player {

// What the game makes of a product of the table iap: a row for each that the settings name, and one
// for all others of a type.
struct ProductKind {
    enum class Says { Id, Zero, Nothing };

    std::string_view form;          // where it is sold, if an offer or a pass has one
    std::string_view report;        // its event in the reports; empty: none
    Says says = Says::Id;           // and what that tells beside the deed
    Msg::TDailyRedPointType dot{};  // reminds of it once a day
    std::string_view tap = "click_pay";
    bool isPaymentReported = true;
};

ProductKind KindOf(const std::string& productID);

// No product: summons that are offered in the same way.
constexpr std::string_view KStarterSummons = "IAPNameStarterTenSummon";

void ReportTap(const std::string& productID);
void ReportPayment(const std::string& productID);

// The single product behind a daily dot; empty where there are several.
std::string ProductOfDot(Msg::TDailyRedPointType dot);

}  // namespace player
