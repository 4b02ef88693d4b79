/*
 * Finds out how a product is presented and reported, and sends the reports for taps and payments.
 * KindOf looks through the products that the settings name one by one, then through those they
 * name in lists, and last goes by the product's type in the table iap. Report turns the kind it
 * found into an event. The two tables hold pointers to members of the settings, so the ids are
 * read at each look-up and not when the tables are built.
 */
#include "player/parts/ProductKinds.h"

#include <algorithm>

#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "player/Reports.h"
#include "proto/Enums.pb.h"

namespace player {
namespace {

using config::GameConfigManager;
using Says = ProductKind::Says;

struct Named {
    std::string GameConfigManager::*product;
    ProductKind kind;
};
// The braces fill form, report, says and dot in that order; tap and isPaymentReported keep their
// defaults. The first row that matches decides.
const Named KNamed[] = {
    {&GameConfigManager::MonthProductID,
     {"", "month_card1", Says::Nothing, Msg::EDailyRedPointType_MonthCard}},
    {&GameConfigManager::SuperMonthProductID,
     {"", "month_card2", Says::Nothing, Msg::EDailyRedPointType_SuperMonthCard}},
    {&GameConfigManager::CopyPackProductID,
     {"", "copy_fund", Says::Zero, Msg::EDailyRedPointType_CopyPack}},
    {&GameConfigManager::ChallengePackProductID,
     {"", "challenge_fund", Says::Zero, Msg::EDailyRedPointType_ChallengePack}},
    {&GameConfigManager::CopyPackProductID2,
     {"", "copy_fund2", Says::Zero, Msg::EDailyRedPointType_CopyPack2}},
    {&GameConfigManager::ChallengePackProductID2,
     {"", "challenge_fund2", Says::Zero, Msg::EDailyRedPointType_ChallengePack2}},
    {&GameConfigManager::PackLevelProductID,
     {"", "packlevel_fund", Says::Zero, Msg::EDailyRedPointType_PackLevel}},
    {&GameConfigManager::QuestBattlePassProductID,
     {"BattlePassIapUI", "battle_pass", Says::Zero, Msg::EDailyRedPointType_BattlePass}},
    {&GameConfigManager::QuestTrailPassProductID,
     {"TrailPassIapUI", "trail_pass", Says::Zero, Msg::EDailyRedPointType_TrailPass}},
};

struct Listed {
    std::vector<std::string> GameConfigManager::*products;
    ProductKind kind;
};
// Several products share one event here, so each row uses Says::Id to tell them apart in the
// reports.
const Listed KListed[] = {
    {&GameConfigManager::SuperStarterPackProductID,
     {"", "rookie_pack", Says::Id, Msg::EDailyRedPointType_StarterPack}},
    {&GameConfigManager::PetProductID, {"", "pet_pack", Says::Id, Msg::EDailyRedPointType_PetPack}},
    {&GameConfigManager::StarterSaleProductID,
     {"", "rookie_recharge", Says::Id, Msg::EDailyRedPointType_StarterSale}},
};

// An activation without a name of its own gives an empty report, and Report then sends nothing.
std::string_view ReportOfTimedPack(int32_t activation) {
    switch (activation) {
        case Msg::EIapActivationType_Copy:
            return "copy_pack";
        case Msg::EIapActivationType_Level:
            return "level_pack";
        case Msg::EIapActivationType_Challenge:
            return "challenge_pack";
        default:
            return "";
    }
}

// What a case leaves out keeps the default of ProductKind, so these kinds report the product id
// and, but for Common, are tapped as "click_pay".
ProductKind KindOfType(const Config::iap_Record& product) {
    switch (product.product_type()) {
        case Msg::EIapType_Common:
            return {.report = "diamond_shop", .tap = "click_recharge"};
        case Msg::EIapType_Once:
            return {.form = "TriggerActivityUI",
                    .report = ReportOfTimedPack(product.activate_type())};
        case Msg::EIapType_LimitDay:
            return {.report = "daily_pack", .dot = Msg::EDailyRedPointType_DailyPack};
        case Msg::EIapType_LimitWeek:
            return {.report = "weekly_pack", .dot = Msg::EDailyRedPointType_WeeklyPack};
        case Msg::EIapType_LimitMonth:
            return {.report = "monthly_pack", .dot = Msg::EDailyRedPointType_MonthlyPack};
        // Taps on these are reported, but ReportPayment passes over them.
        case Msg::EIapType_LimitActivity:
            return {.report = "activity_pack",
                    .dot = Msg::EDailyRedPointType_ActivityPack,
                    .isPaymentReported = false};
        default:
            return {};
    }
}

// The values are the deed and then what says asks for. A tap on a copy_fund product sends
// "click_pay" and 0, one on a rookie_pack product "click_pay" and its id, and one on month_card1
// "click_pay" alone.
void Report(const ProductKind& kind, const std::string& productID, std::string_view deed) {
    if (kind.report.empty()) return;
    std::vector<Reports::Value> values = {std::string(deed)};
    if (kind.says == Says::Id) values.push_back(productID);
    if (kind.says == Says::Zero) values.push_back(0);
    Reports::Current().SendEvent(kind.report, values);
}

}  // namespace

ProductKind KindOf(const std::string& productID) {
    const auto& settings = GameConfigManager::instance();
    for (auto& [product, kind] : KNamed)
        if (settings.*product == productID) return kind;
    for (auto& [products, kind] : KListed)
        if (std::ranges::count(settings.*products, productID)) return kind;
    // A product that the table does not know gets the default kind: no form, no report, no dot.
    const auto product = config::CfgMgr::GetRecordById<Config::iap>(productID);
    auto kind = product ? KindOfType(*product) : ProductKind();
    // Only the form is replaced; report and dot stay those of its type. This is reached only by a
    // product that neither table above has claimed.
    if (productID == settings.StarterPackProductID)
        kind.form = settings.IsChannelTarn() ? "FirstRechargeUI" : "BeginnerUI";
    return kind;
}

void ReportTap(const std::string& productID) {
    const auto kind = KindOf(productID);
    Report(kind, productID, kind.tap);
}

void ReportPayment(const std::string& productID) {
    const auto kind = KindOf(productID);
    if (kind.isPaymentReported) Report(kind, productID, "pay_success");
}

// Searches the single ids only. A dot from KListed, such as PetPack, or one that belongs to a
// type, such as DailyPack, gives an empty string.
std::string ProductOfDot(Msg::TDailyRedPointType dot) {
    for (auto& [product, kind] : KNamed)
        if (kind.dot == dot) return GameConfigManager::instance().*product;
    return "";
}

}  // namespace player
