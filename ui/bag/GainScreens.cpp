/*
 * Picks the form for what was gained: one object gets its own, several share one, and an empty
 * list opens none.
 */
#include "ui/bag/GainScreens.h"

#include "framework/UIManager.h"
#include "ui/bag/GainObjectMultipleUI.h"
#include "ui/bag/GainObjectOneUI.h"

namespace ui {

void GainScreens::ShowGained(const std::vector<Msg::LootObject>& objects) {
    auto& forms = framework::UIManager::instance();
    if (objects.size() == 1) forms.Show<GainObjectOneUI>()->SetData(objects.front());
    if (objects.size() > 1) forms.Show<GainObjectMultipleUI>()->SetData(objects);
}

}  // namespace ui
