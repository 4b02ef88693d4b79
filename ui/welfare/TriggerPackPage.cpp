#include "ui/welfare/TriggerPackPage.h"

#include "config/AwardsOf.h"
#include "config/MessageExtend.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "proto/Records.pb.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/BuyButton.h"
#include "ui/widgets/Countdown.h"

namespace ui {

using config::MessageExtend;

COMPONENT(TriggerPackPage) {}

void TriggerPackPage::OnCreate() {
    Draw(&TriggerPackPage::ShowPack);
}

void TriggerPackPage::ShowPack() {
    const auto pack = config::CfgMgr::GetRecordById<Config::iap>(_offer.id);
    if (!pack) return;
    const bool isLarge = pack->activate_req_vip() != 0;
    Need<engine::Image>("Hero")->SetSprite(isLarge ? "Figures/hero-fire" : "Figures/hero-wood");
    Need<Countdown>("ActivePackLeftTime")->SetEnd(_offer.end);
    Need<AwardGrid>("Awards")->SetData(config::AwardsOf(*pack));
    Need<BuyButton>("BtnBuy")->SetData(pack->id());
    framework::Fill(this)
        .Text("ActivePackNameType", MessageExtend::GetIapTrigger(*pack))
        .Text("ActivePackExplain", MessageExtend::GetIapExplanation(*pack))
        .Text("ActivePackVipExp", pack->vip_exp() ? VipExpText(pack->vip_exp()) : "")
        .Text("Value/Text", std::to_string(pack->discount()) + "%")
        .Shown("Value", pack->discount() > 0);
}

}  // namespace ui
