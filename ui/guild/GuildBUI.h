/*
 * Declares the form that finds guilds and offers them for joining, with coroutines for what needs
 * the server.
 */
#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"
#include "proto/Guild.pb.h"
#include "ui/guild/JoinGuild.h"

namespace ui {

// The guilds that a player without one can join.
class GuildBUI : public framework::BaseUIForm {
 public:
    GuildBUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;
    void OnUpdate() override { _way.Watch(); }

 private:
    // By value, so that the coroutine has its own copy whatever becomes of the caller's string.
    engine::Routine FindGuilds(std::string name);
    void FillRow(engine::Ref<engine::Node> row, int index);
    engine::Routine Join(int index);

    // The last answer that arrived; row indices count into its list.
    Msg::GuildFindA _found;
    WayToHall _way;
};

}  // namespace ui
