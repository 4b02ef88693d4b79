#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

namespace ui {

// A tab of the notice board.
class ItemWelfareHallTab : public engine::Component {
 public:
    void SetDataForNoticeBoardUI(const std::string& titleKey);
    const std::string& NoticeTitle() const { return _noticeTitle; }
    // Turns it on, and tells so also when it was on already.
    void Choose();
    engine::Callback<> OnTabChange;  // it was turned on

    void OnCreate() override;

 private:
    std::string _noticeTitle;
};

}  // namespace ui
