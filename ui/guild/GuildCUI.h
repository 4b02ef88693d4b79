#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"
#include "proto/Guild.pb.h"

namespace ui {

// Who would like to join the player's guild.
class GuildCUI : public framework::BaseUIForm {
 public:
    GuildCUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;
    void OnUpdate() override;

 private:
    engine::Routine AskForApplicants();
    void ShowApplicants();
    void FillRow(engine::Ref<engine::Node> row, int index);
    engine::Routine Decide(int index, Msg::TGuildType decision);

    Msg::GuildApplyA _applicants;
    int32_t _number = 0;  // of them, as the server has told it last
};

}  // namespace ui
