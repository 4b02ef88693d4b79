/*
 * Draws one row of the statistics, either a unit with its head and three bars or an empty place.
 * Both ways pass through ShowSide, which picks the half to show and the background of the side.
 */
#include "ui/battle/FightDatas.h"

#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "ui/widgets/ItemHero.h"
#include "ui/widgets/ItemKnight.h"

namespace ui {

using battle::StatisticsUnit;
using framework::Fill;
using framework::Number;
using framework::XConsts;

COMPONENT(FightDatas) {}

void FightDatas::SetData(const StatisticsUnit& unit, const StatisticsUnit& most, bool isMine) {
    ShowSide(isMine, true);
    ShowHead(unit);
    ShowValue("damageBar", "damageText", unit.damage, most.damage);
    ShowValue("healingBar", "healingText", unit.heal, most.heal);
    ShowValue("damageTakenBar", "damageTakenText", unit.suffer, most.suffer);
}

void FightDatas::NoneDataSet(bool isMine) {
    ShowSide(isMine, false);
}

void FightDatas::ShowSide(bool isMine, bool isThere) {
    // Both halves are set on each call, so a row that was empty can take a unit later, and the
    // other way round.
    Fill(this)
        .Shown("HaveData", isThere)
        .Shown("NoneData", !isThere)
        .Picture("", XConsts::KAtlasCommon, isMine ? "战斗数据_列表蓝背景" : "战斗数据_列表红背景")
        .Picture("NoneData", XConsts::KAtlasCommon,
                 isMine ? "战斗数据_蓝色无数据" : "战斗数据_红色无数据");
}

void FightDatas::ShowHead(const StatisticsUnit& unit) {
    using enum StatisticsUnit::Type;
    const bool isRole = unit.unitType == Role;
    // Only a Role is drawn by the knight's widget. Heroes and both kinds of monsters share the
    // hero's, and differ in the method that looks up their staticID.
    Fill(this).Shown("itemKnight", isRole).Shown("itemHero", !isRole);
    auto hero = Need<ItemHero>("itemHero");
    switch (unit.unitType) {
        case Role:
            return Need<ItemKnight>("itemKnight")->SetData(unit.staticID, 0);
        case Hero:
            return hero->SetData(0, unit.staticID);
        case Monster:
            return hero->SetDataMonster(unit.staticID);
        case GuildMonster:
            return hero->SetDataGuildMonster(unit.staticID);
    }
}

void FightDatas::ShowValue(std::string_view bar, std::string_view text, int32_t value,
                           int32_t most) {
    // The bar is relative and the text is not: 300 where the best has 1200 fills a quarter, yet
    // reads as 300.
    Fill(this).Bar(bar, value, most).Text(text, Number(value));
}

}  // namespace ui
