#pragma once

#include <vector>

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"

namespace Msg {
class GuildMonsterBoss;
}

namespace ui {

// The prize drum: each fallen monster of the guild has one prize for each member.
class GuildCopyBossAwardUI : public framework::BaseUIForm {
 public:
    GuildCopyBossAwardUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowTabs();
    void ShowAward();
    void ShowPrizes(const Msg::GuildMonsterBoss* monster);
    void ShowWinners(const Msg::GuildMonsterBoss* monster);
    void Mark(int slot);  // none: -1
    engine::Routine DrawPrize();
    engine::Routine Spin(int won);

    int32_t Chosen() const;  // the monster's id
    int _tab = 0;
    bool _isSpinning = false;
    std::vector<std::string> _winners, _won;
};

}  // namespace ui
