/*
 * Shows what a star-up asks for in one slot and how many heroes are chosen for it. SetData stores
 * the demand and then clears the choice through SetSelected, which draws the slot anew. With
 * nothing chosen the slot shows the demand itself, otherwise the first chosen hero; the count and
 * the greying follow.
 */
#include "spare/ItemStarUpMaterial.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "proto/Enums.pb.h"

namespace spare {

using framework::Fill;
using framework::XConsts;

COMPONENT(ItemStarUpMaterial) {}

// By camp.
constexpr framework::PictureTable KGrounds{{"人物碎片底板_万能", "人物底板_水", "人物底板_火",
                                            "人物底板_木", "人物底板_光", "人物底板_暗"}};

void ItemStarUpMaterial::SetInit() {
    Fill(this).Shown("NodeCommon", false).Text("TextCount", "??").Text("TextReq", "/??");
}

void ItemStarUpMaterial::SetData(const config::StarUpMaterial& wanted, int32_t count,
                                 int32_t index) {
    _wanted = wanted;
    _wantedCount = count;
    _index = index;
    // The mark of the former content goes out here; whoever wants it calls SetRPShow after
    // SetData.
    SetRPShow(false);
    SetSelected({});
}

void ItemStarUpMaterial::SetSelected(const std::vector<int32_t>& heroes) {
    _chosen = static_cast<int32_t>(heroes.size());
    Fill(this).Shown("NodeCommon", true);
    if (heroes.empty())
        ShowWanted();
    else
        ShowHero(heroes.front());
    // This must follow the pictures: greying replaces the ImgBg that was just set, and setting
    // that picture again is what undoes it.
    ShowCount();
}

// One kind of hero has a face; heroes of a camp have only its sign.
void ItemStarUpMaterial::ShowWanted() {
    if (_wanted.type == Msg::EHeroStarUpMaterialType_Hero) return ShowHero(_wanted.param);
    Fill(this)
        .Shown("ImgIcon", false)
        .Shown("ImgPortrait", true)
        .Picture("ImgCamp", XConsts::KAtlasCommon, XConsts::KCampSpriteName[_wanted.camp])
        .Picture("ImgBg", XConsts::KAtlasCommon, KGrounds[_wanted.camp]);
}

void ItemStarUpMaterial::ShowHero(int32_t staticID) {
    const auto hero = config::CfgMgr::GetRecordById<Config::heroes>(staticID);
    // An id without a record leaves the former pictures, while the count is still brought up to
    // date.
    if (!hero) return;
    Fill(this)
        .Shown("ImgIcon", true)
        .Shown("ImgPortrait", false)
        .Picture("ImgIcon", XConsts::KAtlasHeroIcon, hero->image())
        .Picture("ImgCamp", XConsts::KAtlasCommon, XConsts::KCampSpriteName[hero->camp()])
        .Picture("ImgBg", XConsts::KAtlasCommon, KGrounds[hero->camp()]);
}

void ItemStarUpMaterial::ShowCount() {
    Fill(this)
        .Text("TextCount", std::to_string(_chosen))
        .Text("TextReq", "/" + std::to_string(_wantedCount));
    // With 3 wanted, a choice of 2 is grey and one of 3 is not.
    SetGrey(_chosen != _wantedCount);
}

void ItemStarUpMaterial::SetGrey(bool isGrey) {
    Need<engine::Image>("ImgIcon")->SetGrey(isGrey);
    if (isGrey) Fill(this).Picture("ImgBg", XConsts::KAtlasCommon, XConsts::KVCampBgSpriteName[0]);
}

void ItemStarUpMaterial::SetRPShow(bool shown) {
    Fill(this).Shown("RP", shown);
}

}  // namespace spare
