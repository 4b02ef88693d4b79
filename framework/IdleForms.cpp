/*
 * Looks regularly through three layers for forms that are not open, notes when each was first seen
 * so, and destroys one when its time is up. The time counts from that first look, not from the
 * closing itself.
 */
#include "framework/IdleForms.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"
#include "framework/UIManager.h"

namespace framework {

using namespace engine;

COMPONENT(IdleForms) {}

namespace {

bool HoldsWishes(const Node& form) {
    // Any text counts, and any dropdown whose value isn't 0.
    return std::ranges::any_of(form.AllBelow<InputField>(),
                               [](auto& field) { return !field->GetText().empty(); }) ||
           std::ranges::any_of(form.AllBelow<Dropdown>(), [](auto& one) { return one->Value(); });
}

}  // namespace

void IdleForms::OnCreate() {
    Every(1, [this] { LookAround(); });
}

void IdleForms::LookAround() {
    const auto& forms = UIManager::instance();
    // A form opened again loses its entry, so its next wait begins at zero.
    std::erase_if(_hidden, [&](const Hidden& one) { return !one.form || forms.IsOpen(one.form); });
    for (auto& layer : {forms.trans_Normal, forms.trans_PopUp, forms.trans_Label}) {
        for (size_t i = 0; i < layer->ChildCount(); ++i) {
            const auto form = layer->Child(i)->Get<BaseUIForm>();
            if (form && !forms.IsOpen(form) && !std::ranges::count(_hidden, form, &Hidden::form))
                _hidden.push_back({form, Clock::GameTime()});
        }
    }

    for (auto& [form, since] : _hidden) {
        if (Clock::GameTime() - since < KMinutes * 60) continue;
        // Past 300 seconds the form goes, and the return leaves other due forms to later looks.
        // One that holds wishes waits another 300.
        if (!HoldsWishes(form->Host())) return form->Host().Destroy();
        since = Clock::GameTime();
    }
}

}  // namespace framework
