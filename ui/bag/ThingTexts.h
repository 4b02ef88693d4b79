#pragma once

#include <string>

namespace Msg {
enum TObjectType : int;
}

namespace ui {

// The keys of a thing's name and of what is told of it.
struct ThingTexts {
    std::string name, desc;
};

// For kinds of which there is only one thing, like gold.
ThingTexts TextsOf(Msg::TObjectType kind);

}  // namespace ui
