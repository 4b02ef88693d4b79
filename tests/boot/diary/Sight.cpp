/*
 * Answers what can be seen and reached on the screen by walking the node tree and asking Input.
 * Shown collects the visible nodes that match, and Dots uses it to find the red dots. Behind
 * climbs from a dot to the button it belongs to, with CanBeTapped as the test at each step.
 */
#include "tests/boot/diary/Sight.h"

#include <algorithm>

#include "engine/draw/Screen.h"
#include "engine/ui/Control.h"
#include "engine/ui/Input.h"
#include "engine/ui/Text.h"
#include "framework/BaseUIForm.h"

using namespace engine;

namespace sight {

// A hidden node ends the search in its branch. Parents come before their children, and the
// starting node itself isn't tested.
Nodes Shown(const Node& below, const std::function<bool(const Node&)>& isMeant) {
    Nodes found;
    for (auto& child : below.Children()) {
        if (!child->IsShown()) continue;
        if (isMeant(*child)) found.push_back(child);
        std::ranges::copy(Shown(*child, isMeant), std::back_inserter(found));
    }
    return found;
}

Nodes Dots(const Node& below) {
    return Shown(below, [](auto& node) { return node.Source() == "Kit/RedDot"; });
}

Ref<Node> Behind(const Node& dot) {
    constexpr int KSteps = 4;
    auto owner = dot.Parent();
    if (const auto more = owner->Find("BtnMore", Search::ShownOnly)) owner = more;
    // Stops at the form, so that a whole page is never taken for the button, and after four steps
    // at the latest.
    for (int step = 0; step < KSteps && owner && !owner->Get<framework::BaseUIForm>(); ++step) {
        if (CanBeTapped(*owner)) return owner;
        owner = owner->Parent();
    }
    return nullptr;
}

Vec2 MiddleOf(const Node& node) {
    return Widget::Of(node)->ScreenArea().Center();
}

bool IsOnScreen(const Node& node) {
    return Rect{0, 0, Screen::Size().x, Screen::Size().y}.Contains(MiddleOf(node));
}

bool CanBeTapped(const Node& node) {
    if (!Widget::Of(node) || !IsOnScreen(node)) return false;
    const auto hears = Input::WhoIsClicked(MiddleOf(node));
    // The click may land on a part of the node, such as its label, or on something that contains
    // it; both count as reaching it.
    return hears && (hears->IsBelow(node) || node.IsBelow(*hears));
}

bool IsGrey(const Node& node) {
    const auto control = node.Get<Control>();
    return control && (!control->IsInteractable() || control->IsGrey());
}

std::string TextsOf(const Node& node, size_t most) {
    std::string all;
    for (auto& text : node.AllBelow<Text>(Search::ShownOnly)) {
        if (text->GetText().empty()) continue;
        all += (all.empty() ? "" : " | ") + std::string(text->GetText());
        // Checked after adding, so the last text is kept whole and the result may be longer than
        // the limit.
        if (all.size() > most) break;
    }
    std::ranges::replace(all, '\n', ' ');
    return all;
}

}  // namespace sight
