#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"
#include "proto/Guild.pb.h"

namespace Config {
class guild_monster_Record;
}

namespace ui {

// The guild's monster while it is awake. After a fight it opens over the field.
class GuildBossChallengeUI : public framework::BaseUIForm {
 public:
    GuildBossChallengeUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnCloseAsked() override;

 private:
    void ShowHunt();
    void ShowMonster(const Config::guild_monster_Record& monster);
    void ShowHunters();
    void ShowFights();
    void Attack();
    engine::Routine Fight(Msg::GuildMonsterBattleBeginR wish);

    int32_t BossId = 0;
};

}  // namespace ui
