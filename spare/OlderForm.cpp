/*
 * Sets the click handler of a node found by its name; if there is no such node, nothing is bound.
 */
#include "spare/OlderForm.h"

#include "spare/EventTriggerListener.h"

namespace spare {

void OlderForm::RigisterButtonObjectEvent(std::string_view button, std::function<void()> click) {
    if (auto node = Host().Find(button))
        EventTriggerListener::Get(*node).onClick = std::move(click);
}

}  // namespace spare
