/*
 * Lets the player choose up to three helpers and previews the auras they bring. SetData takes
 * copies of the fighters and helpers and builds the list to choose from; Tap and TakeOff change
 * only the copy of the helpers and redraw. ShowChoice then draws the picker, the slots and the
 * auras from that state. Nothing leaves the form until Confirm posts the choice, so closing it in
 * another way drops the changes.
 */
#include "ui/formation/HeroAssistInBattleForDragon.h"

#include <algorithm>

#include "config/LanguageManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/aura_hunting.pb.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/TipsMgr.h"
#include "player/PlayerData.h"
#include "player/parts/Heroes.h"
#include "player/parts/HuntingBoss.h"
#include "player/units/HeroData.h"
#include "proto/Enums.pb.h"
#include "ui/formation/ItemFormationGrid.h"
#include "ui/formation/WhoStandsOn.h"
#include "ui/heroes/Gone.h"
#include "ui/widgets/HeroPicker.h"
#include "ui/widgets/Inks.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::TipsMgr;
using player::HeroRef;
using player::PlayerData;

COMPONENT(HeroAssistInBattleForDragon) {}

namespace {

using HuntingAura = config::RecordRef<Config::aura_hunting_Record>;
using HuntingAuras = player::HuntingBoss::HuntingAuraList;

// Compared with the type column of aura_hunting, so these numbers have to agree with the table.
enum { Stars = 1, Classes = 2 };

HuntingAuras AurasOf(int32_t type) {
    const auto table = config::CfgMgr::GetTable<Config::aura_hunting>();
    HuntingAuras auras;
    for (auto& aura : table->records())
        if (aura.type() == type) auras.push_back({table, &aura});
    return auras;
}

}  // namespace

HeroRef HeroAssistInBattleForDragon::WhoIsIn(const player::Formation& helpers, int32_t slot) {
    // A slot counts as free both when nobody is set there and when the hero is no longer in the
    // player's list.
    return PlayerData::instance().HeroesList().Get(WhoStandsOn(helpers, slot));
}

void HeroAssistInBattleForDragon::OnCreate() {
    BaseUIForm::OnCreate();
    for (int32_t slot = 1; slot <= KHelpers; ++slot)
        OnClick("Helper" + std::to_string(slot), [this, slot] { TakeOff(slot); });
    auto cards = Need<HeroPicker>("ObjectBg");
    cards->filled.Add(this, &HeroAssistInBattleForDragon::MarkCard);
    cards->tapped.Add(this, &HeroAssistInBattleForDragon::Tap);
    OnClick("BtnConfirm", &HeroAssistInBattleForDragon::Confirm);
    Draw(&HeroAssistInBattleForDragon::ShowChoice);
}

// Those who help already stand first.
void HeroAssistInBattleForDragon::SetData(const player::Formation& battleFormation,
                                          const player::Formation& battleAddFormation) {
    _fighters = battleFormation;
    _helpers = battleAddFormation;
    // Comes before Helpers(), which looks up each id and puts the result into the list without a
    // test.
    LeaveOutTheGone(_helpers);
    _heroes = Helpers();
    // The helpers are already in the list and are skipped here, so nobody appears twice: with
    // helper 7 and sorted heroes 5, 7, 9 the list is 7, 5, 9. This order stays while the player
    // taps; only the next SetData sorts anew.
    for (auto& hero : PlayerData::instance().heroes->SortedHeroList())
        if (!_helpers.Has(hero->DyncID())) _heroes.push_back(hero);
    Need<HeroPicker>("ObjectBg")->Rewind();
    Redraw();
}

// ---------------------------------------------------------------- who helps

player::HeroList HeroAssistInBattleForDragon::Helpers() const {
    player::HeroList heroes;
    for (auto [id, slot] : _helpers) heroes.push_back(PlayerData::instance().GetHeroByID(id));
    return heroes;
}

// Looks through helpers and fighters alike. Ids without a hero in the player's list are passed
// over. The hero himself may be among the helpers, so MarkCard and Tap first settle whether he
// already helps.
bool HeroAssistInBattleForDragon::IsAlike(const player::HeroData& hero) const {
    const auto& player = PlayerData::instance();
    const auto isLike = [&](const auto& unit) {
        const auto other = player.HeroesList().Get(unit.first);
        return other && player.heroes->IsSameHero(hero, *other);
    };
    return std::ranges::any_of(_helpers, isLike) || std::ranges::any_of(_fighters, isLike);
}

void HeroAssistInBattleForDragon::MarkCard(Ref<ItemHero> card, HeroRef hero) {
    const bool helps = _helpers.Has(hero->DyncID());
    card->SetIsShowClasses(true);
    card->SetIsSelected(helps);
    card->SetIsLocked(!helps && IsAlike(*hero));
}

// A second tap on a helper takes him off. Anyone else goes to the lowest free slot: with 1 and 3
// taken he gets 2. The test for likeness comes before the search for a slot, so a hero like one of
// the team gets that message even when all three slots are taken.
void HeroAssistInBattleForDragon::Tap(HeroRef hero) {
    if (const auto slot = _helpers.Find(hero->DyncID())) return TakeOff(*slot);
    if (IsAlike(*hero)) return TipsMgr::ShowErrTips(Msg::ERR_FormationHeroRepeated);
    for (int32_t slot = 1; slot <= KHelpers; ++slot) {
        if (WhoIsIn(_helpers, slot)) continue;
        _helpers.Set(hero->DyncID(), slot);
        return Redraw();
    }
    TipsMgr::ShowErrTips(Msg::ERR_BattleHeroMaxNum);
}

void HeroAssistInBattleForDragon::TakeOff(int32_t slot) {
    // A tap on an empty slot removes nobody and just redraws.
    if (const auto hero = WhoIsIn(_helpers, slot)) _helpers.Remove(hero->DyncID());
    Redraw();
}

void HeroAssistInBattleForDragon::Confirm() {
    framework::EventHeroAddLocation choice;
    // The helpers are copied into the message before the form closes, and the message is posted
    // only after that.
    choice.heroAddLocation = _helpers;
    CloseUIForm();
    framework::UINotificationCenter::Instance().PostNotification(
        framework::NotificationMsg::RefreHeroAddLocation, this, choice);
}

// ---------------------------------------------------------------- what is seen

void HeroAssistInBattleForDragon::ShowChoice() {
    // Repeated on each redraw, as heroes may have gone since SetData. ShowAuras relies on it too,
    // because it calls Helpers().
    LeaveOutTheGone(_helpers);
    LeaveOutTheGone(_heroes);
    Need<HeroPicker>("ObjectBg")->SetHeroes(_heroes);
    for (int32_t slot = 1; slot <= KHelpers; ++slot) {
        auto card = Need<ItemFormationGrid>("Helper" + std::to_string(slot));
        const auto hero = WhoIsIn(_helpers, slot);
        // The sign is part of the card's empty node, so it can be set even when a hero covers it.
        card->SetAddImg();
        hero ? card->SetHero(hero, true) : card->SetEmpty();
        // Has to follow SetHero or SetEmpty, because the card puts the mark on whatever it holds
        // at that moment. Only free slots get it.
        card->SetIsRP(!hero);
    }
    ShowAuras();
}

void HeroAssistInBattleForDragon::ShowAuras() {
    HuntingAuras active;
    PlayerData::instance().huntingBoss->CheckHuntingBossHeroAssist(Helpers(), active);
    const auto& texts = config::LanguageManager::instance();
    const auto show = [&](const Ref<Node>& row, const HuntingAura& aura) {
        // Compared by id, since the rows come from AurasOf and the active ones from HuntingBoss.
        const bool isActive =
            std::ranges::any_of(active, [&](auto& one) { return one->id() == aura->id(); });
        Fill(row)
            .Shown("ImgSelection", isActive)
            .Text("TextHeroAssist", texts.StringHeroAssist(aura.get()))
            .Text("TextHeroProperty", texts.StringHeroAssistProperty(aura.get()))
            .Color("TextHeroProperty", isActive ? inks::KGood : inks::KSoft);
    };
    // Both columns list every aura of their type; the active ones differ only by their selection
    // and colour.
    framework::FillRows(Need<Node>("PropertyPosLeft"), "UIForm/ItemPropertyForDragon",
                        AurasOf(Stars), show);
    framework::FillRows(Need<Node>("PropertyPosRight"), "UIForm/ItemPropertyForDragon",
                        AurasOf(Classes), show);
}

}  // namespace ui
