/*
 * Fills the pack dialog: PackDetails gets the pack, and ShowTexts the title and texts around it.
 */
#include "spare/LimitPackUI.h"

#include "config/MessageExtend.h"
#include "config/tables/iap.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"

namespace spare {

using config::MessageExtend;
using framework::GetString;

COMPONENT(LimitPackUI) {}

void LimitPackUI::SetData(const Pack& pack) {
    const bool hasHero = pack->image_bg() == "Brewmaster";
    const bool isKnown = hasHero || pack->image_bg() == "MagicMaster";
    // An unknown picture name passes an empty pack on, which leaves the details nothing to sell.
    Need<PackDetails>("Pack")->SetData(isKnown ? pack : Pack(), hasHero);
    // "Brewmaster" and unknown names show a title alone; "MagicMaster" goes on to trigger,
    // explanation and discount.
    if (hasHero || !isKnown) return ShowTexts(GetString("UI_LimitPackTitle"), "", "", 0);
    ShowTexts(GetString("UI_LimitPackListTitle"), MessageExtend::GetIapTrigger(*pack),
              MessageExtend::GetIapExplanation(*pack), pack->discount());
}

void LimitPackUI::SetDataNoHero(const Pack& pack) {
    Need<PackDetails>("Pack")->SetData(pack, false);
    ShowTexts(GetString("UI_LimitPackReward"), "", GetString(pack->desc()), 0);
}

// Each layout passes all four values, so nothing of an earlier pack remains; a discount of 0 hides
// its tag.
void LimitPackUI::ShowTexts(const std::string& title, const std::string& condition,
                            const std::string& explanation, int32_t discount) {
    framework::Fill(this)
        .Text("Title/Text", title)
        .Text("NameType", condition)
        .Text("Explain", explanation)
        .Text("Discount/Text", std::to_string(discount) + "%")
        .Shown("Discount", discount != 0);
}

}  // namespace spare
