/*
 * Shows the wonder summon: the chosen hero, a showcase of awards, the progress towards the summon
 * that is sure to bring him, and buttons for one or ten. ShowHero and ShowPrices are handed to
 * Draw and read the player's data themselves, so the panel keeps no state of its own. A tap on the
 * hero opens the form where he is chosen, and the buttons pass a SummonWish to Summon.
 */
#include "ui/summons/WonderPanel.h"

#include <algorithm>

#include "config/Wonders.h"
#include "config/tables/CfgMgr.h"
#include "framework/BaseUIForm.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/Summons.h"
#include "proto/Player.pb.h"
#include "ui/summons/Summon.h"
#include "ui/summons/SummonButton.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(WonderPanel) {}

namespace {

constexpr size_t KShown = 7;

// The best entries stand where the table has them, then five that are named here.
std::vector<Msg::LootObject> Showcase() {
    constexpr int32_t KBest = 3, KNamed[] = {7, 8, 9, 11, 12};
    std::vector<Msg::LootObject> shown;
    const auto hero = PlayerData::instance().summons->WonderHero();
    const auto table = config::CfgMgr::GetTable<Config::wonder_summon>();
    // One pass in table order gathers both kinds, so an entry that is among the best and also
    // named comes in just once.
    for (auto& entry : table->records())
        if (entry.quality() >= KBest || std::ranges::count(KNamed, entry.id()))
            shown.push_back(config::WonderAward(entry, *hero));
    // Cuts a longer list to seven; the min keeps resize from padding a shorter one with empty
    // awards.
    shown.resize(std::min(shown.size(), KShown));
    return shown;
}

}  // namespace

void WonderPanel::OnCreate() {
    OnClick("WonderHeroPos", [] { BaseUIForm::OpenUIForm("WonderHeroSelectUI"); });
    // The wish is made at the tap and not when the panel is created, so it pays with what the
    // player holds at that moment.
    OnClick("BtnWonderOnce", [] { Summon(SummonWish::Offered(Msg::ESummonType_Wonder, true)); });
    OnClick("BtnWonderTenTimes",
            [] { Summon(SummonWish::Offered(Msg::ESummonType_Wonder, false)); });
    Draw(&WonderPanel::ShowHero);
    Draw(&WonderPanel::ShowPrices);
}

void WonderPanel::ShowHero() {
    Need<ItemHero>("WonderHeroPos")->SetData(0, PlayerData::instance().summons->WonderHero()->id());
    Need<AwardGrid>("ShowGoods")->SetData(Showcase());
}

void WonderPanel::ShowPrices() {
    // The full count depends on the chosen hero, so another choice can change both the bar's
    // length and the number left.
    const int32_t full = config::WonderSummonsFor(*PlayerData::instance().summons->WonderHero());
    const int32_t times = PlayerData::instance().PlayerInfo->wondertimes();
    // With full at 10 and times at 4, the bar shows 4/10 and the text says 6 are left. From times
    // 9 on, the next summon is the sure one: the bar shows 10/10 and the text says so.
    const bool isNext = full - times <= 1;
    const int32_t shown = isNext ? full : times;
    Fill(this)
        .Bar("WonderSlider", shown, full)
        .Text("WonderSlider/Text", std::to_string(shown) + "/" + std::to_string(full))
        .Text("WonderSlideText",
              "*" + (isNext ? GetString("UI_WonderSummonMust")
                            : GetString("UI_WonderSummonResidue", full - times)));
    ShowSummonButton(Need<Node>("BtnWonderOnce"),
                     SummonWish::Offered(Msg::ESummonType_Wonder, true));
    ShowSummonButton(Need<Node>("BtnWonderTenTimes"),
                     SummonWish::Offered(Msg::ESummonType_Wonder, false));
}

}  // namespace ui
