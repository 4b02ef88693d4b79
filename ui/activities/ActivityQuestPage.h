#pragma once

#include "ui/offers/OfferPage.h"

namespace Msg {
class ActivityQuestInfo;
}

namespace ui {

// An event with quests. Some begin anew once all have been claimed.
class ActivityQuestPage : public OfferPage {
 public:
    void OnCreate() override;

 private:
    void OnOpened() override;
    void ShowQuests();

    std::vector<Msg::ActivityQuestInfo> _quests;
};

}  // namespace ui
