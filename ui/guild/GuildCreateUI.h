#pragma once

#include <string_view>

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"
#include "proto/Guild.pb.h"
#include "ui/guild/JoinGuild.h"

namespace ui {

// Founds a guild, or changes the player's own one.
class GuildCreateUI : public framework::BaseUIForm {
 public:
    GuildCreateUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;
    void OnUpdate() override;
    void OnCloseAsked() override;

    // Of a name or a notice: letters beyond ASCII count twice.
    static int GetLength(std::string_view text);

 private:
    bool IsFounding() const { return _guild.id() == 0; }
    void ShowSettings();
    void ChangePower(int32_t step);
    void WritePower();
    void TakePower(const std::string& text);
    engine::Routine Save();

    Msg::GuildChangeR _guild;  // as it will be
    bool _isSaving = false;
    WayToHall _way;
};

}  // namespace ui
