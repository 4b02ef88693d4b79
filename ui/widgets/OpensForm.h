#pragma once

#include <string>

#include "engine/core/Component.h"

namespace ui {

// Put on a button or toggle that does nothing but open a form. A form that isn't there yet is a
// line to the player.
class OpensForm : public engine::Component {
 public:
    void SetForm(const std::string& form) { _form = form; }
    void OnCreate() override;

 private:
    void Open();

    std::string _form;
};

}  // namespace ui
