/*
 * Fills a title and a text by their keys and resets the scroll position, so no text opens half
 * read.
 */
#include "ui/dialogs/FuncDescUI.h"

#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"

namespace ui {

using namespace engine;

COMPONENT(FuncDescUI) {}

void FuncDescUI::SetData(std::string_view titleKey, std::string_view textKey) {
    Need<Text>("ObjectBg/Title/Text")->SetKey(titleKey);
    Need<Text>("Content")->SetKey(textKey);
    Need<ScrollView>("View")->SetPosition({0, 1});
}

}  // namespace ui
