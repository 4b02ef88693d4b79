/*
 * Shows a portrait, a frame or a title, each in its own group of nodes. SetData turns on the group
 * that fits the type, hides the other two and fills the pictures from that type's table. It also
 * takes off the selection and red point of a title, so SetTitleState and SetTitleRp belong after
 * it; grey stays as it was.
 */
#include "ui/widgets/ItemObjectPortrait.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/frame.pb.h"
#include "config/tables/portrait.pb.h"
#include "config/tables/title.pb.h"
#include "engine/ui/Button.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "proto/Records.pb.h"

namespace ui {

using config::CfgMgr;
using framework::Fill;
using framework::XConsts;

COMPONENT(ItemObjectPortrait) {}

void ItemObjectPortrait::SetData(Msg::TObjectType objectType, int32_t id) {
    ID = id;
    SetTitleState(false);
    SetTitleRp(false);
    // Any other type leaves all three groups hidden.
    Fill(this)
        .Shown("ObjPortrait", objectType == Msg::EObject_PortraitSpecial)
        .Shown("ObjFrame", objectType == Msg::EObject_PortraitFrame)
        .Shown("ObjTitle", objectType == Msg::EObject_Title);
    if (objectType == Msg::EObject_PortraitSpecial) {
        // Without a row the picture that the node already has stays; the same goes for frames.
        if (auto row = CfgMgr::GetRecordById<Config::portrait>(id))
            Fill(this).Picture("ImgPortrait", XConsts::KAtlasPortrait, row->image());
    } else if (objectType == Msg::EObject_PortraitFrame) {
        if (auto row = CfgMgr::GetRecordById<Config::frame>(id))
            Fill(this)
                .Picture("ImgFrameBg", XConsts::KAtlasPortrait, row->image_bg())
                .Picture("ImgFrame", XConsts::KAtlasPortrait, row->image_board());
    } else if (objectType == Msg::EObject_Title) {
        constexpr int32_t KPlain = 1;
        const auto row = CfgMgr::GetRecordById<Config::title>(id);
        // A title without a row still gets a ground, that of quality 1, but its picture is hidden
        // so that no earlier title shows through.
        Fill(this)
            .Picture("ImgQualityBg", XConsts::KAtlasCommon,
                     XConsts::KQualityBgSpriteName[row ? row->quality() : KPlain])
            .Shown("ImgTitle", bool(row));
        if (row) Fill(this).Picture("ImgTitle", XConsts::KAtlasPortrait, row->image());
    }
}

void ItemObjectPortrait::SetTitleState(bool IsSelect) {
    Fill(this).Shown("titleSelect", IsSelect);
}

void ItemObjectPortrait::SetTitleRp(bool IsSelect) {
    Fill(this).Shown("titleRp", IsSelect);
}

void ItemObjectPortrait::SetGrey(bool isGrey) {
    Need<engine::Button>("")->SetGrey(isGrey);
}

}  // namespace ui
