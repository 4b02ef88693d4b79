#pragma once

#include <string>
#include <vector>

#include "framework/BaseUIForm.h"
#include "ui/notices/ItemWelfareHallTab.h"

namespace ui {

// The server's news: a tab for each, and its text.
class NoticeBoardUI : public framework::BaseUIForm {
 public:
    NoticeBoardUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // Opens at this title's tab, else at the one that was shown last.
    void SetData(const std::string& title = "");

    void OnCreate() override;
    void OnOpen() override;
    void RefreshLanguageString() override { FillTabs(); }

 private:
    size_t FillTabs();  // answers how many notices there are
    void ShowNotice(const std::string& title);
    void OnLinkClick(const std::string& address);
    void OnClickEjectTogChange(bool on);

    std::string _noticeTitle;
    std::vector<engine::Ref<ItemWelfareHallTab>> _tabList;
};

}  // namespace ui
