/*
 * Lets the player choose one of five languages. OnOpen switches on the toggle of the stored one;
 * Save reads the toggles, asks for confirmation, then stores the choice, refreshes the texts and
 * tells the server.
 */
#include "ui/settings/LanguageUI.h"

#include "config/XPlayerPrefs.h"
#include "engine/ui/Language.h"
#include "framework/Confirmed.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "proto/Notices.pb.h"

namespace ui {

using namespace engine;
using namespace framework;
using config::LanguageManager;
using config::XPlayerPrefs;

COMPONENT(LanguageUI) {}

void LanguageUI::OnCreate() {
    BaseUIForm::OnCreate();
    // The order is the numbering: a toggle's place plus one is the language's number in the
    // settings and in LanguageType, so en is 1 and kr is 5.
    for (auto code : {"en", "cn", "tw", "ja", "kr"}) {
        SelectTog.push_back(Need<Toggle>(code));
        Language::UseBelow(SelectTog.back()->Host(), code);  // each name in its own letters
    }
    OnClick("BtnSave", &LanguageUI::Save);
}

void LanguageUI::OnOpen() {
    BaseUIForm::OnOpen();
    ShowStoredLanguage();
}

void LanguageUI::ShowStoredLanguage() {
    SelectTog[static_cast<size_t>(XPlayerPrefs::instance().RecordLanguage() - 1)]->SetOn(true);
}

int32_t LanguageUI::GetCurTab() const {
    for (size_t i = 0; i < SelectTog.size(); ++i)
        if (SelectTog[i]->IsOn()) return static_cast<int32_t>(i + 1);
    return 0;
}

Routine LanguageUI::Save() {
    CurLanguageIndex = GetCurTab();
    // 0 means that no toggle is on.
    if (CurLanguageIndex == 0 || CurLanguageIndex == LanguageManager::instance().LanguageType)
        co_return;
    // If the player declines, the toggle goes back to the stored language.
    if (!co_await Confirmed(GetString("UI_ChangeLanguage"), GetString("UI_LanguageTittle")))
        co_return ShowStoredLanguage();
    XPlayerPrefs::instance().SetRecordLanguage(CurLanguageIndex);
    // Set before RefreshLanguage, so that the texts are fetched in the new language.
    LanguageManager::instance().LanguageType =
        static_cast<LanguageManager::TLanguageType>(CurLanguageIndex);
    UIManager::instance().RefreshLanguage();
    UINotificationCenter::Instance().PostNotification(NotificationMsg::PlayerInfoChange);
    Msg::SyncChangeLanguage notice;
    notice.set_language(CurLanguageIndex);
    net::MainClient::instance().WriteMsg(notice);
    CloseUIForm();
}

}  // namespace ui
