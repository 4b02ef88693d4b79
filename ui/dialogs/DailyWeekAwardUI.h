#pragma once

#include "framework/BaseUIForm.h"
#include "ui/widgets/AwardGrid.h"

namespace ui {

// What a chest holds that can't be opened yet, or was opened before.
//     Show<DailyWeekAwardUI>()->SetData(config::AwardsOf(*row), chest);
class DailyWeekAwardUI : public framework::BaseUIForm {
 public:
    DailyWeekAwardUI() : BaseUIForm(framework::UIType::Label()) {}
    template <class Objects>
    void SetData(const Objects& awards, const engine::Ref<engine::Node>& chest) {
        Need<AwardGrid>("objGrid")->SetData(awards);
        PlaceAt(*chest);
    }

    void OnCreate() override;

 private:
    void PlaceAt(const engine::Node& chest);
};

}  // namespace ui
