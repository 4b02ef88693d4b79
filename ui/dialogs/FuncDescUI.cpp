#include "ui/dialogs/FuncDescUI.h"

#include <algorithm>

#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"

namespace ui {

using namespace engine;

COMPONENT(FuncDescUI) {}

void FuncDescUI::SetData(std::string_view titleKey, std::string_view textKey) {
    Need<Text>("ObjectBg/Title/Text")->SetKey(titleKey);
    Need<Text>("Content")->SetKey(textKey);
    auto& panel = *Widget::Of(*Need<Node>("ObjectBg"));
    panel.SetHeight(std::clamp(Need<Text>("Content")->ContentHeight(816) + 230, 560.f, 1300.f));
    Need<ScrollView>("View")->SetPosition({0, 1});
}

}  // namespace ui
