#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// The college: the five best teach, and whoever takes a seat has the level of the fifth.
class HeroCollegeMainUI : public framework::BaseUIForm {
 public:
    HeroCollegeMainUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowTeachers();
    void ShowSeats();
    void FillSeat(engine::Ref<engine::Node> cell, int index);

    void Tap(int index);
    void ChooseStudent(int32_t seat);
    void AskToLeave(const player::HeroRef& hero, int32_t seat);
    void SetHero(int64_t heroID, bool isAdd, int32_t seat);

    void AskForSeat();
    engine::Routine OpenSeat(bool useVrmb);
};

}  // namespace ui
