#pragma once

#include <string>
#include <utility>

#include "player/AwardState.h"
#include "player/Records.h"

namespace player {

// What the player bought and may buy, and the awards that come with it.
class Purchases {
 public:
    Records<std::string, Msg::IapInfo> IapInfoMap;                   // all that was ever bought
    engine::OrderedMap<std::string, int32_t> IapPackActivationList;  // timed offer to its start
    std::vector<bool> IapPkgGetState;                                // by step of the funds

    int32_t StarterPackBoughtAt = 0, StarterPackBoughtAt1 = 0, StarterPackBoughtAt2 = 0;
    Flags StarterPackAwardGet, StarterPackAwardGet1, StarterPackAwardGet2;  // day to claimed
    int32_t StarterPurchaseEndAt = 0;
    Flags StarterPurchaseDay;       // days on which something was bought
    Flags StarterPurchaseAwardGet;  // number of such days to claimed
    Flags VipAwardGet, VipPackBought;

    void Fill(const Msg::GetPlayerDataA& msg);  // at each login

    // Everything that a purchase brings: its result comes here, whoever received it
    // (PurchaseResult.cpp).
    void DealIapA(const Msg::IapA& msg);

    // What was bought of a type of products (Msg::TIapType), and buying all of it anew.
    std::vector<Kept<Msg::IapInfo>> PurchasesOf(int32_t productType) const;
    void AllowAgain(int32_t productType);
    // How often a product can still be bought, of so many times in its day, week or month.
    int32_t TimesLeft(const std::string& productID, int32_t limit) const;
    void AllowAgain(const std::string& productID);

    int32_t GetIapLeftTime(const std::string& productID) const;

    // ---- the one offer that comes up by itself at the next quiet moment (PackOffers.cpp)
    std::string iapPackToShow;  // its product id; empty: none
    std::string TakeOffer() { return std::exchange(iapPackToShow, {}); }
    void CheckIapToShowWhenEnterGame();
    void OfferAfterStage(int32_t passedCopy);

    bool IsLuxuryStarterPackShow() const;

    // ---- funds: bought once, paid step by step as the player gets on
    AwardState StateOf(const Config::iap_package_Record& step) const;
    bool IsIapPkgAllGet(const std::string& productID) const;
    bool CheckIapPkgGetState(const std::string& productID) const;

    bool IsStarterPackUnlock(int32_t index) const;
    bool IsStarterPackBought() const;
    bool CheckStartPackAward(int32_t index) const;
    bool CheckStartPackAward() const;
    bool IsStarterPackAwardAllGet() const;

    bool IsStarterPurchaseShow() const;
    bool CheckStarterPurchase() const;
    int32_t StarterPurchaseDays() const;  // on which something was bought

    int32_t GetGainFreeVrmbLeftTime() const;
    bool CheckVipAward() const;
    bool IsIgnoreAd() const;

 private:
    void CountPurchaseDay();
    void UnlockStarterPacks(const std::string& productID, float rmbBefore, float rmb);
};

}  // namespace player
