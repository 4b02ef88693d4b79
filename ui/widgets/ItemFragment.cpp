/*
 * Draws a fragment by its type: a certain hero's with his portrait, the others with a common
 * picture and a sign for camp or class. SetData starts from the signs for a wholly random fragment
 * and overrides what the type or the hero's row knows better. The four values are kept for the
 * getters.
 */
#include "ui/widgets/ItemFragment.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/draw/Material.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "proto/Records.pb.h"
#include "ui/widgets/HeroQuality.h"
#include "ui/widgets/ItemStarH.h"

namespace ui {

using framework::Fill;
using framework::XConsts;

COMPONENT(ItemFragment) {}

void ItemFragment::SetData(int32_t fragmentType, int32_t param, int32_t star, int32_t num) {
    _fragmentType = fragmentType;
    _param = param;
    _star = star;
    _num = num;
    // Null for the random types and also for a hero without a row; the latter then looks like a
    // wholly random fragment.
    auto hero = fragmentType == Msg::EFragmentType_Hero
                    ? config::CfgMgr::GetRecordById<Config::heroes>(param)
                    : nullptr;
    std::string_view sign = "无", frame = "小卡框_碎片品质随机";
    if (hero) {
        // The row's stars win over the star argument, so Star() may differ from what the caller
        // passed.
        _star = hero->star();
        sign = XConsts::KCampSpriteName[hero->camp()];
        frame = HeroQuality(*hero).fragment;
        Fill(this).Picture("ImageIcon", XConsts::KAtlasHeroIcon, hero->image());
    } else if (fragmentType == Msg::EFragmentType_ClassesRandom) {
        // param is an index here, as for the camp below, so it must lie within the table.
        sign = XConsts::KClassesSpriteName[param];
    } else if (fragmentType == Msg::EFragmentType_CampRandom) {
        sign = XConsts::KCampSpriteName[param];
    } else if (fragmentType == Msg::EFragmentType_Random && param == 1) {
        frame = "小卡框_碎片品质橙";
    }
    Fill(this)
        .Shown("ImageIcon", hero != nullptr)
        .Shown("ImageCommon", !hero)
        .Picture("ImageCamp", XConsts::KAtlasCommon, sign)
        .Text("TextNum", num ? std::to_string(num) : "");
    // With an empty name the frame keeps its earlier picture.
    if (!frame.empty()) Fill(this).Picture("ImageCampSP", XConsts::KAtlasCommon, frame);
    Need<ItemStarH>("StarPos")->SetStar(_star);
    // A reused widget may still have the shine from before.
    SetShiny(false);
}

void ItemFragment::SetGrey(bool isGrey) {
    Need<engine::Button>("")->SetGrey(isGrey);
}

void ItemFragment::SetIsFocus(bool focus) {
    Fill(this).Shown("IsFocus", focus);
}

void ItemFragment::SetShiny(bool shiny) {
    for (auto image : {"ImageCampSP", "ImageIcon"})
        Need<engine::Image>(image)->SetMaterial(shiny ? engine::Material::Shared("Shine")
                                                      : nullptr);
}

}  // namespace ui
