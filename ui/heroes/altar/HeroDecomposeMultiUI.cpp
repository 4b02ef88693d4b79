/*
 * Lists the heroes that one press lets go together, and sends the ids of those the picker shows.
 * ShowHeroes leaves out the locked, the fighting and the rare, and applies the star filter;
 * Decompose takes Shown() as it is, so a change to those rules changes which heroes the player
 * loses. Closing the form posts a message on which DecomposePage drops its choice and draws anew.
 */
#include "ui/heroes/altar/HeroDecomposeMultiUI.h"

#include "config/HeroReturns.h"
#include "engine/audio/Audio.h"
#include "framework/Confirmed.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/parts/Formations.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Records.pb.h"
#include "ui/widgets/HeroPicker.h"
#include "ui/widgets/StarFilter.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(HeroDecomposeMultiUI) {}

constexpr int32_t KMostStars = 4;

void HeroDecomposeMultiUI::OnCreate() {
    BaseUIForm::OnCreate();
    _picker = Need<HeroPicker>("ObjectBg");
    Need<StarFilter>("HdStarTab")->changed.Add(this, [this] {
        _picker->BeginAnew();
        Redraw();
    });
    OnClick("BtnConfirm", &HeroDecomposeMultiUI::Decompose);
    Draw(&HeroDecomposeMultiUI::ShowHeroes);
}

void HeroDecomposeMultiUI::OnOpen() {
    BaseUIForm::OnOpen();
    Need<StarFilter>("HdStarTab")->OfferUpTo(KMostStars);
}

// The altar below begins anew.
void HeroDecomposeMultiUI::OnCloseAsked() {
    CloseUIForm();
    player::Post(NotificationMsg::HeroDecomposeChange);
}

void HeroDecomposeMultiUI::ShowHeroes() {
    auto& player = PlayerData::instance();
    const auto fighting = player.formations->CurrentFormation();
    const int star = Need<StarFilter>("HdStarTab")->Star();
    player::HeroList heroes;
    for (auto& hero : player.heroes->SortedHeroList()) {
        // Light and Dark heroes count as rare whatever their stars: one of three stars from either
        // camp stays out, while one of another camp can appear under filter 0 or 3.
        const bool isRare = hero->Star() > KMostStars || hero->Camp() == Msg::ECampType_Light ||
                            hero->Camp() == Msg::ECampType_Dark;
        const bool stays =
            hero->HeroInfo()->islocked() || (fighting && fighting->Has(hero->DyncID()));
        if (!isRare && !stays && (!star || hero->Star() == star)) heroes.push_back(hero);
    }
    _picker->SetHeroes(std::move(heroes));
    Fill(this).Usable("BtnConfirm", !_picker->Shown().empty());
}

Routine HeroDecomposeMultiUI::Decompose() {
    if (_picker->Shown().empty() || !co_await Confirmed(GetString("UI_DecomposeHint"))) co_return;
    Msg::HeroDecomposeR wish;
    for (auto& hero : _picker->Shown()) wish.add_heroidlist(hero->DyncID());
    // Shown() is read again after the question, as it may have changed while that was open; an
    // empty wish isn't sent.
    if (wish.heroidlist().empty()) co_return;
    auto end = co_await player::Answer<Msg::HeroDecomposeA>(wish);
    if (!end) co_return;
    Audio::Play(XConsts::KSoundEffect_Decompose);
    Redraw();
    player::Screens::Current().ShowGained(config::ReturnsIn(*end).AsLoot());
}

}  // namespace ui
