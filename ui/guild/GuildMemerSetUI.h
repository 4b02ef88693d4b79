#pragma once

#include <memory>
#include <vector>

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"

namespace Msg {
class GuildMemberInfo;
}

namespace ui {

// What the player can do with another member of his guild, beside his row.
class GuildMemerSetUI : public framework::BaseUIForm {
 public:
    GuildMemerSetUI() : BaseUIForm(framework::UIType::Label()) {}
    void BuildMemberMenu(const Msg::GuildMemberInfo& member, const engine::Ref<engine::Node>& row);

    void OnCreate() override;

    struct Entry;

 private:
    void ShowEntries();
    void Choose(int index);
    engine::Routine Decide(const Entry* entry, std::shared_ptr<const Msg::GuildMemberInfo> member);

    std::shared_ptr<const Msg::GuildMemberInfo> _member;
    engine::Ref<engine::Node> _row;
    std::vector<const Entry*> _entries;
};

}  // namespace ui
