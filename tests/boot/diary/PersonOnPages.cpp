// What a person does on the pages that he has opened.
#include <algorithm>

#include "battle/FightManager.h"
#include "engine/core/Clock.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Finger.h"
#include "engine/ui/RecyclingList.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "proto/Player.pb.h"
#include "tests/boot/diary/Person.h"
#include "tests/boot/diary/Sight.h"
#include "ui/formation/ChangeFormationUI_New.h"

using namespace engine;
using framework::BaseUIForm;

namespace {

// TapNamed tries these from first to last, so the order is a ranking.
const std::vector<std::string> KGifts = {
    "BtnClaim",      "BtnRecieveAward", "BtnReceive", "ObjBtnReceive", "ReceiveBtn",
    "BtnRecieveAll", "BtnReceiveAll",   "BtnGetAll",  "BtnComplete",   "BtnActive",
    "BtnActivate",   "BtnUse",          "BtnUpgrade", "BtnSign",       "BtnOneCompound",
    "LevelUpBtn",    "CIBtn",           "JoinBtn",    "BtnAccept",     "HeroBookPos",
    "ForgeStoneBtn", "BtnStarUp",       "BtnComfirm", "ItemTrailWay"};
// Tried after gifts and dots, so that he takes what a page offers before he starts something from
// it.
const std::vector<std::string> KDeeds = {"BtnDispath",   "BtnFast",  "BtnStart",
                                         "BtnJoin",      "BtnApply", "BtnStartBattle",
                                         "BtnStartCopy", "BtnBattle"};

// They show what he has got, and want to be closed.
bool IsShow(const std::string& page) {
    return page == "HeroStoryUI" || page == "PortraitUI" || page.starts_with("Gain") ||
           page.ends_with("RetUI");
}

}  // namespace

// Pages with a special treatment come first, the rest go to TapWhatHelps. Each branch either acts
// on the page or asks it to close, so he doesn't stay on one where nothing is left to do.
void Person::OnPage(BaseUIForm& page) {
    const auto& name = page.FormName();
    if (name.starts_with("Dialog")) return Answer(page);
    if (name == "BattleSettlementNewUI") return AtResult(page);
    if (name == "BossInformationUI") {
        // BtnStart gets two taps; if he is still here after them, or has no hope, he leaves.
        if (!HopesToWin() || !TapNamed(page.Host(), {"BtnStart"}, 2, 10)) page.OnCloseAsked();
        return;
    }
    if (name.starts_with("HeroBook") && !_habits.readsBook) return page.OnCloseAsked();
    if (name == "HeroSummonRetUI") {
        // With no button to confirm, a click in the middle of the screen moves the page on.
        if (!TapNamed(page.Host(), {"BtnConfirm"}, 9, 2)) Finger().Click(Screen::Size() / 2.f);
        return;
    }
    // The exchange stores the new state while it compares the old one. This is what lets him tap
    // BtnUpgrade again and again despite its limit of one tap in 300 s: each upgrade that changes
    // his belongings clears the counts, and the first that changes nothing leaves the limit in
    // force.
    if (const auto has = Belongings(); has != std::exchange(_had, has)) ForgetTapsOn(name);
    if (!TapWhatHelps(page)) page.OnCloseAsked();
}

void Person::Answer(BaseUIForm& question) {
    tells("is asked: " + sight::TextsOf(question.Host()));
    const bool isOffline = !net::MainClient::instance().Connected();
    // Online he declines, and BtnConfirm stands last for dialogs that offer nothing else. Offline
    // he agrees.
    const std::vector<std::string> no = {"BtnCancel", "BtnClose", "BtnConfirm"},
                                   yes = {"BtnConfirm"};
    if (!TapNamed(question.Host(), isOffline ? yes : no, 3, 5)) question.OnCloseAsked();
}

void Person::AtResult(BaseUIForm& page) {
    const auto& host = page.Host();
    // The page is told apart by its buttons: BtnHeroes being shown is what counts as a defeat.
    const bool isLost = bool(host.Find("BtnHeroes", Search::ShownOnly));
    const bool isCampaign = battle::FightManager::instance().fs.mode == Msg::EBattleType_Normal;
    // The result page is still there at the next looks, so Wants keeps one defeat from being noted
    // at each of them. Only campaign defeats count, since HopesToWin is about its bosses.
    if (isLost && isCampaign && Wants("defeat", 1, 8)) {
        tells("has lost");
        lastDefeat = Clock::RealTime();
        _powerAtDefeat = Power();
        if (_habits.usesAll && TapNamed(host, {"BtnHeroes"}, 1, 200)) return;
    }
    if (!TapNamed(host, {"ItemPVPReward"}, 1, 20) &&
        !TapNamed(host, {"BtnOne", "BtnLeft", "BtnRight"}, 9, 3))
        page.OnCloseAsked();
}

bool Person::TapWhatHelps(const BaseUIForm& page) {
    const auto& host = page.Host();
    const auto& name = page.FormName();
    if (name == "ChangeFormationUI_New") {
        // First the free places are filled, one hero per look, then the battle is started. BtnMain
        // is tried only after a hero was placed, and the exchange resets that mark.
        if (PlaceHeroes(static_cast<const ui::ChangeFormationUI_New&>(page))) return true;
        if (TapNamed(host, {"BtnBattle"}, 1, 30)) return true;
        if (std::exchange(_hasPlaced, false) && TapNamed(host, {"BtnMain"}, 3, 5)) return true;
    }
    const auto equipment = host.Find("ItemEquipSlotList", Search::ShownOnly);
    // A dot within the slots is answered with BtnAutoEquip, before TapDot below would open the
    // slot itself.
    if (equipment && !sight::Dots(*equipment).empty() && TapNamed(host, {"BtnAutoEquip"}, 1, 30))
        return true;
    if (TapNamed(host, KGifts, 1, 300) || TapDot(host, 2, 300)) return true;
    if (IsShow(name) && TapNamed(host, {"BtnConfirm", "BtnOK"}, 2, 20)) return true;
    // Without a chip the wheel isn't turned, and the page can be closed.
    if (name == "WheelUI" && player::PlayerData::instance().PlayerInfo->normalchip() > 0 &&
        TapNamed(host, {"BtnOne"}, 1, 20))
        return true;
    return TapNamed(host, KDeeds, 1, 60);
}

// One who isn't there yet, while there are places.
bool Person::PlaceHeroes(const ui::ChangeFormationUI_New& editor) {
    // Returns true if it tapped a card or moved the list, and false if the team is full, nobody
    // suitable is left or six tries were made without a rest of 5 s.
    const auto& formations = *player::PlayerData::instance().formations;
    if (std::ssize(editor.Fighters()) >= formations.CurFormationUnlockNum()) return false;
    const auto cards = editor.Need<ui::HeroPicker>("ObjectBg");
    const auto& heroes = cards->Shown();
    const auto hero =
        std::ranges::find_if(heroes, [&](auto& one) { return !editor.HasSomeoneLike(*one); });
    if (hero == heroes.end() || !Wants("place", 6, 5)) return false;
    const auto card = cards->CardOf(*hero);
    if (!card || !sight::CanBeTapped(card->Host())) {
        // The card isn't within reach, so the list is moved to the hero's index. True keeps the
        // page open, and the next look can tap the card.
        editor.Need<RecyclingList>("ObjectBg/Cards")
            ->ShowIndex(static_cast<int>(hero - heroes.begin()));
        return true;
    }
    Tap(card->Host());
    return _hasPlaced = true;
}
