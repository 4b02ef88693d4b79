/*
 * Counts the pages that are open and gives them the back key.
 */
#include "ui/practice/PhonePage.h"

#include "engine/ui/Input.h"

namespace ui {

void PhonePage::OnCreate() {
    ++_shown;
    Host().SurviveSceneChanges();
    engine::Input::Get().back.Add(this, &PhonePage::OnBack);
}

}  // namespace ui
