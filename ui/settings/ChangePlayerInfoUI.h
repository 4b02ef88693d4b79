#pragma once

#include "ui/settings/ChangeNameUI.h"

namespace ui {

// Gives the player another name and another head, in one go. The publisher's builds save both here.
class ChangePlayerInfoUI : public ChangeNameUI {
 public:
    // The hero whom the chooser of portraits hands over; 0: none. Opens the form, unless it stands
    // open already or nothing would change.
    static void Take(int32_t portrait);

    void OnCreate() override;

 protected:
    std::string FirstText() const override;
    void ShowPrice() override;
    void AddTo(Msg::ChangePlayerInfoR& wish) const override;
    void OnSaved() override { _head = 0; }

 private:
    void ShowHead();

    int32_t _head = 0;  // chosen; stays until it is saved, also when the form closes
};

}  // namespace ui
