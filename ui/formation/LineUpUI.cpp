/*
 * Holds a line-up and a pet being edited, and draws the form from them. Edit loads the two from
 * the caller; taps on cards, units and pets change them, then call OnEdited and Redraw, while a
 * drag goes through Move and redraws alone. LeaveOutGone is registered ahead of ShowLineUp, so
 * that heroes who have disappeared are dropped before the board is drawn. Nothing is sent to a
 * server here: a derived form reads LineUp and PetID and decides what to do with them.
 */
#include "ui/formation/LineUpUI.h"

#include <algorithm>

#include "config/LanguageManager.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Guide.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/parts/Formations.h"
#include "player/parts/Heroes.h"
#include "player/parts/Pets.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "ui/formation/AuraListUI.h"
#include "ui/formation/WhoStandsOn.h"
#include "ui/pets/ItemPet.h"
#include "ui/pets/PetMainUI.h"
#include "ui/widgets/ItemAuraIcon.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::NotificationMsg;
using framework::Number;
using framework::TipsMgr;
using framework::XConsts;
using player::HeroRef;
using player::PlayerData;

void LineUpUI::OnCreate() {
    BaseUIForm::OnCreate();
    auto board = Need<FormationBoard>("Scene");
    board->filled.Add(this, &LineUpUI::FillSlab);
    board->tapped.Add(this, &LineUpUI::TapUnit);
    board->moved.Add(this, &LineUpUI::Move);
    auto cards = Need<HeroPicker>("ObjectBg");
    cards->filled.Add(this, &LineUpUI::MarkCard);
    cards->tapped.Add(this, &LineUpUI::TapCard);
    // The widgets report back through these callbacks and do not change the line-up themselves, so
    // the edits of the player pass through this class.
    Need<ItemAuraIcon>("AuraPos")->OnItemClicked = {this, &LineUpUI::ShowAuras};
    OnClick("petPos", &LineUpUI::ChoosePet);
    OnClick("BtnCampRestraint", [] { OpenUIForm("CampAdvantageUI"); });
    Listen(NotificationMsg::RefreshPetSelect, &LineUpUI::TakePet);
    Draw(&LineUpUI::LeaveOutGone);
    Draw(&LineUpUI::ShowLineUp);
}

// Nobody counts who can't be seen: one who is gone, or who has no place of his own. Nor does a pet
// that is gone.
void LineUpUI::Edit(const player::Formation& lineUp, int32_t petID,
                    const player::HeroList& heroes) {
    _lineUp.Clear();
    // IsTaken looks at the line-up being rebuilt, which is why it is cleared first. If two heroes
    // claim place 2, the one met first keeps it and the other is left out.
    for (auto [id, place] : lineUp)
        if (HeroOf(id) && place >= 1 && place <= FormationBoard::KPlaces && !IsTaken(place))
            _lineUp.Set(id, place);
    _petID = PlayerData::instance().pets->Owned().Get(petID) ? petID : 0;
    auto cards = Need<HeroPicker>("ObjectBg");
    cards->Rewind();
    // The picker gets the same list that LeaveOutGone later prunes, so the two stay in step.
    cards->SetHeroes(_comers = heroes);
    Redraw();
}

// Strangers may fight, too: HeroOf knows who is there.
void LineUpUI::LeaveOutGone() {
    const auto isGone = [this](auto& hero) { return !HeroOf(hero->DyncID()); };
    // Without a loss the picker keeps its list, and a usual redraw doesn't set the heroes again.
    if (std::ranges::none_of(_comers, isGone)) return;
    // The line-up is pruned first, because the ids come from the entries that the next step
    // erases. OnEdited isn't called for this change.
    for (auto& hero : _comers)
        if (isGone(hero)) _lineUp.Remove(hero->DyncID());
    std::erase_if(_comers, isGone);
    Need<HeroPicker>("ObjectBg")->SetHeroes(_comers);
}

// ---------------------------------------------------------------- who fights

HeroRef LineUpUI::HeroOf(int64_t id) const {
    return PlayerData::instance().GetHeroByID(id);
}

bool LineUpUI::IsTaken(int32_t place) const {
    // The role has an id of his own that differs from KNobody, so his place counts as taken, too.
    return WhoStandsOn(_lineUp, place) != KNobody;
}

player::HeroList LineUpUI::Fighters() const {
    player::HeroList heroes;
    for (auto [id, place] : _lineUp)
        if (id != XConsts::KRoleHeroID) heroes.push_back(HeroOf(id));
    return heroes;
}

bool LineUpUI::HasSomeoneLike(const player::HeroData& hero) const {
    const auto& heroes = *PlayerData::instance().heroes;
    // A hero in the line-up is like himself, so a caller who asks about one has to check first
    // whether he already fights, as MarkCard does.
    return std::ranges::any_of(Fighters(),
                               [&](auto& other) { return heroes.IsSameHero(hero, *other); });
}

int64_t LineUpUI::Power() const {
    const auto& player = PlayerData::instance();
    // The role goes in separately because Fighters leaves him out. The cast drops any fraction.
    return static_cast<int64_t>(player.formations->GetTotalFighting(*player.RoleHero, Fighters()));
}

// ---------------------------------------------------------------- what is seen

void LineUpUI::ShowLineUp() {
    Need<FormationBoard>("Scene")->SetFormation(_lineUp);
    // Which cards are selected or locked depends on the line-up, so they are marked again after
    // each change of it.
    Need<HeroPicker>("ObjectBg")->Refresh();
    Need<ItemAuraIcon>("AuraPos")->SetData(player::PlayerBase::CheckActiveAura(Fighters()),
                                           LeaderFights());
    // May be null when no pet is chosen; the icon is given the null as well.
    const auto pet = PlayerData::instance().pets->Owned().Get(_petID);
    Need<ItemPet>("petPos")->SetData(pet.get());
    Need<ItemPet>("petPos")->ShowDot(pet.get(), false);
    Fill(this).Text("Power/Text", Number(Power()));
}

void LineUpUI::FillSlab(Ref<ItemFormationGrid> slab, int64_t id) {
    const auto& player = PlayerData::instance();
    // The role is drawn from the player's own record and level, the others from their hero data.
    if (id == XConsts::KRoleHeroID)
        slab->SetRole(player.RoleHero->StaticID(), player.PlayerInfo->level());
    else
        slab->SetHero(HeroOf(id));
}

void LineUpUI::MarkCard(Ref<ItemHero> card, const HeroRef& hero) {
    const bool fights = _lineUp.Has(hero->DyncID());
    card->SetIsShowClasses(true);
    card->SetIsSelected(fights);
    // Locked means that another copy of this hero fights already. The one who fights himself is
    // selected instead, and a tap takes him off.
    card->SetIsLocked(!fights && HasSomeoneLike(*hero));
}

// ---------------------------------------------------------------- what the player does

void LineUpUI::TapCard(HeroRef hero) {
    const int64_t id = hero->DyncID();
    // Taking off comes before MayJoin, so a hero can leave even if he wouldn't be let in again.
    if (_lineUp.Has(id)) return TakeOff(id);
    // No tip here: MayJoin has told the player the reason itself.
    if (!MayJoin(hero)) return;
    // The lowest free place wins: with 1 and 3 taken, the hero goes to 2. Only when the loop finds
    // none does the tip below appear.
    for (int place = 1; place <= FormationBoard::KPlaces; ++place) {
        if (IsTaken(place)) continue;
        _lineUp.Set(id, place);
        OnEdited();
        return Redraw();
    }
    TipsMgr::ShowTips(GetString("UI_MaxBattle"));
}

void LineUpUI::TapUnit(int64_t id) {
    // The role always fights, so a tap on him ends here and doesn't reach TakeOff.
    if (id == XConsts::KRoleHeroID) return TipsMgr::ShowTips(GetString("UI_RoleCanNotUnbattle"));
    TakeOff(id);
}

void LineUpUI::TakeOff(int64_t id) {
    // While the guide shows how to drag, nobody can be taken off, whether by his card or on the
    // board.
    if (player::GuideManager::Current().ShowsDrag()) return;
    _lineUp.Remove(id);
    // OnEdited comes before Redraw, so what a derived form changes in it is already there for the
    // drawing.
    OnEdited();
    Redraw();
}

// Onto a free place, or the two change theirs.
void LineUpUI::Move(int from, int to) {
    // One pass is enough, as each entry is changed at most once. With A on 2 and B on 4, Move(2,
    // 4) puts A on 4 and B on 2; without the else, A would be turned back to 2 at once. If 4 is
    // free, only A changes. This relies on no two heroes sharing a place, which Edit and TapCard
    // see to.
    for (auto& [id, place] : _lineUp) {
        if (place == from)
            place = to;
        else if (place == to)
            place = from;
    }
    Redraw();
}

void LineUpUI::ShowAuras() {
    // The same two values as for the icon in ShowLineUp, so the list agrees with what the icon
    // shows.
    framework::UIManager::instance().Show<AuraListUI>()->SetData(
        player::PlayerBase::CheckActiveAura(Fighters()), LeaderFights());
}

// ---------------------------------------------------------------- the pet

void LineUpUI::ChoosePet() {
    // The pet form is told the present choice, but its answer isn't awaited here: a pick arrives
    // as an event in TakePet.
    if (PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_Pet))
        framework::UIManager::instance().Show<PetMainUI>()->SetData(PetMainUI::Formation, _petID);
    else
        TipsMgr::ShowTips(
            config::LanguageManager::instance().GameFunctionUnlockCopy(Msg::EGameFunction_Pet));
}

// Choosing the same one again sends it home.
void LineUpUI::TakePet(const framework::Event& event) {
    const auto chosen = event.As<framework::EventPetID>();
    // An event that carries no pet leaves the line-up as it is.
    if (!chosen) return;
    // With pet 7 chosen, an event for 7 gives 0, no pet; one for 9 gives 9.
    _petID = chosen->petID == _petID ? 0 : chosen->petID;
    OnEdited();
    Redraw();
}

}  // namespace ui
