#pragma once

#include <string>

#include "engine/core/Component.h"

namespace ui {

// Put on a help button: opens FuncDescUI with two texts. Pages have one that is hidden until then:
//     <in path="Beam/BtnHelp"><OpensHelp title="UI_DialExplainTitle" text="UI_DialExplain"/></in>
class OpensHelp : public engine::Component {
 public:
    std::string title, text;  // keys
    void OnCreate() override;
};

}  // namespace ui
