#pragma once

#include "framework/FormPart.h"
#include "ui/offers/Offer.h"

namespace ui {

// A tab of a strip that scrolls sideways: an offer, or a notice.
class ItemWelfareHallTab : public framework::FormPart {
 public:
    void SetData(const Offer& offer, bool isChosen);
    void SetDataForNoticeBoardUI(const std::string& titleKey, bool isChosen);
    void SetLast(bool isLast);  // no line parts it from a neighbour

    engine::Callback<> OnTabChange;  // the player has chosen it
    engine::Callback<> ended;        // the time of its offer

    void OnCreate() override;

 private:
    void ShowTime(int64_t end);

    int64_t _end = 0;
};

}  // namespace ui
