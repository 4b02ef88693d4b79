/*
 * Fills the stats and skills of the player's unit and opens the armour form from a button, whose
 * function must be unlocked first. The two red dots follow LeaderStar and LeaderArmour.
 */
#include "ui/role/RoleSheet.h"

#include "framework/BaseUIForm.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "proto/Enums.pb.h"
#include "ui/basics/Unlocked.h"
#include "ui/heroes/HeroStats.h"
#include "ui/widgets/HeroSkills.h"

namespace ui {

using player::PlayerData;

COMPONENT(RoleSheet) {}

void RoleSheet::OnCreate() {
    OnClick("BtnArmorLevelUp", [] {
        if (UnlockedOrTold(Msg::EGameFunction_RoleArmorUpgrade))
            framework::BaseUIForm::OpenUIForm("RoleArmorLevelUpUI");
    });
    Draw(&RoleSheet::Show);
    Dot("BtnStarUp/RedDot", player::Dots::LeaderStar);
    Dot("BtnArmorLevelUp/RedDot", player::Dots::LeaderArmour);
}

void RoleSheet::Show() {
    const auto& role = PlayerData::instance().RoleHero;
    // Without a unit the parts keep what they showed before.
    if (!role) return;
    Need<HeroStats>("Stats")->SetData(role);
    Need<HeroSkills>("GridSkills")->SetData(role);
}

}  // namespace ui
