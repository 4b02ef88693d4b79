/*
 * Lists the awards in a fixed order together with the time they cover, and on closing sends each
 * to where it belongs. Show sorts and keeps the list; from then on an award's index is also its
 * cell in the grid, which the flights rely on. Closing refreshes the hub's coin pile first,
 * because its change decides whether money and the like fly from here.
 */
#include "ui/idle/GainOfflineAwardUI.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "engine/audio/Audio.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "ui/battle/FlyObjectControl.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;
using framework::UIManager;

COMPONENT(GainOfflineAwardUI) {}

namespace {

// Counted on the beam: they don't go to the bag.
bool IsCounted(Msg::TObjectType kind) {
    return kind == Msg::EObject_Money || kind == Msg::EObject_Exp ||
           kind == Msg::EObject_UpgradePoint || kind == Msg::EObject_AdvanceExp;
}

int32_t OrderOf(const Msg::LootObject& object) {
    // Things for the bag are moved back by 1000: kind 3 would sort as 1003, behind counted kinds
    // with lower numbers.
    return IsCounted(object.objtype()) ? object.objtype() : object.objtype() + 1000;
}

}  // namespace

// Money first, then things by their kind; of equipment the best first.
bool GainOfflineAwardUI::sortAward(const Msg::LootObject& one, const Msg::LootObject& other) {
    if (OrderOf(one) != OrderOf(other)) return OrderOf(one) < OrderOf(other);
    // Equal kinds other than equipment count as equal, and the stable sort leaves them in the
    // order they came.
    if (one.objtype() != Msg::EObject_Equip) return false;
    auto rank = [](const Msg::LootObject& object) {
        const auto equip = config::CfgMgr::GetRecordById<Config::equip>(object.param1());
        // Quality weighs before stars, so quality 4 with 1 star precedes quality 3 with 5.
        // Equipment without a record ranks last.
        return equip ? std::pair<int, int>(equip->quality(), equip->star()) : std::pair(0, 0);
    };
    return rank(one) > rank(other);
}

void GainOfflineAwardUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("ObjBtnReceive", &GainOfflineAwardUI::OnCloseAsked);
}

void GainOfflineAwardUI::OnOpen() {
    BaseUIForm::OnOpen();
    Audio::Play(framework::XConsts::KSoundEffect_BattleWin);
}

void GainOfflineAwardUI::Show(std::vector<Msg::LootObject> awards, int32_t seconds) {
    _awards = std::move(awards);
    std::ranges::stable_sort(_awards, sortAward);
    // Only the time shown is capped; the awards are listed as they were given.
    const int32_t paid = std::min(seconds, config::LuaFunc::instance().KMaxOfflineAwardTime);
    framework::Fill(this).Text("Time", config::LanguageManager::instance().FormatTime(paid));
    Need<AwardGrid>("Awards")->SetData(_awards);
}

void GainOfflineAwardUI::OnCloseAsked() {
    const auto hub = UIManager::instance().Get<MainUIForm_New>();
    // Read before the refresh, as it can't be told afterwards whether there was a pile.
    const bool hadPile = hub && hub->HasCoinPile();
    if (hub) hub->RefreshCoinPile();
    // An hour at once leaves the pile as it is.
    const bool pileFlies = hadPile && !hub->HasCoinPile();
    for (int i = 0; i < static_cast<int>(_awards.size()); ++i) {
        // Things for the bag fly in any case. Counted ones fly only if the hub is there and its
        // pile did not just vanish.
        if (!IsCounted(_awards[i].objtype()))
            FlyToBag(i);
        else if (hub && !pileFlies)
            FlyToBeam(i);
    }
    // Closed last, since the flights start from the cells of this form.
    CloseUIForm();
}

void GainOfflineAwardUI::FlyToBeam(int place) const {
    // An award may have no cell in the grid; then nothing flies for it.
    if (const auto cell = Need<AwardGrid>("Awards")->Cell(place))
        FlyObjectControl::instance().SpawnFlyingRewardsToTopBar(
            _awards[place].objtype(), _awards[place].num(), &cell->Host());
}

void GainOfflineAwardUI::FlyToBag(int place) const {
    // The last value grows with the place: 0 for the first award, twice KNextFlight for the third.
    // Counted awards take up places too.
    if (const auto cell = Need<AwardGrid>("Awards")->Cell(place))
        ItemCommonObject::FlyToBag(_awards[place], false, cell->Host(), place * KNextFlight);
}

}  // namespace ui
