/*
 * Keeps one shop page in step with a row of tabs: the chosen tab is turned into a shop type, and
 * the page is set to it when a tab is chosen, on opening and when a caller asks for a shop.
 */
#include "ui/shop/ShopUI.h"

#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "ui/shop/ShopPage.h"
#include "ui/widgets/TabBar.h"

namespace ui {

COMPONENT(ShopUI) {}

void ShopUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<TabBar>("Counter")->chosen.Add(this,
                                        [this] { Need<ShopPage>("")->SetShop(GetCurShopType()); });
}

void ShopUI::OnOpen() {
    BaseUIForm::OnOpen();
    player::PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_Shop);
    Need<ShopPage>("")->SetShop(GetCurShopType());
}

// A shop that has no tab leaves the page empty.
void ShopUI::ActiveTab(Msg::TShopType shop) {
    const bool hasTab = shop >= Msg::EShopType_Normal && shop <= Msg::EShopType_Trail;
    Need<TabBar>("Counter")->Choose(hasTab ? shop - Msg::EShopType_Normal : -1);
    Need<ShopPage>("")->SetShop(GetCurShopType());
}

Msg::TShopType ShopUI::GetCurShopType() const {
    // Tabs count from 0 and shops from 1, so tab 2 gives type 3; ActiveTab's subtraction matches
    // this only while EShopType_Normal is 1.
    return static_cast<Msg::TShopType>(Need<TabBar>("Counter")->Chosen() + 1);
}

}  // namespace ui
