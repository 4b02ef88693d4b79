#pragma once

#include <string>

#include "framework/BaseUIForm.h"

namespace ui {

// The server's news: a tab for each, and its text.
class NoticeBoardUI : public framework::BaseUIForm {
 public:
    NoticeBoardUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // Opens at this title's tab, else at the one that was shown last.
    void SetData(const std::string& title = "");

    void OnCreate() override;
    void OnOpen() override;

 private:
    void Choose(const std::string& title);
    void ShowNotices();
    void OnLinkClick(const std::string& address);
    void StaySilent(bool on);

    std::string _noticeTitle;
};

}  // namespace ui
