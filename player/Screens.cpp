#include "player/Screens.h"

#include "engine/core/Log.h"
#include "framework/UIManager.h"
#include "proto/Enums.pb.h"

namespace player {
namespace {

Screens theFrameworks;
Screens* theScreens = &theFrameworks;

}  // namespace

void Screens::Show(std::string_view form) {
    framework::UIManager::instance().ShowUIForms(form);
}

void Screens::Close(std::string_view form) {
    framework::UIManager::instance().CloseUIForms(form);
}

void Screens::ShowErrDialog(Msg::TErrorCode err) {
    engine::Log::Error("the server refused: " + Msg::TErrorCode_Name(err));
}

void Screens::ShowTips(const std::string& text) {
    engine::Log::Info(text);
}

Screens& Screens::Current() {
    return *theScreens;
}

void Screens::SetCurrent(Screens* screens) {
    theScreens = screens ? screens : &theFrameworks;
}

}  // namespace player
