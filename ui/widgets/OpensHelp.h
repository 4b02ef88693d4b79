#pragma once

#include <string>

#include "engine/core/Component.h"

namespace ui {

// Put on a help button: opens FuncDescUI with two texts.
//     <use template="Kit/HelpButton"><OpensHelp title="UI_Forge" text="UI_ForgeHelp"/></use>
class OpensHelp : public engine::Component {
 public:
    std::string title, text;  // keys
    void OnCreate() override;
};

}  // namespace ui
