#include "player/Screens.h"

#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "proto/Records.pb.h"

namespace player {

void Screens::Show(std::string_view form) {
    framework::UIManager::instance().ShowUIForms(form);
}

void Screens::Close(std::string_view form) {
    framework::UIManager::instance().CloseUIForms(form);
}

void Screens::ShowErrDialog(Msg::TErrorCode err) {
    framework::TipsMgr::ShowErrDialog(err);
}

void Screens::ShowTips(const std::string& text) {
    framework::TipsMgr::ShowTips(text);
}

void Screens::ShowGained(const std::vector<Msg::LootObject>& objects) {
    framework::TipsMgr::ShowObjectTips(objects);
}

}  // namespace player
