/*
 * Opens the line-up editor, in its mythical mode if mythicalCopy isn't 0, and passes it the
 * callback bound to CopyManager.
 */
#include "ui/copies/ChooseTeam.h"

#include "framework/UIManager.h"
#include "ui/formation/ChangeFormationUI_New.h"

namespace ui {

void ChooseTeam(TeamChosen chosen, int32_t mythicalCopy) {
    using Editor = ChangeFormationUI_New;
    framework::UIManager::instance().Show<Editor>()->SetType(
        mythicalCopy ? Editor::EFormationUIType_Mythical : Editor::EFormationUIType_Select,
        {&battle::CopyManager::instance(), std::move(chosen)}, mythicalCopy);
}

}  // namespace ui
