/*
 * Picks the dialog by count: one object opens the single form, two or more open the list, and an
 * empty vector opens nothing.
 */
#include "ui/gains/GainScreens.h"

#include "framework/UIManager.h"
#include "ui/gains/GainObjectMultipleUI.h"
#include "ui/gains/GainObjectOneUI.h"

namespace ui {

void GainScreens::ShowGained(const std::vector<Msg::LootObject>& objects) {
    auto& forms = framework::UIManager::instance();
    if (objects.size() == 1) forms.Show<GainObjectOneUI>()->SetData(objects.front());
    if (objects.size() > 1) forms.Show<GainObjectMultipleUI>()->SetData(objects);
}

}  // namespace ui
