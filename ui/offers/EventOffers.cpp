// Events: those of a player's first days, and those that the server runs for a week.
#include <algorithm>

#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/activity.pb.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Activities.h"
#include "player/parts/DailyRecharge.h"
#include "player/parts/Purchases.h"
#include "player/parts/Quests.h"
#include "player/parts/Unlocks.h"
#include "player/parts/Welfare.h"
#include "proto/Player.pb.h"
#include "ui/offers/Offer.h"

namespace ui {

using framework::GetString;
using player::PlayerData;

namespace {

const config::GameConfigManager& Build() {
    return config::GameConfigManager::instance();
}

// The same two values that Sold gives to a product whose kind says Zero.
std::vector<player::Reports::Value> Opened() {
    return {std::string("open_ui"), 0};
}

// Only the first product of the list counts. RookieOffers asks for this even when the pack isn't
// there, so an empty list must be handled: it gives 0 seconds, which EndIn turns into no end.
int32_t LuxuryTimeLeft() {
    const auto& packs = Build().SuperStarterPackProductID;
    return packs.empty() ? 0 : PlayerData::instance().purchases->GetIapLeftTime(packs[0]);
}

// The server tells only when all of them change.
int64_t EndOfEvents() {
    // All events share this one end. Less than a second left gives 0, and then their tabs show no
    // countdown.
    return EndIn(PlayerData::instance().activities->GetLeftTimeToNextActivityUpdate());
}

const char* ReportOf(const Config::activity_Record& row) {
    // Accumulation is reported by its type, whatever its id; the other types look up a name by id.
    if (row.activity_type() == Msg::EActivityType_Accumulation) return "activity_accumulate";
    const auto report = player::Activities::ReportOf(row.id());
    // A null must not reach Offer::report, which is a std::string. The empty name means that
    // OfferBoard sends no report.
    return report ? report : "";
}

// None where it has no tab of its own.
Offer EventOf(const Config::activity_Record& row) {
    const auto& player = PlayerData::instance();
    // The id is built from the row, such as "event 7" for row 7, so it stays the same each time
    // the list is rebuilt and OfferBoard finds the chosen tab again. The prefix keeps it apart
    // from named offers such as "Packs".
    Offer event{.id = "event " + std::to_string(row.id()),
                .title = GetString(row.name()),
                .end = EndOfEvents(),
                .report = ReportOf(row),
                .reported = Opened(),
                .activity = row.id()};
    // Each case adds the picture, figure and page. Where isThere isn't set it keeps its default of
    // true, and a case without hasDot never has a dot.
    switch (row.activity_type()) {
        case Msg::EActivityType_Quest:
            // Row 1 has a picture and figure of its own; the other quests share theirs.
            event.icon = row.id() == 1 ? "Icons/scroll-golden" : "Icons/star";
            event.hero = row.id() == 1 ? "thistle" : "hazel";
            event.page = "ActivityQuestPage";
            event.hasDot = player.activities->CheckAcitivityQuest(row.id());
            break;
        case Msg::EActivityType_Sell:
            event.icon = "Icons/stall";
            event.hero = "lull";
            event.page = "ActivitySellPage";
            break;
        case Msg::EActivityType_Accumulation:
            event.icon = "Icons/chest";
            event.hero = "old-forge";
            event.page = "AccumulationPage";
            event.isThere = !Build().IsChannelKestova();
            event.hasDot = player.activities->CheckAcitivityQuest(row.id());
            break;
        case Msg::EActivityType_DailyRecharge:
            event.icon = "Icons/diamond";
            event.hero = "grim";
            event.page = "DailyRechargePage";
            // Rookies get the offer of the same page from RookieOffers instead. The two conditions
            // exclude each other, so a player isn't shown both.
            event.isThere =
                Build().IsChannelTarn() && !player.dailyRecharge->IsDailyRechargeRookie();
            event.hasDot = player.dailyRecharge->DailyRechargeActivityRp();
            event.daily = Msg::EDailyRedPointType_DailyRecharge;
            break;
        default:
            // A type without a case here still becomes an Offer, which OnlyThere drops at the end
            // of EventOffers.
            event.isThere = false;
    }
    return event;
}

const char* ContestTitle(Msg::TActivityScoreType contest) {
    switch (contest) {
        case Msg::EActivityScoreType_NormalWheel:
            return "UI_RotaryTableRank";
        case Msg::EActivityScoreType_CampSummon:
            return "UI_CampSummonRank";
        case Msg::EActivityScoreType_HeroMission:
            return "UI_TreasureHuntRank";
        // Also covers 0, when no contest runs; the title is then unused, as EventOffers hides the
        // tab.
        default:
            return "UI_HeroSummonRank";
    }
}

}  // namespace

// Builds the list in two steps: the first four offers decide whether the group exists at all, and
// two more join only if one of those is there. The order of the entries is the order of the tabs.
OfferList RookieOffers() {
    const auto& player = PlayerData::instance();
    const auto& purchases = *player.purchases;
    const auto& quests = *player.quests;
    const auto& welfare = *player.welfare;
    const auto& recharge = *player.dailyRecharge;
    // Every field is worked out here, even for offers that are dropped below. An end comes from
    // EndIn where the source gives seconds left; StarterPurchaseEndAt goes in as it is, being a
    // point in time already.
    const OfferList offers = {
        {.id = "RookieCheckIn",
         .title = GetString("UI_RookieCheckIn"),
         .icon = "Icons/bell",
         .hero = "dawnley",
         .page = "RookieCheckInPage",
         .isThere = welfare.IsRookieCheckInShow(),
         .hasDot = welfare.CheckRookieCheckIn(),
         .function = Msg::EGameFunction_LoginAward},
        {.id = "RookieQuest",
         .title = GetString("UI_RookieQuest"),
         .icon = "Icons/trophy",
         .hero = "pell",
         .page = "RookieQuestPage",
         .isThere = quests.IsRookieQuestShow(),
         .end = EndIn(quests.GetRookieQuestLeftTime()),
         .hasDot = quests.CheckRookieQuest() || quests.CheckRookieQusetScoreRp(),
         .report = "rookie_quest",
         .reported = Opened()},
        {.id = "StarterPurchase",
         .title = GetString("UI_Preference"),
         .icon = "Icons/starter",
         .hero = "orla",
         .page = "StarterPurchasePage",
         .isThere = Build().IsChannelKestova() && purchases.IsStarterPurchaseShow(),
         .end = purchases.StarterPurchaseEndAt,
         .hasDot =
             purchases.CheckStarterPurchase() || IsUnseen(Msg::EDailyRedPointType_StarterSale),
         .daily = Msg::EDailyRedPointType_StarterSale,
         .report = "rookie_recharge",
         .reported = Opened()},
        {.id = "LuxuryStarterPack",
         .title = GetString("UI_LuxuryPack"),
         .icon = "Icons/banner",
         .hero = "count-morrow",
         .page = "LuxuryPackPage",
         .isThere = purchases.IsLuxuryStarterPackShow(),
         .end = EndIn(LuxuryTimeLeft()),
         .hasDot = IsUnseen(Msg::EDailyRedPointType_StarterPack),
         .daily = Msg::EDailyRedPointType_StarterPack,
         .report = "rookie_pack",
         .reported = Opened()}};
    auto there = OnlyThere(offers);
    if (there.empty()) return there;  // those below don't open this group by themselves

    // Added whether it is there or not, as isThere is looked at only in the return below.
    there.push_back({.id = "StarterTenSummon",
                     .title = GetString("UI_RookieSummonTen"),
                     .icon = "Icons/scroll-golden",
                     .hero = "ondelle",
                     .page = "SummonTenPage",
                     .isThere = welfare.IsStarterTenSummonShow(),
                     .end = EndIn(welfare.GetStarterSummonTenLeftTime()),
                     .hasDot = welfare.CheckStarterSummonTenRp()});
    // Leaves the group once the rookie recharge is finished, even if the player still counts as a
    // rookie.
    there.push_back({.id = "DailyRechargeRookie",
                     .title = GetString("UI_DailyRecharge"),
                     .icon = "Icons/diamond",
                     .hero = "bristle",
                     .page = "DailyRechargePage",
                     .isThere = Build().IsChannelTarn() && recharge.IsDailyRechargeRookie() &&
                                !recharge.IsDailyRechargeRookieFinished(),
                     .end = EndIn(recharge.GetDailyRechargeRookieLeftTime()),
                     .hasDot = recharge.DailyRechargeRookieRp(),
                     .daily = Msg::EDailyRedPointType_DailyRecharge});
    // The second pass is for the two offers just added; the first four have been through it.
    return OnlyThere(there);
}

// One tab for each running activity that has a row in the table, then the packs, then the contest.
// Empty while the player hasn't unlocked activities, which hides the last two as well.
OfferList EventOffers() {
    const auto& player = PlayerData::instance();
    const auto& activities = *player.activities;
    if (!player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_Activity)) return {};
    OfferList events;
    // An id that the table doesn't know is skipped, as EventOf needs the row for its title, type
    // and report.
    for (auto& [id, activity] : activities.ActivityList)
        if (const auto row = config::CfgMgr::GetRecordById<Config::activity>(id))
            events.push_back(EventOf(*row));
    // Tabs go by activity id, not by the order of ActivityList. Sorting has to come before the two
    // offers below: their activity is 0, so they would land ahead of rows with positive ids
    // instead of at the end.
    std::ranges::stable_sort(events, {}, &Offer::activity);
    events.push_back({.id = "Packs",
                      .title = GetString("UI_LimitPacKUI"),
                      .icon = "Icons/present",
                      .hero = "isla",
                      .page = "ActivityIapPage",
                      .isThere = Build().IsCanRecharge(),
                      .end = EndOfEvents(),
                      .hasDot = IsUnseen(Msg::EDailyRedPointType_ActivityPack),
                      .daily = Msg::EDailyRedPointType_ActivityPack,
                      .report = "activity_pack",
                      .reported = Opened()});
    // Needs both a contest that runs and a server that hasn't closed the ranking. It has no report
    // and no daily reminder, so opening it tells nothing.
    events.push_back(
        {.id = "Rank",
         .title = GetString(ContestTitle(activities.ActivityType)),
         .icon = "Icons/trophy",
         .hero = "velvet",
         .page = "ActivityRankPage",
         .isThere = activities.ActivityType != 0 && player.GameConf->activityrankclose() == 0,
         .end = EndOfEvents()});
    return OnlyThere(events);
}

}  // namespace ui
