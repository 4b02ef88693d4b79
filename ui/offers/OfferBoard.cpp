/*
 * Shows groups of offers as tabs with one page open. Open, Choose and the group tabs only change
 * state and ask for a redraw; Show then rebuilds all lists, settles the group and the offer, and
 * draws groups, strip and page. OnUpdate reports the open offer afterwards. _chosen is the id to
 * show, _open the offer last drawn and _told the id last reported.
 */
#include "ui/offers/OfferBoard.h"

#include <algorithm>

#include "engine/core/Assets.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "player/PlayerData.h"
#include "player/Reports.h"
#include "player/parts/RedDots.h"
#include "player/parts/Unlocks.h"
#include "ui/offers/ItemWelfareHallTab.h"

namespace ui {

using namespace engine;

COMPONENT(OfferBoard) {
    it.Has("prefersDots", &OfferBoard::prefersDots);
    it.Has("marksOpenGroup", &OfferBoard::marksOpenGroup);
}

void OfferBoard::SetCounter(Ref<TabBar> counter) {
    _counter = counter;
    _counter->chosen.Add(this, [this](int group) {
        _group = group;
        // The chosen offer belongs to the group that is left, so the new one picks its own.
        CloseTab();
    });
}

void OfferBoard::OnCreate() {
    Draw(&OfferBoard::Show);
}

void OfferBoard::Open(std::vector<Group> groups) {
    _groups = std::move(groups);
    _group = 0;
    // Drops a wish made earlier, so Choose has to be called after Open.
    _wanted.clear();
    CloseTab();
}

void OfferBoard::CloseTab() {
    // An empty _open makes the next Show treat its offer as newly opened, and an empty _told lets
    // the group's report go out again. As both are empty, OnUpdate has nothing to tell until Show
    // has run.
    _chosen.clear();
    _told.clear();
    _open = {};
    Redraw();
}

void OfferBoard::Choose(const std::string& offer) {
    // Only a wish until the next Show, which looks it up in fresh lists.
    _wanted = offer;
    Redraw();
}

void OfferBoard::Show() {
    std::vector<OfferList> all;
    for (auto& group : _groups) all.push_back(group.offers());
    const auto hasOffers = [](auto& offers) { return !offers.empty(); };
    const bool isEmpty = std::ranges::none_of(all, hasOffers);
    framework::Fill(this).Shown("Tray", !isEmpty).Shown("Page", !isEmpty);
    shown(isEmpty);
    // Has to return here, as the code below indexes all by _group and needs an offer in it.
    if (isEmpty) return ShowGroups(all);

    TakeWish(all);
    // Moves to the first group that has offers: with sizes 0, 0 and 3, group 0 gives way to 2.
    if (all[_group].empty())
        _group = static_cast<int>(std::ranges::find_if(all, hasOffers) - all.begin());
    const auto& open = ChooseOne(all[_group]);
    // Compared before _open is replaced below.
    const bool isOpened = _open.id != open.id;
    ShowGroups(all);
    ShowStrip(all[_group], isOpened);
    ShowPage(open, isOpened);
    _open = open;
}

void OfferBoard::TakeWish(const std::vector<OfferList>& all) {
    // A wish is used up even if no offer has its id, so it can't take effect in a later draw. If
    // several groups hold the id, the last one wins.
    const auto wanted = std::exchange(_wanted, {});
    for (size_t group = 0; group < all.size(); ++group)
        if (std::ranges::count(all[group], wanted, &Offer::id)) {
            _group = static_cast<int>(group);
            _chosen = wanted;
        }
}

// The chosen one. Once it is gone, another is chosen as if the form opened.
const Offer& OfferBoard::ChooseOne(const OfferList& offers) {
    // Tries the chosen id, then the first dot if prefersDots, then the first offer. The list must
    // not be empty, which Show sees to.
    auto open = std::ranges::find(offers, _chosen, &Offer::id);
    if (open == offers.end() && prefersDots) open = std::ranges::find(offers, true, &Offer::hasDot);
    if (open == offers.end()) open = offers.begin();
    _chosen = open->id;
    return *open;
}

// Once the player sees it.
void OfferBoard::OnUpdate() {
    if (_open.id != _told) Tell();
}

void OfferBoard::Tell() {
    auto& player = player::PlayerData::instance();
    const auto& group = _groups[_group];
    // An empty _told marks the first offer since CloseTab, so moving between tabs doesn't report
    // the group again. This has to stand before _told is set.
    if (_told.empty() && !group.report.empty())
        player::Reports::Current().SendEvent(group.report, {});
    _told = _open.id;
    for (auto function : {group.function, _open.function})
        if (function) player.unlocks->KnowNewFunction(function);
    if (!_open.report.empty()) player::Reports::Current().SendEvent(_open.report, _open.reported);
    if (_open.daily && player.redDots->CheckDailyRedPoint(_open.daily))
        player.redDots->DailyRPChecked(_open.daily);
}

void OfferBoard::ShowGroups(const std::vector<OfferList>& all) {
    if (!_counter) return;
    // Toggles are matched to groups by position, so there must be at least as many toggles as
    // groups.
    const auto tabs = _counter->Host().AllBelow<Toggle>();
    const bool areSeveral =
        std::ranges::count_if(all, [](auto& offers) { return !offers.empty(); }) > 1;
    for (size_t group = 0; group < all.size(); ++group) {
        const bool isOpen = static_cast<int>(group) == _group;
        const bool hasDot = std::ranges::any_of(all[group], &Offer::hasDot);
        // A single group with offers needs no tabs, so all are hidden. The open group shows its
        // dot only if marksOpenGroup is set.
        framework::Fill(tabs[group].Get())
            .Shown("", areSeveral)
            .Shown("RedDot", hasDot && (!isOpen || marksOpenGroup));
    }
    _counter->Choose(_group);
}

void OfferBoard::ShowStrip(const OfferList& offers, bool isOpened) {
    const auto tabs = Need<Node>("Tabs");
    framework::FillRows(tabs, "UIForm/ItemWelfareHallTab", offers,
                        [&](const Ref<Node>& row, const Offer& offer) {
                            auto tab = row->Need<ItemWelfareHallTab>("");
                            tab->SetData(offer, offer.id == _chosen);
                            tab->SetLast(&offer == &offers.back());
                            // Copies the id, as the offers live only until Show returns.
                            tab->OnTabChange = {this, [this, id = offer.id] { Choose(id); }};
                            tab->ended = {this, &OfferBoard::Redraw};
                        });
    if (!isOpened) return;  // the strip stays where the player has moved it
    // The new rows need their places before the strip can scroll to them.
    Layout::Rebuild(*tabs);
    // With its neighbours, or nobody would know of them.
    const size_t open = std::ranges::find(offers, _chosen, &Offer::id) - offers.begin();
    // The open tab comes last, so that it ends up in view even if its neighbours don't fit. For
    // tab 0, open - 1 wraps to a huge number and fails the check below.
    for (size_t tab : {open + 1, open - 1, open})
        if (tab < offers.size())
            Need<ScrollView>("Strip")->Show(*tabs->Child(tab)->Need<Widget>(""));
}

void OfferBoard::ShowPage(const Offer& offer, bool isOpened) {
    // Pages are kept by template, so offers with the same template share one and SetOffer runs at
    // each draw. If creating it fails the entry stays empty, and the next draw tries again.
    auto& page = _pages[offer.page];
    if (!page)
        if (auto node =
                Assets::Create(std::string("UIForm/Offers/") + offer.page, Need<Node>("Page")))
            page = node->Get<OfferPage>();
    for (auto& [name, other] : _pages)
        if (other) other->Host().SetActive(other == page);
    if (page) page->SetOffer(offer, isOpened);
}

}  // namespace ui
