#pragma once

#include <string>

#include "player/AwardState.h"
#include "ui/widgets/AwardGrid.h"

namespace ui {

// What is given for a number that grows: its name, how far it is, the awards and their button. On
// the template Form/ClaimRow; whoever claims it binds "ReceiveBtn".
class ClaimRow : public engine::Component {
 public:
    template <class Objects>
    void SetData(const std::string& title, const std::string& progress, const Objects& awards,
                 player::AwardState state) {
        Show(title, progress, state);
        Need<AwardGrid>("AwardPos")->SetData(awards);
    }

 private:
    void Show(const std::string& title, const std::string& progress, player::AwardState state);
};

}  // namespace ui
