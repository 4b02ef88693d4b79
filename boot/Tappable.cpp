/*
 * Finds out what a tap would reach, and turns names into nodes and points for a finger. Both
 * directions ask the input system's own hit test at a node's middle instead of trusting that a
 * shown node can be tapped. The names it writes are made so that the search by name finds the same
 * node in its form again.
 */
#include "boot/Tappable.h"

#include <fmt/core.h>

#include <ranges>

#include "engine/core/Scenes.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Control.h"
#include "engine/ui/HitTest.h"
#include "engine/ui/Input.h"
#include "engine/ui/Text.h"
#include "engine/ui/TouchListener.h"
#include "framework/BaseUIForm.h"
#include "ui/city/TownUI.h"

namespace boot {

using namespace engine;
using framework::BaseUIForm;

namespace {

// The node must have a widget; MiddleOf checks this before it calls.
Vec2 Middle(const Node& node) {
    return Widget::Of(node)->ScreenArea().Center();
}

// Below the form: as short as it may be to find this node and no other.
std::string NameIn(const Node& form, const Node& node) {
    std::string name = node.Name();
    // Parents are put in front until the search in the form yields this very node. If "Btn" finds
    // the one in Row1 first, the one in Row2 becomes "Row2/Btn".
    for (auto above = node.Parent(); above && above != &form; above = above->Parent()) {
        if (form.Find(name, Search::ShownOnly) == &node) break;
        name = above->Name() + "/" + name;
    }
    return name;
}

std::string LineOf(const Node& node) {
    const auto form = node.Above<BaseUIForm>();
    std::string line;
    if (form) line = form->FormName();
    // A form that takes taps itself is written with its name alone.
    if (!form || &form->Host() != &node)
        line += (form ? "/" : "") + NameIn(form ? form->Host() : Engine::Current().Root(), node);
    const Vec2 middle = Middle(node);
    // Heights are counted from the bottom on the screen but from the top in the line: on a screen
    // 1000 high, 300 is written as 700.
    line += fmt::format(" {:.0f} {:.0f}", middle.x, Screen::Size().y - middle.y);
    const auto text = node.Below<Text>(Search::ShownOnly);
    return text ? line + " \"" + text->GetText() + "\"" : line;
}

}  // namespace

std::vector<Ref<Node>> Tappable::All() {
    std::vector<Ref<Node>> found;
    const Rect screen{0, 0, Screen::Size().x, Screen::Size().y};
    const auto add = [&](Node& node) {
        const Vec2 middle = Middle(node);
        // What is off the screen or covered at its middle is left out, as the click would go to
        // another node.
        if (screen.Contains(middle) && Input::WhoIsClicked(middle) == &node)
            found.emplace_back(&node);
    };
    const auto& root = Engine::Current().Root();
    for (auto& control : root.AllBelow<Control>(Search::ShownOnly)) add(control->Host());
    for (auto& listener : root.AllBelow<TouchListener>(Search::ShownOnly)) add(listener->Host());
    // A town finds out by itself which of its signs was meant.
    for (auto& town : root.AllBelow<ui::TownUI>(Search::ShownOnly))
        for (auto& sign : town->Need<Node>("Signs")->Children())
            if (const auto hit = HitTest::At(Middle(*sign)); hit && hit->Above<ui::TownUI>())
                found.push_back(sign);
    return found;
}

std::string Tappable::Names() {
    std::string names;
    for (auto& node : All()) names += LineOf(*node) + "\n";
    return names;
}

const Node& Tappable::Find(std::string_view name) {
    const auto forms = Engine::Current().Root().AllBelow<BaseUIForm>(Search::ShownOnly);
    // From the last form to the first, so that the topmost one with such a node wins.
    for (auto& form : std::views::reverse(forms)) {
        if (form->IsClosing()) continue;
        std::string_view below = name;
        // "MailUI/BtnClaimAll" is sought as "BtnClaimAll" within MailUI, while the other forms are
        // searched for the whole name.
        if (name.starts_with(form->FormName() + "/"))
            below.remove_prefix(form->FormName().size() + 1);
        if (const auto node = form->Host().Find(below, Search::ShownOnly)) return *node;
    }
    // Nodes outside the forms are sought last.
    const auto node = Scenes::Find(name);
    if (!node) throw Error("it isn't there");
    return *node;
}

Vec2 Tappable::MiddleOf(std::string_view name) {
    const auto& node = Find(name);
    if (!Widget::Of(node)) throw Error("it has no place on the screen");
    const Vec2 middle = Middle(node);
    const auto hit = HitTest::At(middle);
    if (!hit) throw Error("nothing takes a tap there");
    // The hit may be a part of the node, such as a label on a button, or something around it that
    // takes the tap in its place. Anything else covers it.
    if (!hit->IsBelow(node) && !node.IsBelow(*hit)) throw Error("{} lies above it", hit->Path());
    return middle;
}

}  // namespace boot
