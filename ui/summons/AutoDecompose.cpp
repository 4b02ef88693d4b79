/*
 * Collects the ids of plain heroes into one request and, in a routine of its own, sends it and
 * shows the returns in a dialog. Without an answer there is neither sound nor dialog.
 */
#include "ui/summons/AutoDecompose.h"

#include "config/HeroReturns.h"
#include "engine/audio/Audio.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Player.pb.h"
#include "ui/gains/GainObjectMultipleUI.h"

namespace ui {
namespace {

// Taken by value so that the routine keeps its own copy, as the caller's wish is gone before the
// answer comes.
engine::Routine Decompose(Msg::HeroDecomposeR wish) {
    auto end = co_await player::Answer<Msg::HeroDecomposeA>(wish);
    if (!end) co_return;
    engine::Audio::Play(framework::XConsts::KSoundEffect_Decompose);
    auto gains = framework::UIManager::instance().Show<GainObjectMultipleUI>();
    gains->SetData(config::ReturnsIn(*end).AsLoot());
    gains->SetTipsText(true);
}

}  // namespace

void DecomposeByItself() {
    constexpr int32_t KMostStars = 2;
    auto& player = player::PlayerData::instance();
    if (!player.PlayerInfo->isautodecompose()) return;
    const auto fighting = player.formations->CurrentFormation();
    Msg::HeroDecomposeR wish;
    // Without a current formation nobody counts as fighting, and stars and lock alone decide.
    for (auto& hero : player.heroes->SortedHeroList())
        if (hero->Star() <= KMostStars && !hero->HeroInfo()->islocked() &&
            !(fighting && fighting->Has(hero->DyncID())))
            wish.add_heroidlist(hero->DyncID());
    if (!wish.heroidlist().empty())
        engine::Routines::Start(&framework::UIManager::instance(), Decompose(wish));
}

}  // namespace ui
