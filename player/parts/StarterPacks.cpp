// The part of Purchases that greets newcomers: packs and purchases that pay for several days.
#include "player/parts/StarterPacks.h"

#include <algorithm>

#include "config/GameConfigManager.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "player/parts/Purchases.h"
#include "player/parts/RedDots.h"
#include "player/parts/ServerTime.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Purchases.pb.h"

using config::GameConfigManager;

namespace player {
namespace {

// Two sets of rules meet in these functions. On this channel all three packs count, each with its
// own threshold in money; elsewhere the checks for bought packs and several-day purchases apply.
bool IsMakersChannel() {
    return GameConfigManager::instance().IsChannelTarn();
}

// The keys are days and the values tell whether the gift was taken; lastDay itself is included.
// With day 1 taken and day 2 open, lastDay 1 gives false and lastDay 2 gives true. A day without
// an entry is never claimable.
bool HasClaimable(const Flags& awards, int32_t lastDay) {
    return std::ranges::any_of(
        awards, [&](auto& entry) { return entry.first <= lastDay && !entry.second; });
}

// An empty map counts as fully claimed, since no entry speaks against it.
bool AreAllClaimed(const Flags& awards) {
    return std::ranges::all_of(awards, [](auto& entry) { return entry.second; });
}

// The result points into the settings and must not be kept longer than they are. It is null for a
// day without an entry.
template <class Gifts>
const Msg::LootObjectList* GiftsOf(const Gifts& gifts, int32_t day) {
    const auto entry = proto::EntryOf(gifts, day);
    return entry ? &entry->value() : nullptr;
}

// -1: it opens later.
int32_t DaysSinceOpened(int32_t index) {
    // The index goes straight into the array of members, so it must be 0 to 2 here; callers have
    // to see to that.
    const auto& player = PlayerData::instance();
    const int32_t openedAt = (*player.purchases).*KStarterPackBoughtAt[index];
    return player.serverTime->GetCurrentTimestamp() < openedAt
               ? -1
               : player.serverTime->GetDayFromTime(openedAt);
}

}  // namespace

// Any index other than 0 and 1 ends at the third pack, without a check.
const Msg::LootObjectList* StarterPackGifts(int32_t index, int32_t day) {
    const auto& conf = *PlayerData::instance().GameConf;
    return index == 0   ? GiftsOf(conf.starterpackaward(), day)
           : index == 1 ? GiftsOf(conf.starterpackaward1(), day)
                        : GiftsOf(conf.starterpackaward2(), day);
}

// Taken is asked first and wins over the calendar. Day 1 needs 0 days since the opening, day 3
// needs 2; a pack that opens later yields -1, which leaves even day 1 locked.
AwardState StarterPackState(int32_t index, int32_t day) {
    if (((*PlayerData::instance().purchases).*KStarterPackAwardGet[index]).Get(day))
        return AwardState::Taken;
    return DaysSinceOpened(index) >= day - 1 ? AwardState::Ready : AwardState::Locked;
}

// Counted from the last daily update: for a pack opened today, day 3 is due 2 days after it. One
// opened two days ago gives 0 for day 3, the update itself. A pack that opens later is reckoned as
// if it opened today.
int64_t StarterPackDueAt(int32_t index, int32_t day) {
    const int64_t days = day - 1 - std::max(DaysSinceOpened(index), 0);
    return PlayerData::instance().PlayerInfo->lastdailyupdate() + days * ServerTime::KSecondsOfDay;
}

// The maker's channel opens them by money spent, the others by the first purchase and the VIP
// level.
bool Purchases::IsStarterPackUnlock(int32_t index) const {
    // Needed because the thresholds of an unknown index would be those of the third pack.
    if (index < 0 || index >= KStarterPacks) return false;
    auto& info = *PlayerData::instance().PlayerInfo;
    auto& thresholds = StarterPackThresholds(index);
    // The first threshold is money spent; an empty list keeps the pack locked instead of reading
    // past its end.
    if (IsMakersChannel()) return !thresholds.empty() && info.accumulatedrmb() >= thresholds[0];
    if (index == 0) return info.accumulatedrmb() > 0;
    // The second threshold is the VIP level, stored as a float like the money and made whole for
    // the comparison. A list with fewer than two values never unlocks the pack.
    return thresholds.size() > 1 && info.viplevel() >= Whole(thresholds[1]);
}

bool Purchases::IsStarterPackBought() const {
    return !IsMakersChannel() &&
           IapInfoMap.Has(GameConfigManager::instance().StarterPackProductID) &&
           StarterPackBoughtAt != 0;
}

// A pack opened today is 0 days old, so 1 is added to get its day 1. The unlock check also keeps a
// wrong index away from the arrays and must stay in front.
bool Purchases::CheckStartPackAward(int32_t index) const {
    return IsStarterPackUnlock(index) &&
           HasClaimable(this->*KStarterPackAwardGet[index],
                        PlayerData::instance().serverTime->GetDayFromTime(
                            this->*KStarterPackBoughtAt[index]) +
                            1);
}

bool Purchases::CheckStartPackAward() const {
    if (IsMakersChannel())
        return CheckStartPackAward(0) || CheckStartPackAward(1) || CheckStartPackAward(2);
    return IsStarterPackBought() &&
           HasClaimable(StarterPackAwardGet,
                        PlayerData::instance().serverTime->GetDayFromTime(StarterPackBoughtAt));
}

// The second and third pack matter on the maker's channel only. A pack without entries counts as
// claimed.
bool Purchases::IsStarterPackAwardAllGet() const {
    return AreAllClaimed(StarterPackAwardGet) &&
           (!IsMakersChannel() ||
            (AreAllClaimed(StarterPackAwardGet1) && AreAllClaimed(StarterPackAwardGet2)));
}

// ---------------------------------------------------------------- purchases on several days

bool Purchases::IsStarterPurchaseShow() const {
    return PlayerData::instance().serverTime->GetCurrentTimestamp() < StarterPurchaseEndAt;
}

// Counts the days marked true, wherever they lie: days 1 and 3 marked and day 2 not makes 2.
int32_t Purchases::StarterPurchaseDays() const {
    return static_cast<int32_t>(
        std::ranges::count_if(StarterPurchaseDay, [](auto& entry) { return entry.second; }));
}

// The daily red dot is enough by itself. Otherwise an award must be untaken, within the number of
// purchase days and present in the settings: with 2 such days, awards 1 and 2 qualify but 3 does
// not.
bool Purchases::CheckStarterPurchase() const {
    if (IsMakersChannel() || !IsStarterPurchaseShow()) return false;
    auto& player = PlayerData::instance();
    if (player.redDots->CheckDailyRedPoint(Msg::EDailyRedPointType_StarterSale)) return true;
    auto& awards = std::as_const(*player.GameConf).newplayerpayaward();
    return std::ranges::any_of(StarterPurchaseAwardGet, [&](auto& entry) {
        return !entry.second && entry.first <= StarterPurchaseDays() &&
               proto::EntryOf(awards, entry.first);
    });
}

ACCEPTED(NewPlayerPayGetA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_Iap);
    // The answer holds the state of all awards, so the map is replaced as a whole rather than
    // marked for one day.
    player.purchases->StarterPurchaseAwardGet = proto::ToMap(msg.newplayerpaygets());
    Reports::Current().SendEvent("rookie_recharge", {"gain_award", msg.day()});
}

}  // namespace player
