#pragma once

#include <string_view>

#include "engine/core/Node.h"

namespace framework {

// Sets what the nodes of a form or a row show, by their names or paths:
//
//     Fill(row).Text("Label", mail.title()).Shown("RedDot", mail.isnew()).Bar("Bar", 0.4f);
//
// A node or component that isn't there throws Error naming the template and the path.
class Fill {
 public:
    explicit Fill(const engine::Ref<engine::Node>& top) : _top(top) {}
    explicit Fill(const engine::Component* component) : _top(&component->Host()) {}

    Fill& Text(std::string_view path, std::string_view text);
    Fill& Color(std::string_view path, const engine::Color& color);
    // By the names of XConsts, or by atlas and name.
    Fill& Picture(std::string_view path, std::string_view atlas, std::string_view name);
    Fill& Shown(std::string_view path, bool shown);
    // A button and its like: works and looks so, or neither.
    Fill& Usable(std::string_view path, bool usable);
    // From 0 to 1, or as much of a whole; empty where there is nothing to reach.
    Fill& Bar(std::string_view path, float value);
    Fill& Bar(std::string_view path, double done, double whole);

 private:
    engine::Ref<engine::Node> _top;
};

}  // namespace framework
