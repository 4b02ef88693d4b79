/*
 * Compares the player's unit with itself one star higher and lets him ask the server for that
 * star. Show builds the higher one as a copy and hands both to ShowFigures and ShowSkillChange; at
 * the top there is no copy and they get null. ShowNeeds draws the conditions and the price from
 * StarAhead, and StarUp checks the conditions again before it asks.
 */
#include "ui/role/RoleStarUpUI.h"

#include "config/tables/heroes.pb.h"
#include "engine/ui/Button.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/parts/RoleUnit.h"
#include "player/units/HeroData.h"
#include "proto/Enums.pb.h"
#include "proto/Role.pb.h"
#include "ui/heroes/stars/HeroStarupRetUI.h"
#include "ui/heroes/stars/SkillChange.h"
#include "ui/widgets/ItemStarH.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::Number;
using player::HeroData;
using player::PlayerData;

COMPONENT(RoleStarUpUI) {}

namespace {

std::string Figure(const HeroData& hero, int type) {
    return Number(player::Whole(hero.GetProperty(type, false)));
}

struct Condition {
    bool isMet;
    std::string text;
};

// Pairs each need with whether it is met, in the order of the rows on the form. A challenge of 0
// means that none is asked for, so there are three rows or four.
std::vector<Condition> NeedsOf(const player::RoleUnit::NextStar& next) {
    const auto& [needs, met] = next;
    std::vector<Condition> all{
        {met.level, GetString("UI_RoleStarUpRoleLevel", needs.level)},
        {met.hero, GetString("UI_RoleStarUpHeroLevel", 1, needs.heroStar, needs.heroLevel)},
        {met.copy, GetString("UI_RoleStarUpCopy",
                             config::LanguageManager::instance().StringCopyChapter(needs.copy))}};
    if (needs.challenge > 0)
        all.push_back({met.challenge, GetString("UI_RoleStarUpChallenge", needs.challenge)});
    return all;
}

}  // namespace

void RoleStarUpUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnStarUp", &RoleStarUpUI::StarUp);
    Draw(&RoleStarUpUI::Show);
    Draw(&RoleStarUpUI::ShowNeeds);
}

void RoleStarUpUI::Show() {
    const auto& now = *PlayerData::instance().RoleHero;
    std::unique_ptr<HeroData> next;
    // A next_id of 0 marks the last star, after which nothing is left to compare with.
    if (now.Record()->next_id()) {
        // StarUp changes the unit it is called on, so it runs on a copy.
        next = std::make_unique<HeroData>(now, nullptr);
        next->StarUp();
    }
    UIModelManager::ShowHero(now.Record()->prefab(), Need<Node>("RoleRawImage"), now.Star());
    Need<ItemStarH>("Before/Stars")->SetStar(now.Star());
    Need<ItemStarH>("After/Stars")->SetStar(next ? next->Star() : 0);
    Fill(this)
        .Text("Before/Title", now.GetName())
        .Text("After/Title", next ? next->GetName() : "")
        .Shown("After", bool(next))
        .Shown("Leads", bool(next));
    ShowFigures(now, next.get());
    ShowSkillChange(now, next.get());
}

// Gain takes the whole figure after the star and not the difference: 100 now and 120 then show as
// 100 and 120. Without a next star it is emptied and hidden.
void RoleStarUpUI::ShowFigures(const HeroData& now, const HeroData* next) {
    constexpr struct {
        int type;
        const char* row;
    } KRows[] = {{Msg::EHeroPropertyType_HP, "HP"},
                 {Msg::EHeroPropertyType_ATK, "ATK"},
                 {Msg::EHeroPropertyType_DEF, "DEF"}};
    for (auto& [type, row] : KRows)
        Fill(Need<Node>(row))
            .Text("Text", Figure(now, type))
            .Text("Gain", next ? Figure(*next, type) : "")
            .Shown("Gain", next);
}

// The panel is hidden both at the last star and when Between finds no change.
void RoleStarUpUI::ShowSkillChange(const HeroData& now, const HeroData* next) {
    const auto change = next ? SkillChange::Between(*now.Record(), *next->Record()) : std::nullopt;
    Fill(this).Shown("SkillPanel", bool(change));
    if (change)
        change->Show(*Need<ItemSkill>("OldSkillPos"), *Need<ItemSkill>("NewSkillPos"), now.Level());
}

void RoleStarUpUI::ShowNeeds() {
    const auto next = PlayerData::instance().roleUnit->StarAhead();
    // At the top the button is off altogether; with needs still open it is only grey, and StarUp
    // answers the tap with a tip.
    Fill(this)
        .Shown("Needs", bool(next))
        .Shown("AtTop", !next)
        .Shown("Money", bool(next))
        .Shown("BtnStarUp/RedDot", next && next->met.All())
        .Usable("BtnStarUp", bool(next));
    if (!next) return;
    Need<Button>("BtnStarUp")->SetGrey(!next->met.All());  // a tap tells why
    framework::FillRows(
        Need<Node>("Needs"), "UIForm/Role/Need", NeedsOf(*next),
        [](const Ref<Node>& row, const Condition& need) {
            Fill(row).Text("Text", need.text).Shown("Met", need.isMet).Shown("Open", !need.isMet);
        });
    Need<PriceLabel>("Money")->SetCost(Msg::EObject_Money, next->needs.money);
}

Routine RoleStarUpUI::StarUp() {
    auto& player = PlayerData::instance();
    if (!player.roleUnit->CheckRoleStarUpRp()) {
        framework::TipsMgr::ShowTips(GetString("UI_RoleStarUpConditionNot"));
        co_return;
    }
    // Taken before the server is asked: the result form sets it against player.RoleHero as it
    // stands after the answer, and a shared reference could show the new star on both sides.
    const auto before = std::make_shared<HeroData>(*player.RoleHero, nullptr);
    auto end = co_await player::Answer<Msg::RoleHeroStarUpA>(Msg::RoleHeroStarUpR());
    if (!end || !IsStillOpen()) co_return;
    framework::UIManager::instance().Show<HeroStarupRetUI>()->SetData(before, player.RoleHero);
}

}  // namespace ui
