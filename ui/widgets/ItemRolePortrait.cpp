/*
 * Draws a head, its frame and a level from ids that are looked up in the config tables. SetData
 * and SetLadderGuard each find a picture, with a fixed name to fall back on, and pass it to Show,
 * which sets the plain look. SetData then lays a special portrait and a frame over that. The red
 * dot, the focus and the grey state are set apart from this, and Show leaves them as they are.
 */
#include "ui/widgets/ItemRolePortrait.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/frame.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/monsters.pb.h"
#include "config/tables/portrait.pb.h"
#include "engine/ui/Button.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/units/HeroData.h"

namespace ui {

using config::CfgMgr;
using framework::Fill;
using framework::XConsts;

COMPONENT(ItemRolePortrait) {}

void ItemRolePortrait::OnCreate() {
    // The lambda reads OnItemClicked at the tap, so a screen may set it at any time after
    // creation.
    Need<engine::Button>("")->clicked.Add(this, [this] { OnItemClicked(); });
}

void ItemRolePortrait::SetData(int32_t _portrait, int32_t hisLevel, int32_t showPortrait,
                               int32_t showFrame) {
    auto hero = CfgMgr::GetRecordById<Config::heroes>(_portrait);
    auto& own = player::PlayerData::instance().RoleHero;
    // Without a record in heroes the picture is that of the player's own unit; before that unit is
    // there, it is the fixed one.
    if (!hero && own) hero = own->Record();
    Show(_portrait, hero ? hero->image() : "主角_0", hisLevel);
    // Must come after Show, which hides ChangePro again. An id without a record, such as 0, keeps
    // the hero's head.
    if (auto portrait = CfgMgr::GetRecordById<Config::portrait>(showPortrait))
        Fill(this)
            .Shown("ImgPortrait", false)
            .Shown("ChangePro", true)
            .Picture("ChangePro", XConsts::KAtlasPortrait, portrait->image());
    if (auto frame = CfgMgr::GetRecordById<Config::frame>(showFrame))
        Fill(this)
            .Picture("ImgBg", XConsts::KAtlasPortrait, frame->image_bg())
            .Picture("frame", XConsts::KAtlasPortrait, frame->image_board());
}

void ItemRolePortrait::SetLadderGuard(int32_t monsterID, int32_t hisLevel) {
    auto monster = CfgMgr::GetRecordById<Config::monsters>(monsterID);
    Show(monsterID, monster ? monster->image() : "战士1_33_2", hisLevel);
}

// In the frame that everybody has.
void ItemRolePortrait::Show(int32_t portrait, std::string_view head, int32_t hisLevel) {
    // The id is kept as it was given, even where the picture comes from elsewhere.
    portraits = portrait;
    level = hisLevel;
    // Sets back both portrait and frame, so an item used for another player doesn't keep what the
    // last one wore.
    Fill(this)
        .Shown("ChangePro", false)
        .Shown("ImgPortrait", true)
        .Picture("ImgPortrait", XConsts::KAtlasHeroIcon, head)
        .Picture("ImgBg", XConsts::KAtlasPortrait, "frame_bg")
        .Picture("frame", XConsts::KAtlasPortrait, "frame_defualt")
        .Shown("Level", hisLevel != 0)
        .Text("Level/Text", std::to_string(hisLevel));
}

void ItemRolePortrait::SetPortraitRP(bool isShow) {
    Fill(this).Shown("Rp", isShow);
}

void ItemRolePortrait::SetIsFocus(bool isFocus) {
    Fill(this).Shown("IsFocus", isFocus);
}

void ItemRolePortrait::SetGrey(bool isGrey) {
    Need<engine::Button>("")->SetGrey(isGrey);
}

}  // namespace ui
