/*
 * Offers the heroes who may take a seat, remembers one choice by id and hands that id to CallBack
 * on confirmation. Redraws rebuild the list, while a tap merely refreshes the cards, whose mark is
 * worked out from _heroID.
 */
#include "ui/college/HeroCollegeSelectHeroUI.h"

#include <algorithm>

#include "engine/audio/Audio.h"
#include "framework/TipsMgr.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/College.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "ui/heroes/Gone.h"

namespace ui {

using namespace engine;
using framework::XConsts;
using player::HeroRef;

COMPONENT(HeroCollegeSelectHeroUI) {}

void HeroCollegeSelectHeroUI::OnCreate() {
    BaseUIForm::OnCreate();
    auto picker = Need<HeroPicker>("ObjectBg");
    picker->filled.Add(this, [this](Ref<ItemHero> card, HeroRef hero) {
        card->SetIsShowClasses(true);
        card->SetIsSelected(hero->DyncID() == _heroID);
    });
    picker->tapped.Add(this, [this](HeroRef hero) {
        // A second tap on the chosen hero takes the choice back to 0.
        _heroID = hero->DyncID() == _heroID ? 0 : hero->DyncID();
        Need<HeroPicker>("ObjectBg")->Refresh();
    });
    OnClick("BtnConfirm", &HeroCollegeSelectHeroUI::Confirm);
    Draw(&HeroCollegeSelectHeroUI::ShowHeroes);
}

void HeroCollegeSelectHeroUI::OnOpen() {
    BaseUIForm::OnOpen();
    Audio::Play(XConsts::KSoundEffect_ButtonClick);  // the cards are dealt
    // Drops a choice left from an earlier opening, which Confirm would otherwise hand on.
    _heroID = 0;
    Need<HeroPicker>("ObjectBg")->Rewind();
}

void HeroCollegeSelectHeroUI::ShowHeroes() {
    auto& player = player::PlayerData::instance();
    // The chosen hero may have gone since the last draw.
    if (IsGone(_heroID)) _heroID = 0;
    auto& best = player.college->HeroesTop5();
    auto heroes = player.heroes->SortedHeroList();
    std::erase_if(heroes, [&](auto& hero) {
        return hero->IsInColloge() || std::ranges::find(best, hero) != best.end();
    });
    Need<HeroPicker>("ObjectBg")->SetHeroes(std::move(heroes));
}

void HeroCollegeSelectHeroUI::Confirm() {
    if (_heroID == 0)
        return framework::TipsMgr::ShowTips(framework::GetString("UI_HeroCollegeNoSelectHero"));
    CloseUIForm();
    // The callback is moved out before it runs, so this form no longer holds it.
    std::exchange(CallBack, {})(_heroID);
}

}  // namespace ui
