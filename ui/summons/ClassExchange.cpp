/*
 * Lets the player turn one hero into another in two requests, with the state in _selected and
 * _converted. Convert asks for a proposal and keeps it as a changed copy, Confirm accepts it, and
 * AskToDrop discards it. These methods end in a redraw, where Show derives the picker, the buttons
 * and both figures from the two fields. A proposal needs its hero, so _converted is set only along
 * with _selected.
 */
#include "ui/summons/ClassExchange.h"

#include "config/HeroBook.h"
#include "config/LuaFunc.h"
#include "engine/audio/Audio.h"
#include "engine/core/Lists.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Player.pb.h"
#include "ui/heroes/Gone.h"
#include "ui/heroes/HeroBriefUI_New.h"
#include "ui/summons/HeroSummonRetUI.h"
#include "ui/widgets/HeroPicker.h"
#include "ui/widgets/HeroShowcase.h"
#include "ui/widgets/Motions.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(ClassExchange) {}

namespace {

// Whom the colossus takes: neither too plain nor too grand, and of the three common camps.
player::HeroList Exchangeable() {
    player::HeroList heroes;
    // Both star limits are inclusive, and the camp test relies on the common camps coming before
    // ECampType_Light in the enum.
    for (auto& hero : PlayerData::instance().heroes->SortedHeroList())
        if (hero->Star() >= config::LuaFunc::instance().KClassesExchangeStarMin &&
            hero->Star() <= 5 && hero->Camp() < Msg::ECampType_Light)
            heroes.push_back(hero);
    return heroes;
}

int32_t PriceOf(const player::HeroData& hero) {
    // Stars count from 1 and the list from 0: a hero with 4 stars is looked up at index 3.
    return DecidingAt(config::LuaFunc::instance().KClassesExchangeMiracleShard, hero.Star() - 1);
}

}  // namespace

void ClassExchange::OnCreate() {
    auto picker = Need<HeroPicker>("Picker");
    picker->tapped.Add(this, &ClassExchange::Tap);
    picker->filled.Add(this, [this](Ref<ItemHero> card, player::HeroRef hero) {
        card->SetIsFocus(hero == _selected);
    });
    OnClick("BtnConvert", &ClassExchange::Convert);
    OnClick("BtnConfirm", &ClassExchange::Confirm);
    OnClick("BtnCancel", [this] { AskToDrop(); });
    OnClick("BtnInfo",
            [this] { UIManager::instance().Show<HeroBriefUI_New>()->SetData(_converted, false); });
    // This stands before Show, so that a hero who has left is forgotten before Show draws him. The
    // proposal goes with him, as Confirm needs his id.
    Draw([this] {
        if (IsGone(_selected)) _selected = _converted = nullptr;
    });
    Draw(&ClassExchange::Show);
}

// A chosen hero and a proposal stay.
void ClassExchange::Open() {
    Need<HeroPicker>("Picker")->Rewind();
    Redraw();
}

void ClassExchange::Choose(const player::HeroRef& hero) {
    _selected = hero;
    Redraw();
}

void ClassExchange::Tap(player::HeroRef hero) {
    // While a proposal is open, a tap asks about it instead of changing the hero, and the tapped
    // hero isn't chosen even after a yes.
    HasProposal() ? AskToDrop() : Choose(hero);
}

void ClassExchange::Show() {
    Need<HeroPicker>("Picker")->SetHeroes(Exchangeable());
    Fill(this)
        .Shown("NodeBefore", _selected != nullptr)
        .Shown("NodeEmpty", _selected == nullptr)
        .Shown("NodeAfter", HasProposal())
        .Shown("BtnInfo", HasProposal())
        .Shown("BtnConvert", !HasProposal())
        .Shown("BtnConfirm", HasProposal())
        .Shown("BtnCancel", HasProposal())
        .Shown("Price", _selected != nullptr && !HasProposal());
    if (_selected) {
        ShowHero("NodeBefore", _selected);
        Need<PriceLabel>("Price")->SetPrice(Msg::EObject_MiracleShard, PriceOf(*_selected));
    }
    if (_converted) ShowHero("NodeAfter", _converted);
}

// Legends have golden names here.
void ClassExchange::ShowHero(const std::string& place, const player::HeroRef& hero) {
    constexpr int32_t KGolden = 5, KViolet = 4;
    Need<HeroShowcase>(place)->SetData(hero);
    Fill(this).Color(
        place + "/Plate/Name",
        XConsts::KQualityColor[config::IsLegend(hero->StaticID()) ? KGolden : KViolet]);
}

Routine ClassExchange::Convert() {
    if (!_selected) {
        TipsMgr::ShowTips(GetString("UI_SelectAHero"));
        co_return;
    }
    if (!Need<PriceLabel>("Price")->CanPay()) co_return;
    Msg::ClassesExchangeR wish;
    wish.set_heroid(_selected->DyncID());
    auto end = co_await player::Answer<Msg::ClassesExchangeA>(wish);
    if (!end) co_return;
    // He may have chosen another one meanwhile.
    auto hero = PlayerData::instance().HeroesList().Get(end->exchangeinfo().heroid());
    // The hero is looked up by the id in the answer, and may be gone by now.
    if (!hero) co_return;
    _selected = hero;
    // A copy takes the new static id, so the player's real hero stays as he is while the proposal
    // is open.
    _converted = std::make_shared<player::HeroData>(*hero, nullptr);
    _converted->ClassesExchange(end->exchangeinfo().newherostaticid());
    Audio::Play(XConsts::KSoundEffect_WheelRefresh);
    Sparkle(Need<Node>("PSConvert"));
    Redraw();
}

Routine ClassExchange::Confirm() {
    if (!HasProposal()) co_return;
    Msg::ClassesExchangeConfirmR wish;
    // Hero and new static id are both sent back, naming the very proposal on display.
    wish.mutable_exchangeinfo()->set_heroid(_selected->DyncID());
    wish.mutable_exchangeinfo()->set_newherostaticid(_converted->StaticID());
    auto end = co_await player::Answer<Msg::ClassesExchangeConfirmA>(wish);
    if (!end) co_return;
    // Cleared before the redraw, so the buttons return to their first state; the hero is then
    // fetched anew by id for the result form.
    _selected = _converted = nullptr;
    Redraw();
    if (auto hero = PlayerData::instance().HeroesList().Get(end->exchangeinfo().heroid()))
        UIManager::instance().Show<HeroSummonRetUI>()->SetData({hero});
}

void ClassExchange::AskToDrop(std::function<void(bool)> then) {
    TipsMgr::ShowDialogPrompt(GetString("UI_Notice"), GetString("UI_PromptCancelConvert"), false,
                              {this, [this, then](bool yes) {
                                   // Only the proposal goes; the hero stays selected, ready for
                                   // another try. The callback hears either answer, and on a yes
                                   // only after the proposal is cleared.
                                   if (yes) {
                                       _converted = nullptr;
                                       Redraw();
                                   }
                                   if (then) then(yes);
                               }});
}

}  // namespace ui
