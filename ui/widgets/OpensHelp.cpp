/*
 * Shows its node on creation, and on each tap opens FuncDescUI with the two keys that the layout
 * gave.
 */
#include "ui/widgets/OpensHelp.h"

#include "engine/ui/Button.h"
#include "framework/UIManager.h"
#include "ui/dialogs/FuncDescUI.h"

namespace ui {

COMPONENT(OpensHelp) {
    it.Has("title", &OpensHelp::title);
    it.Has("text", &OpensHelp::text);
}

void OpensHelp::OnCreate() {
    Host().SetActive(true);
    Need<engine::Button>("")->clicked.Add(this, [this] {
        framework::UIManager::instance().Show<FuncDescUI>()->SetData(title, text);
    });
}

}  // namespace ui
