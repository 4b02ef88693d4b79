#pragma once

#include <map>

#include "framework/FormPart.h"
#include "ui/offers/OfferPage.h"
#include "ui/widgets/TabBar.h"

namespace ui {

// Offers as tabs in a strip, above the page of the one that is open: Form/Offers. Where they form
// groups, each group has a tab of the form's counter.
class OfferBoard : public framework::FormPart {
 public:
    struct Group {
        OfferList (*offers)();
        std::string report = {};           // the event that tells of its opening
        Msg::TGameFunction function = {};  // isn't new any more once it is open
    };
    // As the form opens: with the first group that has something.
    void Open(std::vector<Group> groups);
    // Of any group. One that isn't there changes nothing.
    void Choose(const std::string& offer);

    engine::Callback<bool> shown;  // whether there is nothing

    bool prefersDots = false;     // it opens with the first tab that has a dot, else with the first
    bool marksOpenGroup = false;  // with a dot, like the others
    void SetCounter(engine::Ref<TabBar> counter);
    void OnCreate() override;
    void OnUpdate() override;

 private:
    void CloseTab();
    void Show();
    void TakeWish(const std::vector<OfferList>& all);
    const Offer& ChooseOne(const OfferList& offers);
    void Tell();
    void ShowGroups(const std::vector<OfferList>& all);
    void ShowStrip(const OfferList& offers, bool isOpened);
    void ShowPage(const Offer& offer, bool isOpened);

    std::vector<Group> _groups;
    engine::Ref<TabBar> _counter;
    int _group = 0;
    std::string _wanted, _chosen, _told;  // by id; what has been told is that it was opened
    Offer _open;                          // as it was drawn last
    std::map<std::string, engine::Ref<OfferPage>> _pages;
};

}  // namespace ui
