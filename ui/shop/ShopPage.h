#pragma once

#include <vector>

#include "engine/core/Routine.h"
#include "engine/ui/RecyclingList.h"
#include "framework/FormPart.h"
#include "player/Records.h"

namespace ui {

// One shop, whichever: its goods, what they are paid with, and when or at which price there are new
// ones. Template: UIForm/ShopPage.
class ShopPage : public framework::FormPart {
 public:
    int shop = 0;  // of Msg::TShopType, at first

    // None: an empty page.
    void SetShop(Msg::TShopType shop);

    void OnCreate() override;

 private:
    void ShowShop();
    void ShowGoods();
    engine::Routine Restock();

    Msg::TShopType _shop{};
    std::vector<player::Kept<Msg::ShopGoods>> _goods;
    engine::Ref<engine::RecyclingList> _list;
};

}  // namespace ui
