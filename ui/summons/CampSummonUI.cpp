/*
 * Holds two tabs, one with a summon card for each of three camps and one with the hero exchange,
 * and guards an open proposal of the exchange. Both leaving its tab and closing the form go
 * through AskToDrop while there is a proposal, and the answer decides where the player ends up.
 */
#include "ui/summons/CampSummonUI.h"

#include "framework/FillRows.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "ui/summons/ClassExchange.h"
#include "ui/summons/ItemCampSummon.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(CampSummonUI) {}

namespace {

// The order is that of the tabs, as these values are passed to TabBar and compared with its index.
enum Tab { Summons, Exchange };

}  // namespace

void CampSummonUI::OnCreate() {
    BaseUIForm::OnCreate();
    constexpr Msg::TCampType KCamps[] = {Msg::ECampType_Water, Msg::ECampType_Fire,
                                         Msg::ECampType_Wood};
    FillRows(
        Need<Node>("GridCampSummon"), "UIForm/ItemCampSummon", KCamps,
        [](Ref<Node> card, Msg::TCampType camp) { card->Need<ItemCampSummon>("")->SetData(camp); });
    Need<TabBar>("Counter")->chosen.Add(this, &CampSummonUI::ChangeTab);
    Need<PriceLabel>("Gems")->SetOwned(Msg::EObject_MiracleGem);
    Need<PriceLabel>("Shards")->SetOwned(Msg::EObject_MiracleShard);
    Dot("Counter/TabSummon/RedDot", player::Dots::Colossus);
}

void CampSummonUI::OnOpen() {
    BaseUIForm::OnOpen();
    Need<TabBar>("Counter")->Choose(Summons);
    Need<ClassExchange>("Exchange")->Open();
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_CampSummon);
}

// A proposal isn't left without a word.
void CampSummonUI::ChangeTab(int tab) {
    auto exchange = Need<ClassExchange>("Exchange");
    // Entering without a proposal clears the hero chosen before.
    if (tab == Exchange && !exchange->HasProposal()) exchange->Choose(nullptr);
    // The tab has already changed when the question comes, so a refusal goes back to Exchange. The
    // proposal is still there then, and the check above leaves its hero alone.
    if (tab == Summons && exchange->HasProposal())
        exchange->AskToDrop([this](bool isDropped) {
            if (!isDropped) Need<TabBar>("Counter")->Choose(Exchange);
        });
}

void CampSummonUI::OnCloseAsked() {
    auto exchange = Need<ClassExchange>("Exchange");
    if (!exchange->HasProposal()) return CloseUIForm();
    exchange->AskToDrop([this](bool isDropped) {
        if (isDropped) CloseUIForm();
    });
}

}  // namespace ui
