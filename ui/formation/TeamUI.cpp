/*
 * Shows the player's current campaign line-up beside the heroes he owns, and leads from there to
 * the forms for details, auras, pets and changes. It keeps no state of its own: ShowLineUp and
 * ShowHeroes read PlayerData at each drawing, and a tap on a place looks up again who stands
 * there. Editing is left to ChangeFormationUI_New. BuyRoom is the one action here that sends a
 * request itself, after the player has confirmed the price.
 */
#include "ui/formation/TeamUI.h"

#include "config/LuaFunc.h"
#include "framework/Confirmed.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/Dots.h"
#include "player/Guide.h"
#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "player/parts/Formations.h"
#include "player/parts/Heroes.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "ui/formation/AuraListUI.h"
#include "ui/formation/ChangeFormationUI_New.h"
#include "ui/formation/ItemFormationGrid.h"
#include "ui/formation/WhoStandsOn.h"
#include "ui/heroes/HeroDetailNewUI_New.h"
#include "ui/pets/ItemPet.h"
#include "ui/pets/PetCultureUI.h"
#include "ui/widgets/HeroPicker.h"
#include "ui/widgets/Inks.h"
#include "ui/widgets/ItemAuraIcon.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using config::LanguageManager;
using framework::Fill;
using framework::GetString;
using framework::Number;
using framework::TipsMgr;
using framework::XConsts;
using player::HeroRef;
using player::PlayerData;

COMPONENT(TeamUI) {}

namespace {

// Places count from 1, and so do the names of their nodes.
std::string GridOf(int place) {
    return "Grid" + std::to_string(place);
}

int64_t WhoIsOn(int32_t place) {
    const auto formation = PlayerData::instance().formations->CurrentFormation();
    // Without a current formation each place counts as empty, so the callers need no check of
    // their own.
    return formation ? WhoStandsOn(*formation, place) : KNobody;
}

// A function that isn't open says when it will be.
bool IsOpen(Msg::TGameFunction function) {
    if (PlayerData::instance().unlocks->IsGameFunctionEnable(function)) return true;
    TipsMgr::ShowTips(LanguageManager::instance().GameFunctionUnlockCopy(function));
    return false;
}

}  // namespace

void TeamUI::OnCreate() {
    HalfPageUI::OnCreate();
    // The lambda copies place, so each grid keeps its own number after the loop has moved on.
    for (int place = 1; place <= FormationBoard::KPlaces; ++place)
        OnClick(GridOf(place), [this, place] { ShowUnit(place); });
    Need<ItemAuraIcon>("AuraPos")->OnItemClicked = {this, &TeamUI::ShowAuras};
    OnClick("petPos", &TeamUI::ShowPet);
    OnClick("BtnFormation", &TeamUI::ChangeLineUp);
    OnClick("BtnBook", &TeamUI::ShowBook);
    OnClick("BagNum/BtnMore", &TeamUI::BuyRoom);
    auto cards = Need<HeroPicker>("PanelHeroes");
    cards->tapped.Add(this, &TeamUI::ShowHero);
    // The dot on a card comes from the hero alone; whether he fights makes no difference.
    cards->filled.Add(this,
                      [](Ref<ItemHero> card, HeroRef hero) { card->SetIsRp(hero->CheckRP()); });

    Draw(&TeamUI::ShowLineUp);
    Draw(&TeamUI::ShowHeroes);
    Dot("AuraNews/RedDot", player::Dots::GodSkill);
    Dot("BtnBook/RedDot", player::Dots::Book);
}

void TeamUI::OnOpen() {
    HalfPageUI::OnOpen();
    // Each opening starts on the first tab with the heroes scrolled back, whatever was left from
    // the last time.
    Need<TabBar>("TglTabs")->Choose(0);
    Need<HeroPicker>("PanelHeroes")->Rewind();
}

void TeamUI::OnCloseAsked() {
    HalfPageUI::OnCloseAsked();
    // The guide is refreshed after the base class has handled the closing.
    player::GuideManager::Current().RefreshGuideCampSkill();
}

// ---------------------------------------------------------------- who fights

void TeamUI::ShowLineUp() {
    const auto& player = PlayerData::instance();
    // One answer for the whole line-up. It lights the dot on each empty place and on the button
    // that changes the line-up.
    const bool hasRoom = player.formations->CheckFormation(false);
    for (int place = 1; place <= FormationBoard::KPlaces; ++place) {
        auto cell = Need<ItemFormationGrid>(GridOf(place));
        const int64_t id = WhoIsOn(place);
        const auto hero = player.GetHeroByID(id);
        // The role is tested first because the lookup may find him as a hero, too, and he is to be
        // drawn with the player's level.
        if (id == XConsts::KRoleHeroID)
            cell->SetRole(player.RoleHero->StaticID(), player.PlayerInfo->level());
        else if (hero)
            cell->SetHero(hero);
        else
            cell->SetEmpty();
        // A hero shows his own dot, but the role's is held back here; a place without a hero shows
        // whether the line-up has room. With room left and one hero in need of attention, his
        // place and the empty ones are marked.
        cell->SetIsRP(hero ? hero->CheckRP() && !hero->IsRoleHero() : hasRoom);
    }
    Need<ItemAuraIcon>("AuraPos")->SetData(player.GetCurrentActiveAura(), true);
    const auto pet = player.GetCurFormationPetInfo();
    // The pet may be null, if none goes along; the icon is told so rather than left with the pet
    // from the last drawing.
    Need<ItemPet>("petPos")->SetData(pet.get());
    Need<ItemPet>("petPos")->ShowDot(pet.get(), true);
    const float power = player.formations->GetTeamFighting(player.CurrentFormationIndex());
    // The cast cuts the fraction off and doesn't round: 1234.9 is shown as 1234.
    Fill(this)
        .Text("TextTeamFight/Text", Number(static_cast<int64_t>(power)))
        .Shown("BtnFormation/RedDot", hasRoom);
}

void TeamUI::ShowUnit(int place) {
    // Asked at the moment of the tap, so the form that opens fits whoever stands there now. An
    // empty place leads to the line-up editor.
    const int64_t id = WhoIsOn(place);
    if (id == XConsts::KRoleHeroID)
        OpenUIForm("RoleBriefUI");
    else if (const auto hero = PlayerData::instance().GetHeroByID(id))
        ShowHero(hero);
    else
        ChangeLineUp();
}

void TeamUI::ShowHero(HeroRef hero) {
    // Serves both the cards and the places on the board; the caller has to bring a hero that
    // exists.
    framework::UIManager::instance().Show<HeroDetailNewUI_New>()->SetData(hero);
}

void TeamUI::ShowAuras() {
    framework::UIManager::instance().Show<AuraListUI>()->SetData(
        PlayerData::instance().GetCurrentActiveAura(), true);
}

void TeamUI::ShowPet() {
    // IsOpen has already told the player why not, so there is nothing to add.
    if (!IsOpen(Msg::EGameFunction_Pet)) return;
    // The culture form needs a pet to show. With none in the formation, a tip asks for one
    // instead.
    if (const auto pet = PlayerData::instance().GetCurFormationPetInfo())
        framework::UIManager::instance().Show<PetCultureUI>()->SetData(pet, PetCultureUI::Culture);
    else
        TipsMgr::ShowTips(GetString("UI_SetPetTips"));
}

void TeamUI::ShowBook() {
    // The dot and the click are independent of each other: a locked book answers with the tip from
    // IsOpen.
    if (IsOpen(Msg::EGameFunction_HeroBook)) OpenUIForm("HeroBookUI_New");
}

void TeamUI::ChangeLineUp() {
    framework::UIManager::instance().Show<ChangeFormationUI_New>()->SetType(
        ChangeFormationUI_New::EFormationUIType_Normal);
}

// ---------------------------------------------------------------- all heroes

void TeamUI::ShowHeroes() {
    const auto& player = PlayerData::instance();
    Need<HeroPicker>("PanelHeroes")->SetHeroes(player.heroes->SortedHeroList());
    const auto count = static_cast<int32_t>(player.HeroesList().Size());
    const int32_t room = player.bag->GetBagMaxNum();
    // A full bag is still fine: 100/100 keeps the usual color, 101/100 gets the warning one.
    // Color() is passed in the usual case so that an earlier warning is taken back.
    Fill(this)
        .Text("BagNum/Text", config::Format("{0:D}/{1:D}", count, room))
        .Color("BagNum/Text", count > room ? inks::KTooLittleOnDark : Color());
}

Routine TeamUI::BuyRoom() {
    auto& script = config::LuaFunc::instance();
    // The number of purchases so far serves as the limit check and as the key to the price, so the
    // first purchase is priced with 0.
    const int32_t bought = PlayerData::instance().PlayerInfo->boughtbagtimes();
    // With a maximum of 5, a player who has bought 4 times may go on, and one who has bought 5
    // times is turned away before any question.
    if (bought >= script.KBuyHeroBagMaxTimes)
        co_return TipsMgr::ShowErrTips(Msg::ERR_BuyHeroBagMaxTimes);
    const int32_t price = script.GetBuyHeroBagVrmb(bought);
    // The price is shown in the question, and declining ends the routine before a request is sent.
    if (!co_await framework::Confirmed(GetString("UI_AddBagNumPrompt", price))) co_return;
    // The tip needs a successful answer. The new room isn't added here; ShowHeroes reads it from
    // the bag.
    if (co_await player::Answer<Msg::BuyHeroBagNumA>(Msg::BuyHeroBagNumR()))
        TipsMgr::ShowTips(GetString("UI_BuyBagNumSuccess"));
}

}  // namespace ui
