#pragma once

#include <memory>
#include <vector>

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"
#include "ui/guild/JoinGuild.h"

namespace ui {

// A guild and its members. In the player's own he manages it, and into another one he can go.
class GuildAUI : public framework::BaseUIForm {
 public:
    GuildAUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // What is known of it already, then what the server says.
    void ShowOwnGuild();
    // The last one that was fetched. asked: as whoever opens it knows the guild, for joining it.
    void ShowOtherGuild(const Msg::GuildBaseInfo& asked);

    void OnCreate() override;
    void OnOpen() override;
    void OnUpdate() override { _way.Watch(); }

 private:
    void ShowGuild();
    void ShowNotice(const std::string& notice);
    void ShowMembers(int32_t level);
    void FillMember(engine::Ref<engine::Node> row, int index);
    void ChooseMember(int index);

    engine::Routine Leave();
    engine::Routine Join();
    void OpenSettings();

    std::shared_ptr<const Msg::GuildAllA> _guild;       // none: the own one, as it is known
    std::shared_ptr<const Msg::GuildBaseInfo> _asked;   // none in the own guild
    std::vector<const Msg::GuildMemberInfo*> _members;  // those who are there first
    WayToHall _way;
};

}  // namespace ui
