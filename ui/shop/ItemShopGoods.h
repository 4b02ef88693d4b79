#pragma once

#include "engine/core/Routine.h"
#include "framework/FormPart.h"
#include "player/Records.h"

namespace ui {

// One article of a shop, with its price as the button that buys it.
class ItemShopGoods : public framework::FormPart {
 public:
    void SetData(const player::Kept<Msg::ShopGoods>& goods, Msg::TShopType shop);

    void OnCreate() override;

 private:
    void Show();
    engine::Routine Buy();

    player::Kept<Msg::ShopGoods> _goods;
    Msg::TShopType _shop{};
};

}  // namespace ui
