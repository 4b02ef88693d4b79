#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// A page of the hero book has been opened: who it is, and what it gives to all heroes.
class HeroBookActiveUI : public framework::BaseUIForm {
 public:
    HeroBookActiveUI()
        : BaseUIForm({false, framework::UIFormType::PopUp, framework::UIFormShowMode::Normal,
                      framework::AnimType::Normal, framework::UIFormLucenyType::ImPenetrable}) {}
    void SetData(config::RecordRef<Config::heroes_Record> hero);

    void OnCreate() override;
    void OnCloseAsked() override;

 private:
    void Appear();

    engine::Vec3 _gainPlace{0};
};

}  // namespace ui
