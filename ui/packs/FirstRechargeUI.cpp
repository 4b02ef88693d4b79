/*
 * Shows the starter packs behind tabs, one tier at a time. The tab bar holds the chosen tier, and
 * a change there redraws the form: ShowTabs writes titles and dots, ShowPack hands the tier to the
 * StarterPack part and switches between the way to the shop and the note that the pack is open.
 * The gifts are claimed in that part, not here.
 */
#include "ui/packs/FirstRechargeUI.h"

#include "config/GameConfigManager.h"
#include "engine/core/Lists.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/Reports.h"
#include "player/parts/Purchases.h"
#include "player/parts/StarterPacks.h"
#include "proto/Records.pb.h"
#include "ui/bag/ThingTexts.h"
#include "ui/packs/StarterPack.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using framework::Fill;
using framework::GetString;
using player::PlayerData;

COMPONENT(FirstRechargeUI) {}

namespace {

// Money opens a pack on the maker's builds, a VIP level on all others.
std::string TitleOf(int32_t tier) {
    // The entry at 0 is the sum of money, the one at 1 the VIP level; the build decides which is
    // read.
    const auto& thresholds = player::StarterPackThresholds(tier);
    if (config::GameConfigManager::instance().IsChannelTarn())
        return GetString("UI_FirstRecharge", engine::ShownAt(thresholds, 0));
    // Tier 0 has a text without a number here; the others name the level they need.
    return tier ? GetString("UI_FirstRechargeVip", engine::ShownAt(thresholds, 1))
                : std::string(GetString("UI_FirstRechargeAny"));
}

// The hero on the picture comes with the first pack; the others begin with something else.
std::string AtOnce(int32_t tier) {
    // Day 1 is what the pack gives at once. Without gifts the line stays empty, and objlist(0) is
    // never asked of an empty list.
    const auto gifts = player::StarterPackGifts(tier, 1);
    if (!gifts || gifts->objlist().empty()) return "";
    const auto& first = gifts->objlist(0);
    if (first.objtype() == Msg::EObject_Hero) return std::string(GetString("DATA_LightContent"));
    // Only the first gift is named, with its amount, as in "label: name x500".
    return config::Format("{0}: {1} x{2}", GetString("UI_SuperMonthGain"),
                          GetString(TextsOf(first.objtype()).name), first.num());
}

}  // namespace

void FirstRechargeUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnBuy", &FirstRechargeUI::OpenShop);
    // ShowPack asks the bar for the chosen tab again, so the form keeps no copy of it.
    Need<TabBar>("Tabs")->chosen.Add(this, [this] { Redraw(); });
    Draw(&FirstRechargeUI::ShowTabs);
    Draw(&FirstRechargeUI::ShowPack);
}

void FirstRechargeUI::OnOpen() {
    BaseUIForm::OnOpen();
    player::Reports::Current().SendEvent("first_recharge", {"open_ui", 0});
}

// The template needs a node for each tier, from "Tier0" on. The label is written twice because a
// tab has one node for its closed look and one for its open look.
void FirstRechargeUI::ShowTabs() {
    for (int32_t tier = 0; tier < player::KStarterPacks; ++tier) {
        const auto tab = Need<engine::Node>("Tier" + std::to_string(tier));
        Fill(tab)
            .Text("Off/Label", TitleOf(tier))
            .Text("On/Label", TitleOf(tier))
            .Shown("RedDot", PlayerData::instance().purchases->CheckStartPackAward(tier));
    }
}

void FirstRechargeUI::ShowPack() {
    const auto& player = PlayerData::instance();
    const int32_t tier = Need<TabBar>("Tabs")->Chosen();
    // Whether a tier is open is worked out apart from whether its gifts are taken: the first
    // decides the button here, the second the dot on the tab.
    const bool isOpen = player.purchases->IsStarterPackUnlock(tier);
    Need<StarterPack>("Pack")->SetPack(tier, isOpen);
    // Button and sum go together while the pack is locked; once it is open, CompletedText takes
    // their place.
    Fill(this)
        .Text("AtOnce", AtOnce(tier))
        .Shown("BtnBuy", !isOpen)
        .Shown("Recharged", !isOpen)
        .Shown("CompletedText", isOpen)
        .Text("Recharged",
              config::Format("{0}: {1}{2}", GetString("UI_CurRecharge"),
                             player.PlayerInfo->accumulatedrmb(), GetString("UI_Unit")));
}

void FirstRechargeUI::OpenShop() {
    OpenUIForm("WelfareHallUI");
    player::Reports::Current().SendEvent("first_recharge", {"click_recharge", 0});
}

}  // namespace ui
