/*
 * Finds the picture of a game function in a fixed table and puts it into ImgIcon.
 */
#include "spare/ItemNewFunction.h"

#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "proto/Enums.pb.h"

namespace spare {

using framework::XConsts;

COMPONENT(ItemNewFunction) {}

namespace {

// An entry without an atlas takes the one of the main UI, so only pictures from elsewhere have to
// name theirs.
struct Picture {
    Msg::TGameFunction function;
    std::string_view name, atlas = XConsts::KAtlasMainUI;
};
constexpr Picture KPictures[] = {
    {Msg::EGameFunction_DailyQuest, "日常任务"},
    {Msg::EGameFunction_LimitTask, "限时任务"},
    {Msg::EGameFunction_LoginAward, "签到"},
    {Msg::EGameFunction_HeroMisssion, "任务"},
    {Msg::EGameFunction_EventCopy, "副本"},
    {Msg::EGameFunction_Challenge, "地牢"},
    {Msg::EGameFunction_Arena, "竞技场"},
    {Msg::EGameFunction_HeroAdvance, "升星塔"},
    {Msg::EGameFunction_CampSummon, "英雄雕像"},
    {Msg::EGameFunction_Alchemy, "炼金-一箱金币", XConsts::KAtlasCommon},
    {Msg::EGameFunction_Wheel, "转盘"},
    {Msg::EGameFunction_City, "主城图标"},
};

}  // namespace

void ItemNewFunction::SetDate(Msg::TGameFunction gameFunction) {
    // The search runs on after a match, so a function should stand in the table once; with two
    // entries the later picture would win.
    for (auto& [function, name, atlas] : KPictures)
        if (function == gameFunction) framework::Fill(this).Picture("ImgIcon", atlas, name);
}

}  // namespace spare
