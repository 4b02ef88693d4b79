/*
 * Shows the story of a hero's book page and lets the player claim its award. Two ids are kept: the
 * page's, for the story and for the player's own record of it, and the hero's, for title, amount
 * and request. SetData sets both before it asks for the redraw. Claim checks for the page first,
 * then waits for the server's answer.
 */
#include "ui/heroes/HeroStoryUI.h"

#include "config/LuaFunc.h"
#include "config/Thing.h"
#include "config/tables/heroes.pb.h"
#include "engine/ui/ScrollView.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/StaticData.h"
#include "player/parts/HeroBook.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/heroes/HeroTitle.h"
#include "ui/widgets/ItemCommonObject.h"

namespace ui {

using config::Thing;
using framework::Fill;
using framework::GetString;
using framework::XConsts;
using player::PlayerData;

COMPONENT(HeroStoryUI) {}

void HeroStoryUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnConfirm", &HeroStoryUI::OnCloseAsked);
    OnClick("AwardPos", &HeroStoryUI::Claim);
    Draw(&HeroStoryUI::ShowStory);
}

void HeroStoryUI::SetData(int32_t staticID) {
    _staticID = staticID;
    _bookID = player::HeroData::GetHeroBookID(staticID);
    Redraw();
    // Another story may have been scrolled down before; this one starts at its top.
    Need<engine::ScrollView>("View")->Rewind();
}

void HeroStoryUI::ShowStory() {
    const auto heroes = player::StaticData::HeroesOfBook(_bookID);
    if (heroes.empty()) return;
    // Several heroes can share a page; the last of them lends his picture and name. The check
    // above keeps back() from an empty list.
    const auto& hero = *heroes.back();
    const auto page = PlayerData::instance().heroBook->HeroBookMap().Get(_bookID);
    Fill(this)
        .Text("StoryText", GetString("DATA_HeroStory" + std::to_string(_bookID)))
        .Picture("HeroImg", XConsts::KAtlasHeroIcon, hero.image() + "_image")
        .Text("HeroNameText", GetString(hero.name()))
        .Text("HeroTitleText", TitleOfHero(_staticID))
        .Shown("HeroStoryAward", page && !page->isgetaward());
    // The amount is shown whether or not the award has been taken; HeroStoryAward above tells if
    // it is still to be had.
    Need<ItemCommonObject>("AwardPos")
        ->SetData(Thing(Msg::EObject_VRmb, config::LuaFunc::instance().GetHeroBookAward(_staticID)),
                  true);
}

engine::Routine HeroStoryUI::Claim() {
    // Without a page the player doesn't have this hero, so he gets a tip and no request is sent.
    if (!PlayerData::instance().heroBook->HeroBookMap().Has(_bookID)) {
        framework::TipsMgr::ShowTips(GetString("UI_NotGetHero"));
        co_return;
    }
    Msg::GetHeroBookAwardR wish;
    wish.set_herostaticid(_staticID);
    auto end = co_await player::Answer<Msg::GetHeroBookAwardA>(wish);
    // The tip tells the amount from the answer, not the one from the config; without an answer
    // nothing is shown.
    if (end) framework::TipsMgr::ShowObjectTips(Thing(Msg::EObject_VRmb, end->vrmb()));
}

}  // namespace ui
