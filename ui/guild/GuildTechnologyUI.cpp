/*
 * Shows the guild lessons of each class and lets the player learn the next one or reset a class.
 * _classesType is the class on view: a tap on a star changes it and redraws, and the buttons act
 * on it. SetData draws everything anew from the player's data and the config table, so Learn and
 * Reset need only call Redraw after the server's answer. AskForReset works out what comes back and
 * leaves the question to another form, which calls Reset on confirmation.
 */
#include "ui/guild/GuildTechnologyUI.h"

#include <algorithm>

#include "config/LanguageManager.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/technology.pb.h"
#include "engine/core/Lists.h"
#include "framework/ConstantTable.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/parts/Technology.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "ui/guild/GuildTechnologyHeroInfoUI.h"
#include "ui/guild/GuildTechnologyResetUI.h"
#include "ui/widgets/CanPay.h"
#include "ui/widgets/ItemRolePortrait.h"
#include "ui/widgets/Motions.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/PropertyIcon.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using config::LuaFunc;
using framework::Fill;
using framework::GetString;
using framework::TipsMgr;
using framework::UIManager;
using framework::XConsts;
using player::PlayerData;

COMPONENT(GuildTechnologyUI) {}

namespace {

// The first and last class of a range that is walked number by number; each number in it needs a
// Star node, and each after the first a Line node as well.
constexpr int32_t KLeader = Msg::EClassesType_Role, KLast = Msg::EClassesType_Priest;

const player::Technology& Lessons() {
    return *PlayerData::instance().technology;
}

// The leader's level is kept apart from the map that holds those of the other classes.
int32_t LevelOf(int32_t classes) {
    return classes == KLeader ? Lessons().TechnologyRoleLevel()
                              : Lessons().TechnologyMap().Get(classes);
}

// The record's id is the level. It holds the price of going up from that level and the bonus of
// having reached it.
auto Lesson(int32_t level) {
    return CfgMgr::GetRecordById<Config::technology>(level);
}

// Null when the table has no further level, which is how the rest of the code knows that a class
// is at its end.
auto NextLesson(int32_t level) {
    return Lesson(player::Counted(level, 1));
}

std::string Percent(float bonus) {
    return config::Format("+{0:F1}%", bonus);
}

std::string PropertyOf(int32_t type) {
    // The range check keeps an unknown type from reading outside KPropertyName; such a type gets
    // an empty name.
    return type > 0 && type <= Msg::THeroPropertyType_MAX
               ? std::string(GetString(XConsts::KPropertyName[type]))
               : "";
}

// What a level brings to a class: "Health +2.4%".
std::string BonusOf(const Config::technology_Record& lesson, int32_t classes) {
    // The record's lists start with class 1 at index 0, hence classes - 1.
    return PropertyOf(ShownAt(lesson.pro_type(), classes - 1)) + " " +
           Percent(ShownAt(lesson.pro_num(), classes - 1));
}

std::string StarOf(int32_t classes) {
    return "Star" + std::to_string(classes);
}

}  // namespace

void GuildTechnologyUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<PriceLabel>("OwnCoins")->SetOwned(Msg::EObject_GuildCoin);
    // Each handler keeps its own copy of classes; a reference would outlive the loop's variable.
    for (int32_t classes = KLeader; classes <= KLast; ++classes)
        OnClick(StarOf(classes), [this, classes] {
            _classesType = classes;
            Redraw();
        });
    OnClick("ActionBtn", &GuildTechnologyUI::Learn);
    OnClick("ResetBtn", &GuildTechnologyUI::AskForReset);
    OnClick("BtnInfo", [this] {
        UIManager::instance().Show<GuildTechnologyHeroInfoUI>()->SetData(_classesType,
                                                                         Need<Node>("BtnInfo"));
    });
    Draw(&GuildTechnologyUI::SetData);
}

void GuildTechnologyUI::OnOpen() {
    BaseUIForm::OnOpen();
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_Technology);
    // Each opening starts with this class, whichever was on view before.
    _classesType = Msg::EClassesType_Hunter;
    // Stays hidden until Learn has something to announce.
    Fill(this).Shown("LevelUp", false);
}

// ---------------------------------------------------------------- what it shows

void GuildTechnologyUI::SetData() {
    Fill(this).Text("Total", std::string(GetString("UI_TechnologyTotleLv")) + ": " +
                                 std::to_string(Lessons().TechnologyTotalLevel()));
    ShowStars();
    ShowBonuses();
    ShowButtons();
}

void GuildTechnologyUI::ShowStars() {
    const auto& info = *PlayerData::instance().PlayerInfo;
    // Level and frame are passed as 0; only the portrait is taken from the player's data.
    Need<ItemRolePortrait>("Leader")->SetData(info.portrait(), 0, info.showportrait(), 0);
    for (int32_t classes = KLeader; classes <= KLast; ++classes) {
        const auto star = StarOf(classes);
        Fill(this)
            .Text(star + "/Level/Text", GetString("UI_LevelShort", LevelOf(classes)))
            .Shown(star + "/On", classes == _classesType);
        // The leader's star has just a level and a mark; the class icon and the line are set for
        // the others.
        if (classes == KLeader) continue;
        Fill(this)
            .Picture(star + "/Icon", XConsts::KAtlasCommon, XConsts::KClassesSpriteName[classes])
            .Color("Line" + std::to_string(classes),
                   classes == _classesType ? framework::Hex(0xF4B945) : framework::Hex(0x6480C4));
    }
}

void GuildTechnologyUI::ShowBonuses() {
    const int32_t level = LevelOf(_classesType);
    // At the last level there is no next lesson, so the Next node is hidden and its text left
    // alone.
    const auto next = NextLesson(level);
    Fill(this)
        .Text("ClassName",
              GetString("UI_GuildTechnologyPropertyTitle_" + std::to_string(_classesType)))
        .Text("ClassLevel", GetString("UI_LevelShort", level))
        .Shown("Next", next != nullptr)
        .Shown("BtnInfo", _classesType != KLeader)
        .Shown("ResetBtn", _classesType != KLeader);
    if (next)
        Fill(this).Text("Next/Text",
                        std::string(GetString("UI_NextLv")) + ": " + BonusOf(*next, _classesType));
    // Null if nothing is stored for the class; an empty set then clears the rows of the class
    // shown before. These bonuses are fractions, unlike the percentages in the table: 0.024 * 100
    // is shown as "+2.4%".
    const auto bonuses = Lessons().TechnologyProperty().Find(_classesType);
    framework::FillRows(Need<Node>("Bonuses"), "UIForm/Guild/Bonus",
                        bonuses ? *bonuses : player::Properties(),
                        [](const Ref<Node>& row, const auto& bonus) {
                            Fill(row)
                                .Picture("Icon", "Icons", PropertyIcon(bonus.first))
                                .Text("Name", PropertyOf(bonus.first))
                                .Text("Value", Percent(bonus.second * 100));
                        });
}

void GuildTechnologyUI::ShowButtons() {
    const int32_t level = LevelOf(_classesType);
    const auto lesson = Lesson(level);
    // At most one of the three is true. The leader has no button for learning, a class without a
    // next level is over, and the others can learn if the record with the price exists. If that
    // record is missing though a next one exists, none of the notes or buttons is shown.
    const bool isLeader = _classesType == KLeader, isOver = !isLeader && !NextLesson(level),
               canLearn = !isLeader && !isOver && lesson;
    Fill(this)
        .Shown("RoleTip", isLeader)
        .Shown("MaxLevel", isOver)
        .Shown("ActionBtn", canLearn)
        .Shown("Costs", canLearn);
    // Below this the lesson can't be null, as canLearn includes it.
    if (!canLearn) return;
    Need<PriceLabel>("Costs/Gold")->SetCost(Msg::EObject_Money, lesson->levelup_money());
    Need<PriceLabel>("Costs/Coins")->SetCost(Msg::EObject_GuildCoin, lesson->levelup_guild_coin());
    const auto& info = *PlayerData::instance().PlayerInfo;
    // The dot needs enough of both currencies; having exactly the price is enough.
    Fill(this).Shown("ActionBtn/RedDot", info.money() >= lesson->levelup_money() &&
                                             info.guildgold() >= lesson->levelup_guild_coin());
}

// ---------------------------------------------------------------- what the player does

Routine GuildTechnologyUI::Learn() {
    // Read anew at the press, so the price belongs to the level that the class has now.
    const auto lesson = Lesson(LevelOf(_classesType));
    // Gold is checked first, and coins only if there is enough gold. Nothing is sent unless both
    // suffice.
    if (!lesson || !CanPay(Msg::EObject_Money, lesson->levelup_money()) ||
        !CanPay(Msg::EObject_GuildCoin, lesson->levelup_guild_coin()))
        co_return;
    Msg::TechnologyLevelUpR wish;
    wish.set_classes(static_cast<Msg::TClassesType>(_classesType));
    const auto end = co_await player::Answer<Msg::TechnologyLevelUpA>(wish);
    // The player may have closed the form during the wait; then there is nothing left to draw on.
    if (!end || !IsStillOpen()) co_return;
    Redraw();
    // Level and class are taken from the answer, because the player may have tapped another star
    // meanwhile and _classesType would name the wrong class.
    const auto learned = Lesson(end->newlevel());
    if (!learned) co_return;
    Fill(this).Shown("LevelUp", true).Text("LevelUp", BonusOf(*learned, end->classes()));
    FloatUp(Need<Node>("LevelUp"));
    Sparkle(Need<Node>("Sparks"));
}

void GuildTechnologyUI::AskForReset() {
    const int32_t level = LevelOf(_classesType);
    // At level 0 nothing has been learned, so there is nothing to give back.
    if (level == 0) return TipsMgr::ShowTips(GetString("UI_TechnologyResetNoTech"));
    int64_t gold = 0, coins = 0;
    const auto table = CfgMgr::GetTable<Config::technology>();
    // Reaching a level cost the prices of all the records below it. At level 3, records 0, 1 and 2
    // with 100, 200 and 300 gold make 600; record 3 is the price of the next step and isn't
    // counted.
    for (auto& lesson : table->records())
        if (lesson.id() < level) {
            gold += lesson.levelup_money();
            coins += lesson.levelup_guild_coin();
        }
    // Coins come back in full, gold by a percentage: 600 gold at 80 percent are 480. The sums are
    // for showing only, as Reset sends nothing but the class.
    UIManager::instance().Show<GuildTechnologyResetUI>()->SetData(
        gold * LuaFunc::instance().KTechnologyResetMoneyReturn / 100, coins,
        {this, [this] { Run(Reset()); }});
}

Routine GuildTechnologyUI::Reset() {
    Msg::TechnologyResetR wish;
    wish.set_classes(static_cast<Msg::TClassesType>(_classesType));
    // Without an answer there is neither a message nor a redraw.
    if (!co_await player::Answer<Msg::TechnologyResetA>(wish)) co_return;
    TipsMgr::ShowTips(GetString("UI_TechnologyResetSuccess"));
    Redraw();
}

}  // namespace ui
