#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"
#include "proto/Guild.pb.h"

namespace ui {

// The guilds that a player without one can join.
class GuildBUI : public framework::BaseUIForm {
 public:
    GuildBUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    engine::Routine FindGuilds(std::string name);
    void FillRow(engine::Ref<engine::Node> row, int index);
    engine::Routine Join(int index);

    Msg::GuildFindA _found;
};

}  // namespace ui
