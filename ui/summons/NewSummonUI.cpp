/*
 * Runs the tavern form, where one tab holds the heroic and friendship summons and the other the
 * wonder summon. The chosen tab and the type in SummonPanel together decide which guests stand in
 * the door and which currency is shown as held. A change of either leads to ShowScene, while
 * ShowTabs draws the tabs and their red dots. Opening the form, and news of another summon, both
 * start again from the heroic type.
 */
#include "ui/summons/NewSummonUI.h"

#include "config/HeroBook.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/core/Random.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/ShownHero.h"
#include "player/parts/Summons.h"
#include "player/parts/Unlocks.h"
#include "proto/Player.pb.h"
#include "ui/dialogs/FuncDescUI.h"
#include "ui/summons/TavernDoor.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using namespace framework;

COMPONENT(NewSummonUI) {}

namespace {

player::PlayerData& ThePlayer() {
    return player::PlayerData::instance();
}

// Either is enough: the unlocked function or a high enough VIP level.
bool IsWonderOpen() {
    auto& player = ThePlayer();
    return player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_WonderSummon) ||
           player.PlayerInfo->viplevel() >= config::LuaFunc::instance().KWonderSummonUnlockVipLevel;
}

// Three of those who might come. Heroes are born with their group's number of stars, and helpers
// with one or two.
player::HeroList SomeGuests(int32_t fewest, int32_t most) {
    std::vector<int32_t> heroes;
    const auto table = config::CfgMgr::GetTable<Config::heroes>();
    // The comparison with the book group keeps heroes who are listed with other than their first
    // number of stars from standing here.
    for (auto& hero : table->records())
        if (hero.star() == config::BookGroupOf(hero.id()) && hero.star() >= fewest &&
            hero.star() <= most)
            heroes.push_back(hero.id());
    player::HeroList guests;
    // Each round removes the hero it drew, so nobody comes twice and the loop ends even when fewer
    // than three fit.
    while (guests.size() < 3 && !heroes.empty()) {
        const auto one = heroes.begin() + Random::Below(static_cast<int>(heroes.size()));
        guests.push_back(player::ShownHero(*one));
        // Erasing makes the iterator invalid, so the id is read before.
        heroes.erase(one);
    }
    return guests;
}

}  // namespace

void NewSummonUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<Node>("BtnHelp")->SetActive(true);
    OnClick("BtnHelp", &NewSummonUI::ShowHelp);
    Need<SummonPanel>("Summons")->changed.Add(this, &NewSummonUI::ShowScene);
    Need<TabBar>("Counter")->chosen.Add(this, &NewSummonUI::ShowScene);
    // Summon posts this when heroes were summoned again from the result form; the tavern behind it
    // then returns to the heroic type.
    Listen(NotificationMsg::RefreshSummonInfo, &NewSummonUI::BeginWithHeroic);
    Listen(NotificationMsg::WonderSelectHeroChange, &NewSummonUI::ShowScene);
    Draw(&NewSummonUI::ShowTabs);
}

void NewSummonUI::OnOpen() {
    BaseUIForm::OnOpen();
    Need<TabBar>("Counter")->Choose(0);
    Need<TavernDoor>("Door")->SetOpen(true);
    BeginWithHeroic();
    ThePlayer().unlocks->KnowNewFunction(Msg::EGameFunction_HeroSummon);
}

void NewSummonUI::BeginWithHeroic() {
    ThePlayer().summons->EndHalfPrice();
    // Setting the type posts the panel's changed signal, which brings ShowScene with new guests.
    AdvancedCardBtn();
}

bool NewSummonUI::IsWondersTab() const {
    return Need<TabBar>("Counter")->Chosen() == 1;
}

void NewSummonUI::ShowTabs() {
    auto& info = *ThePlayer().PlayerInfo;
    Fill(this)
        .Shown("TabSummons", IsWonderOpen())
        .Shown("TabWonders", IsWonderOpen())
        .Shown("TabSummons/RedDot", info.heroicsummonscroll() > 0)
        .Shown("TabWonders/RedDot", info.wondergem() > 0);
}

// Who stands in the door, and what pays.
void NewSummonUI::ShowScene() {
    // The tab is asked first, because the panel may still be set to friendship while the wonders
    // are shown.
    const bool isFriendly =
        !IsWondersTab() && Need<SummonPanel>("Summons")->Type() == Msg::ESummonType_Friend;
    // Friendship brings guests of one or two stars; the heroic and the wonder summon bring those
    // of five.
    auto guests = isFriendly ? SomeGuests(1, 2) : SomeGuests(5, 5);
    // The chosen hero joins as the last, after up to three drawn by chance.
    if (IsWondersTab())
        guests.push_back(player::ShownHero(ThePlayer().summons->WonderHero()->id()));
    Need<TavernDoor>("Door")->SetGuests(guests);
    Need<PriceLabel>("Held")->SetOwned(IsWondersTab() ? Msg::EObject_WonderGem
                                       : isFriendly   ? Msg::EObject_FriendGift
                                                      : Msg::EObject_HeroicSummonScroll);
    Need<PriceLabel>("Diamonds")->SetOwned(Msg::EObject_VRmb);
    // The wonder summon counts as known once its tab has been seen, not when the tavern opens.
    if (IsWondersTab()) ThePlayer().unlocks->KnowNewFunction(Msg::EGameFunction_WonderSummon);
}

void NewSummonUI::ShowHelp() {
    auto help = UIManager::instance().Show<FuncDescUI>();
    if (IsWondersTab())
        help->SetData("UI_WonderSummonExplain", "UI_WonderSummonContent");
    else
        help->SetData("UI_SummonDescTitle", "UI_SummonDesc");
}

}  // namespace ui
