/*
 * Unless a higher floor overrides it, leaving opens the exit dialog.
 */
#include "framework/Surroundings.h"

#include "framework/UIManager.h"

namespace framework {

void Surroundings::DoExit() {
    UIManager::instance().ShowDialogPromptExit();
}

}  // namespace framework
