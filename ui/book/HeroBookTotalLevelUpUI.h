#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// The whole hero book has reached its next chapter, which strengthens everybody.
class HeroBookTotalLevelUpUI : public framework::BaseUIForm {
 public:
    HeroBookTotalLevelUpUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // What the book gave before, as HeroBook::HeroBookPropertyByBook.
    void SetData(const player::Properties& before);

    void OnCreate() override;
    void OnCloseAsked() override;
};

}  // namespace ui
