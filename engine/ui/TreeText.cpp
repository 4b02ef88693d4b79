/*
 * Writes a node tree as indented text, one line for each node. Add walks the tree from parent to
 * children, and LineOf joins the name, place, component types, text and what becomes of taps.
 */
#include "engine/ui/TreeText.h"

#include <cmath>

#include "engine/core/TypeName.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Text.h"

namespace engine {
namespace {

std::string PlaceOf(const Widget& widget) {
    auto canvas = widget.Host().Above<Canvas>();
    const float scale = canvas ? canvas->Scale() : 1;
    const Rect area = widget.ScreenArea();
    std::string text;
    // Screen places count from the bottom, so Y is turned round: on a screen 1920 high, an area at
    // 200 with height 100 begins 1620 from the top, or 810 in the units of a canvas with scale 2.
    for (float number : {area.x, Screen::Size().y - area.y - area.height, area.width, area.height})
        text += " " + std::to_string(std::lround(number / scale));
    return text;
}

bool HearsClicks(const Node& node) {
    for (auto& component : node.Components()) {
        auto handler = dynamic_cast<const TouchHandler*>(component.get());
        if (handler && handler->Hears() & TouchHandler::Clicks) return true;
    }
    return false;
}

std::string TapsOf(const Node& node, const Widget& widget) {
    if (!HearsClicks(node)) return "";
    // The centre stands for the whole widget: one that is covered just at an edge still counts as
    // taking its taps.
    auto taken = Input::WhoIsClicked(widget.ScreenArea().Center());
    if (taken == &node) return ", takes taps";
    return ", " + (taken ? taken->Path() : "nobody") + " takes its taps";
}

std::string LineOf(const Node& node) {
    std::string line = node.Name();
    auto widget = Widget::Of(node);
    if (widget) line += PlaceOf(*widget);
    for (auto& component : node.Components())
        if (component.get() != widget) line += " " + TypeName(typeid(*component));
    if (auto text = node.Get<Text>()) line += " \"" + text->GetText() + "\"";
    // Hidden nodes end here, before anyone is asked who would get their taps.
    if (!node.IsShown()) return line + ", hidden";
    return widget ? line + TapsOf(node, *widget) : line;
}

void Add(const Node& node, const std::string& indent, std::string& text) {
    text += indent + LineOf(node) + "\n";
    for (auto& child : node.Children()) Add(*child, indent + "  ", text);
}

}  // namespace

std::string TreeText(const Node& top) {
    std::string text;
    Add(top, "", text);
    return text;
}

}  // namespace engine
