#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace Config {
class mythical_copy_Record;
}

namespace ui {

// The stages of one mythical copy, and the chests that its stars open. After a fight it opens over
// the field, with the copy that it showed before.
class MythicalCopyCustomsUI : public framework::BaseUIForm {
 public:
    MythicalCopyCustomsUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(int32_t copy);  // from 1
    static std::string_view PictureOf(int32_t copy);

    void OnCreate() override;
    void OnOpen() override;
    void OnCloseAsked() override;

 private:
    void ShowStages();
    void ShowChests();
    void FillRow(engine::Ref<engine::Node> row, int index);
    void Challenge(int index);
    void TapChest(int index);
    const player::RecordList<Config::mythical_copy_Record>& Stages() const;
    const player::RecordList<Config::mythical_extra_award_Record>& Chests() const;

    int32_t _copy = 1;
};

}  // namespace ui
