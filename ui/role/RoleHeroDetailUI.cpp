/*
 * Draws the player's unit with its level, stars and names on a half page, and leads to the titles.
 * OnCreate binds the button, the drawing and the red dot; ShowTitles decides what a tap does.
 */
#include "ui/role/RoleHeroDetailUI.h"

#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/Titles.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "ui/widgets/ItemKnight.h"
#include "ui/widgets/ItemStarH.h"

namespace ui {

using player::PlayerData;

COMPONENT(RoleHeroDetailUI) {}

void RoleHeroDetailUI::OnCreate() {
    HalfPageUI::OnCreate();
    OnClick("BtnTitle", &RoleHeroDetailUI::ShowTitles);
    Draw(&RoleHeroDetailUI::Show);
    Dot("BtnTitle/RedDot", player::Dots::Titles);
}

void RoleHeroDetailUI::Show() {
    auto& player = PlayerData::instance();
    const auto& role = *player.RoleHero;
    auto card = Need<ItemKnight>("Card");
    card->SetData(role.StaticID(), player.PlayerInfo->level());
    // StarPos below shows the stars, so the card leaves its own out.
    card->SetIsStar(false);
    Need<ItemStarH>("StarPos")->SetStar(role.Star());
    framework::Fill(this).Text("TextPlayerName", player.Name()).Text("TextTitle", role.GetName());
}

void RoleHeroDetailUI::ShowTitles() {
    // Without a valid title there is only a tip and no form.
    if (PlayerData::instance().titles->GetValidTitleNum() > 0)
        OpenUIForm("DesignationUI");
    else
        framework::TipsMgr::ShowTips(framework::GetString("UI_TitleWarn"));
}

}  // namespace ui
