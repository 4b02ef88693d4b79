#pragma once

#include <string>
#include <vector>

#include "player/Reports.h"
#include "proto/Enums.pb.h"

namespace ui {

// What the player is offered for a while or for good: a tab, and a page of its own. The rows stand
// in StoreOffers.cpp, EventOffers.cpp and TriggerPacks.cpp, in the order of their tabs.
struct Offer {
    std::string id;     // of its product, if there is one, else a name
    std::string title;  // as it is shown
    std::string icon;
    const char* hero = "";  // the figure that offers it
    const char* page = "";  // the template of an OfferPage
    bool isThere = true;
    int64_t end = 0;  // by the server's clock; 0: none is shown
    bool hasDot = false;
    Msg::TGameFunction function{};    // isn't new any more once the tab has been open
    Msg::TDailyRedPointType daily{};  // this reminder is over for today once the tab has been open
    std::string report;               // the event that tells of its opening; empty: none
    std::vector<player::Reports::Value> reported;
    int32_t activity = 0;  // of the table activity; 0: none
};
using OfferList = std::vector<Offer>;

// ---- the store
OfferList LimitedOffers();
OfferList LastingOffers();
// ---- packs for what the player has just achieved
OfferList TriggerPacks();
// ---- events
OfferList RookieOffers();
OfferList EventOffers();

// Whether a tab of any of them has a dot.
bool AnyWaits(std::initializer_list<OfferList (*)()> groups);

// ---- for the tables of offers
OfferList OnlyThere(OfferList offers);
int64_t EndIn(int32_t seconds);  // 0 if it is over
bool IsUnseen(Msg::TDailyRedPointType daily);
// A product's: its reminder and report come from its kind.
Offer Sold(const std::string& product, Offer offer);

}  // namespace ui
