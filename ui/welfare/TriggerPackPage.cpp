/*
 * Shows a single pack on offer: a hero, the time left, the awards, the texts and the buy button.
 * Everything is drawn from the record that belongs to the offer's id, looked up again at each
 * draw.
 */
#include "ui/welfare/TriggerPackPage.h"

#include "config/AwardsOf.h"
#include "config/MessageExtend.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/iap.pb.h"
#include "framework/Fill.h"
#include "proto/Records.pb.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/BuyButton.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using config::MessageExtend;

COMPONENT(TriggerPackPage) {}

namespace {

// The hero in the pack, else who carries it.
std::string WhoComes(const Config::iap_Record& pack) {
    // The first hero award with a known record wins. One whose record can't be found is passed
    // over, and the search goes on with the next award.
    for (auto& award : config::AwardsOf(pack))
        if (award.objtype() == Msg::EObject_Hero)
            if (auto hero = config::CfgMgr::GetRecordById<Config::heroes>(award.param1()))
                return hero->prefab();
    return "marlis";
}

}  // namespace

void TriggerPackPage::OnCreate() {
    Draw(&TriggerPackPage::ShowPack);
}

void TriggerPackPage::ShowPack() {
    const auto pack = config::CfgMgr::GetRecordById<Config::iap>(_offer.id);
    // With no record for this id the page stays as it was.
    if (!pack) return;
    UIModelManager::ShowHero(WhoComes(*pack), Need<engine::Node>("Hero"));
    Need<Countdown>("ActivePackLeftTime")->SetEnd(_offer.end);
    Need<AwardGrid>("Awards")->SetData(config::AwardsOf(*pack));
    Need<BuyButton>("BtnBuy")->SetData(pack->id());
    // Experience of 0 leaves its text empty. A discount of 0 hides the whole Value node, whatever
    // its text says.
    framework::Fill(this)
        .Text("ActivePackNameType", MessageExtend::GetIapTrigger(*pack))
        .Text("ActivePackExplain", MessageExtend::GetIapExplanation(*pack))
        .Text("ActivePackVipExp", pack->vip_exp() ? VipExpText(pack->vip_exp()) : "")
        .Text("Value/Text", std::to_string(pack->discount()) + "%")
        .Shown("Value", pack->discount() > 0);
}

}  // namespace ui
