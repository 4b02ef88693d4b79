/*
 * Sets up the team for the next fight of the trial and asks the server to begin it. OnOpen
 * proposes a line-up and hands it to Edit together with the heroes to choose from; MayJoin,
 * FillSlab and MarkCard then judge and draw a hero by the health that player::Trail keeps for him.
 * A change of the trial redraws the form, which closes itself when there is no run any more. Fight
 * sends the line-up with the pet and enters the battle with what the answer brings.
 */
#include "ui/formation/ChangeFormationUI_Trail.h"

#include <algorithm>

#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Pets.h"
#include "player/parts/Trail.h"
#include "player/units/HeroData.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "proto/Trail.pb.h"
#include "ui/battle/EnterFight.h"
#include "ui/copies/trial/ItemTrailHero.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::NotificationMsg;
using framework::TipsMgr;
using player::HeroRef;
using player::PlayerData;

COMPONENT(ChangeFormationUI_Trail) {}

constexpr int KMostFighters = 6;

static const player::Trail& TheTrail() {
    return *PlayerData::instance().trail;
}

void ChangeFormationUI_Trail::OnCreate() {
    LineUpUI::OnCreate();
    OnClick("BtnMain", &ChangeFormationUI_Trail::Fight);
    Draw(&ChangeFormationUI_Trail::ShowCounts);
    Listen(NotificationMsg::TrialStatechange, &ChangeFormationUI_Trail::Redraw);
}

// As in the last fight, else as the campaign's team: they come first, and the fallen stay out.
void ChangeFormationUI_Trail::OnOpen() {
    LineUpUI::OnOpen();
    const auto& player = PlayerData::instance();
    // The choice between the two line-ups is made before the fallen are taken out. GetFormation
    // may find none, so the pointer is tested before each later use.
    auto proposed = &TheTrail().TrailSelfFormation;
    if (proposed->IsEmpty())
        proposed = player.formations->GetFormation(player.PlayerInfo->idleformation());
    player::Formation lineUp;
    if (proposed)
        for (auto [id, place] : *proposed)
            if (id != framework::XConsts::KRoleHeroID && TheTrail().HeroOf(id).CurHP > 0)
                lineUp.Set(id, place);
    auto contenders = TheTrail().Contenders();
    // Sorts by the proposed line-up, not by the filtered one, so the fallen of the last team come
    // to the front too. Both groups keep their order: contenders 11, 12, 13, 14 with 13 and 11
    // proposed become 11, 13, 12, 14.
    std::ranges::stable_partition(contenders,
                                  [&](int64_t id) { return proposed && proposed->Has(id); });
    player::HeroList heroes;
    for (int64_t id : contenders) heroes.push_back(HeroOf(id));
    const auto pet = TheTrail().TrailPetInfo();
    Edit(lineUp, pet ? pet->id() : 0, heroes);
}

// ---------------------------------------------------------------- who fights

HeroRef ChangeFormationUI_Trail::HeroOf(int64_t id) const {
    return TheTrail().HeroOf(id).hd;
}

bool ChangeFormationUI_Trail::MayJoin(const HeroRef& hero) {
    // The first case that fits gives the message. A fallen hero is never reported as repeated, but
    // with six fighters he gets the message about the full team, not the one about his death. With
    // five fighters, a living hero who is like none of them may come as the sixth.
    const bool stands = TheTrail().HeroOf(hero->DyncID()).CurHP > 0;
    const auto err = stands && HasSomeoneLike(*hero)           ? Msg::ERR_FormationHeroRepeated
                     : std::ssize(Fighters()) >= KMostFighters ? Msg::ERR_BattleHeroMaxNum
                     : !stands                                 ? Msg::ERR_HeroIsDead
                                                               : Msg::ERR_OK;
    if (err) TipsMgr::ShowErrTips(err);
    return !err;
}

int64_t ChangeFormationUI_Trail::Power() const {
    return static_cast<int64_t>(PlayerData::instance().formations->GetTotalFighting(Fighters()));
}

// ---------------------------------------------------------------- what is seen

void ChangeFormationUI_Trail::FillSlab(Ref<ItemFormationGrid> slab, int64_t id) {
    const auto hero = TheTrail().HeroOf(id);
    slab->SetHero(hero.hd);
    Fill(slab->Marks()).Shown("State", true);
    ItemTrailHero::ShowState(slab->Marks(), hero);
}

void ChangeFormationUI_Trail::MarkCard(Ref<ItemHero> card, const HeroRef& hero) {
    const auto contender = TheTrail().HeroOf(hero->DyncID());
    // Not every card sits in an ItemTrailHero, so the row may be missing.
    if (auto row = card->Host().Above<ItemTrailHero>()) row->SetData(contender);
    LineUpUI::MarkCard(card, hero);
    // Has to follow the base class's marking, which would otherwise have the last word on the
    // lock.
    if (contender.CurHP <= 0) card->SetIsLocked(false);  // his grey card says why
}

void ChangeFormationUI_Trail::ShowCounts() {
    // Comes before the counts, which belong to a run. A count of 0 hides its whole node.
    if (!TheTrail().TrailInfo) return CloseUIForm();  // another run has begun
    const auto show = [this](const char* node, int64_t count) {
        Fill(this).Shown(node, count > 0).Text(std::string(node) + "/Text", std::to_string(count));
    };
    show("Flasks", TheTrail().TrailItem());
    show("Buffs", std::ssize(TheTrail().TrailBuffs));
}

// ---------------------------------------------------------------- the fight

Routine ChangeFormationUI_Trail::Fight() {
    if (LineUp().IsEmpty()) {
        TipsMgr::ShowErrTips(Msg::ERR_NoHeroInTrail);
        co_return;
    }
    Msg::StartTrailBattleR wish;
    wish.set_stage(TheTrail().TrailCurStage());
    proto::FromMap(LineUp(), wish.mutable_heroeslocation());
    // Puts the pet field into the message even when no pet is chosen; it then goes out empty
    // rather than absent.
    wish.mutable_pet();
    if (const auto pet = PlayerData::instance().pets->Owned().Get(PetID()))
        *wish.mutable_pet() = *pet;
    const auto end = co_await player::Answer<Msg::StartTrailBattleA>(wish);
    // Without an answer the form stays open with the line-up as it was.
    if (end) EnterFight(battle::StartOf(*end));
}

}  // namespace ui
