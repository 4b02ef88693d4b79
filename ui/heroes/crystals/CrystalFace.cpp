/*
 * Fills in a crystal's picture, name, stars and properties from its table row and its own figures.
 * SetData looks the row up by level and stops before it touches the form if there is none.
 */
#include "ui/heroes/crystals/CrystalFace.h"

#include "config/MessageExtend.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/crystal.pb.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/units/HeroData.h"
#include "proto/Records.pb.h"
#include "ui/widgets/ItemStarH.h"

namespace ui {

using framework::XConsts;

COMPONENT(CrystalFace) {}

namespace {

// As a hero who wears it would tell.
std::string PropertiesOf(const Msg::CrystalInfo& crystal) {
    // HeroData writes the property text, so a throwaway hero is made who has just this crystal;
    // the copy leaves the caller's message alone.
    auto wearer = std::make_shared<Msg::HeroInfo>();
    *wearer->mutable_crystal() = crystal;
    return player::HeroData(wearer).GetStringCrystalProperty();
}

}  // namespace

void CrystalFace::SetData(const Msg::CrystalInfo& crystal) {
    const auto row = config::CfgMgr::GetRecordById<Config::crystal>(crystal.level());
    if (!row) return;
    framework::Fill(this)
        .Picture("Quality", XConsts::KAtlasCommon, XConsts::KQualityBgSpriteName[row->quality()])
        .Picture("Quality/Icon", XConsts::KAtlasCrystal, row->icon())
        .Text("Plate/Name", config::MessageExtend::GetCrystalName(*row))
        .Color("Plate/Name", XConsts::KQualityColor[row->quality()])
        .Text("Properties", PropertiesOf(crystal));
    Need<ItemStarH>("Stars")->SetStar(row->star());
}

}  // namespace ui
