/*
 * Arranges the fighters and the helpers for a hunt and starts its battle. OnOpen fills both from
 * the saved hunt; later the base class edits the fighters, while a new set of helpers arrives as
 * an event from HeroAssistInBattleForDragon. A hero is meant to be in one group or the other,
 * which OnOpen and MayJoin see to. Fight sends both groups together with the pet.
 */
#include "ui/formation/ChangeFormationUI_Dragon.h"

#include "config/tables/aura_hunting.pb.h"
#include "framework/Confirmed.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Heroes.h"
#include "player/parts/HuntingBoss.h"
#include "player/parts/Pets.h"
#include "player/units/HeroData.h"
#include "proto/Copies.pb.h"
#include "proto/Maps.h"
#include "proto/Records.pb.h"
#include "ui/battle/EnterFight.h"
#include "ui/formation/HeroAssistInBattleForDragon.h"
#include "ui/heroes/Gone.h"
#include "ui/widgets/HeroQuality.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::NotificationMsg;
using framework::TipsMgr;
using framework::UIManager;
using framework::XConsts;
using player::PlayerData;

COMPONENT(ChangeFormationUI_Dragon) {}

constexpr int32_t KHelpers = HeroAssistInBattleForDragon::KHelpers;

static std::string SlotOf(int32_t slot) {
    return "Helper" + std::to_string(slot);
}

void ChangeFormationUI_Dragon::OnCreate() {
    LineUpUI::OnCreate();
    // Slots count from 1, as in the node names. Whichever is clicked, the same form opens for the
    // whole set.
    for (int32_t slot = 1; slot <= KHelpers; ++slot)
        OnClick(SlotOf(slot), &ChangeFormationUI_Dragon::ChooseHelpers);
    OnClick("BtnMain", &ChangeFormationUI_Dragon::Fight);
    Listen(NotificationMsg::RefreHeroAddLocation, &ChangeFormationUI_Dragon::TakeHelpers);
    Draw(&ChangeFormationUI_Dragon::ShowHelpers);
}

// As the last hunt went, else as the campaign's team. Those who fight come first.
void ChangeFormationUI_Dragon::OnOpen() {
    LineUpUI::OnOpen();
    const auto& player = PlayerData::instance();
    if (!player.huntingBoss->HuntingInfo) return Edit({}, 0, {});  // opened by its name
    const auto& hunt = *player.huntingBoss->HuntingInfo;
    auto lineUp = proto::ToMap(hunt.heroeslocation());
    // The campaign's team steps in only if the hunt has no fighters saved. If there is no such
    // team either, the line-up stays empty.
    if (lineUp.IsEmpty())
        if (const auto team = player.formations->GetFormation(player.CurrentFormationIndex()))
            lineUp = *team;
    // Helpers of an earlier opening must not linger. A saved one returns only if he is still
    // owned, has a slot from 1 to KHelpers and doesn't fight. The last can happen when the
    // fighters were just taken from the campaign's team.
    _helpers.Clear();
    for (auto [id, slot] : proto::ToMap(hunt.heroeslocationadd()))
        if (player.HeroesList().Has(id) && !lineUp.Has(id) && slot >= 1 && slot <= KHelpers)
            _helpers.Set(id, slot);
    // A saved pet id of 0 means none was chosen for the hunt, and the current formation's pet is
    // taken. If that gives no pet, Edit receives 0.
    const auto pet = hunt.petid() ? player.pets->Owned().Get(hunt.petid())
                                  : player.pets->OfFormation(player.CurrentFormationIndex());
    player::HeroList heroes;
    for (auto [id, place] : lineUp)
        if (const auto hero = player.HeroesList().Get(id)) heroes.push_back(hero);
    // The fighters are in the list already, so they are skipped here and nobody appears twice.
    for (auto& hero : player.heroes->SortedHeroList())
        if (!lineUp.Has(hero->DyncID())) heroes.push_back(hero);
    Edit(lineUp, pet ? pet->id() : 0, heroes);
}

// ---------------------------------------------------------------- who fights

bool ChangeFormationUI_Dragon::MayJoin(const player::HeroRef& hero) {
    const auto& formations = *PlayerData::instance().formations;
    // The base class knows only the fighters, so the helpers have to be looked up separately.
    const bool isTaken = HasSomeoneLike(*hero) || _helpers.Has(hero->DyncID());
    const bool isFull = std::ssize(Fighters()) >= formations.CurFormationUnlockNum();
    // Where both reasons hold, the player is told of the repeated hero and not of the full team.
    if (isTaken || isFull)
        TipsMgr::ShowErrTips(isTaken ? Msg::ERR_FormationHeroRepeated : Msg::ERR_BattleHeroMaxNum);
    return !isTaken && !isFull;
}

void ChangeFormationUI_Dragon::LeaveOutGone() {
    LineUpUI::LeaveOutGone();
    // The base class has no knowledge of _helpers, so heroes who are gone must be taken out of it
    // here as well.
    LeaveOutTheGone(_helpers);
}

void ChangeFormationUI_Dragon::MarkCard(Ref<ItemHero> card, const player::HeroRef& hero) {
    LineUpUI::MarkCard(card, hero);
    // Shows in the list what MayJoin enforces: a helper can't be picked as a fighter.
    if (_helpers.Has(hero->DyncID())) card->SetIsLocked(true);
}

int64_t ChangeFormationUI_Dragon::Power() const {
    const auto& player = PlayerData::instance();
    player::HeroList helpers;
    for (auto [id, slot] : _helpers) helpers.push_back(player.GetHeroByID(id));
    player::HuntingBoss::HuntingAuraList auras;
    // Fills auras with what the present helpers bring about.
    player.huntingBoss->CheckHuntingBossHeroAssist(helpers, auras);
    float factor = 1;
    // The auras add to the factor and don't multiply each other: values of 100 and 200 give 1 + 1
    // + 2 = 4, not 6.
    for (auto& aura : auras) factor += aura->fighting() / 100;
    return static_cast<int64_t>(factor * static_cast<float>(LineUpUI::Power()));
}

// ---------------------------------------------------------------- who helps

void ChangeFormationUI_Dragon::ShowHelpers() {
    for (int32_t slot = 1; slot <= KHelpers; ++slot) {
        const auto hero = HeroAssistInBattleForDragon::WhoIsIn(_helpers, slot);
        auto cell = Need<Node>(SlotOf(slot));
        // A free slot carries the red dot, as a reminder that a helper can still be chosen.
        Fill(cell).Shown("Hero", bool(hero)).Shown("Free", !hero).Shown("RedDot", !hero);
        if (hero)
            Fill(cell)
                .Picture("Hero", "Kit", GroundOf(hero->Camp()))
                .Picture("Face", XConsts::KAtlasHeroIcon, hero->ImageIcon());
    }
}

void ChangeFormationUI_Dragon::ChooseHelpers() {
    // _helpers isn't changed here; the choice comes back later through TakeHelpers.
    UIManager::instance().Show<HeroAssistInBattleForDragon>()->SetData(LineUp(), _helpers);
}

void ChangeFormationUI_Dragon::TakeHelpers(const framework::Event& event) {
    const auto chosen = event.As<framework::EventHeroAddLocation>();
    if (!chosen) return;
    // Replaces the whole set, so a helper left out of the new choice is gone from his slot.
    _helpers = chosen->heroAddLocation;
    Redraw();
}

// ---------------------------------------------------------------- the hunt

Routine ChangeFormationUI_Dragon::Fight() {
    // Starting with fewer than KHelpers has to be confirmed first; if the player declines, nothing
    // is sent.
    const bool isFull = static_cast<int32_t>(_helpers.Size()) == KHelpers;
    if (!isFull && !co_await framework::Confirmed(GetString("UI_HungtingBossAssistPrompt")))
        co_return;
    const auto& player = PlayerData::instance();
    Msg::StartHuntingBossBattleR wish;
    wish.set_times(player.huntingBoss->HuntingInfo->times());
    wish.set_bossid(player.huntingBoss->HuntingInfo->bossid());
    proto::FromMap(LineUp(), wish.mutable_heroeslocation());
    proto::FromMap(_helpers, wish.mutable_heroeslocationadd());
    // Merely asking for the mutable field marks it as present, so the request carries a pet
    // message even without a pet. It is then empty.
    wish.mutable_pet();
    if (const auto pet = player.pets->Owned().Get(PetID())) *wish.mutable_pet() = *pet;
    const auto end = co_await player::Answer<Msg::StartHuntingBossBattleA>(wish);
    // Without an answer the form stays as it is, with the line-up intact.
    if (end) EnterFight(battle::StartOf(*end));
}

}  // namespace ui
