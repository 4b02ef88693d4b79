/*
 * Draws a summon card and starts the summons from its two buttons. SetData stores the type and
 * asks for a redraw; Show takes title, ground and token from LookOf and the button contents from
 * WishFor. The clicks go through WishFor too, so a button and its summon follow the same payment
 * rule.
 */
#include "spare/ItemSummon.h"

#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "ui/summons/Summon.h"
#include "ui/summons/SummonButton.h"
#include "ui/widgets/PriceLabel.h"

namespace spare {

using namespace engine;
using namespace framework;
using namespace ui;

COMPONENT(ItemSummon) {}

namespace {

struct Look {
    const char *title, *ground;
    Msg::TObjectType token;
};

// Any type but the heroic and the friend one gets the basic look, including the NULL type a card
// has before SetData.
Look LookOf(Msg::TSummonType type) {
    if (type == Msg::ESummonType_Heroic)
        return {"UI_HeroicSummon", "抽卡_高级抽卡背板", Msg::EObject_HeroicSummonScroll};
    if (type == Msg::ESummonType_Friend)
        return {"UI_FriendSummon", "抽卡_友情抽卡背板", Msg::EObject_FriendGift};
    return {"UI_BaseSummon", "抽卡_普通抽卡背板", Msg::EObject_BaseSummonScroll};
}

}  // namespace

void ItemSummon::OnCreate() {
    // The wish is made at the click, not kept from the last draw.
    OnClick("btnSummonOne", [this] { Summon(WishFor(true)); });
    OnClick("btnSummonTen", [this] { Summon(WishFor(false)); });
    Draw(&ItemSummon::Show);
}

void ItemSummon::SetData(Msg::TSummonType summonType) {
    _summonType = summonType;
    Redraw();
}

// Here ten are paid with one kind alone.
SummonWish ItemSummon::WishFor(bool isOne) const {
    auto wish = SummonWish::Offered(_summonType, isOne);
    // A wish that has a top-up is switched to Vrmb as its one means of payment.
    if (wish.GetTopUp()) wish.pays = Msg::ESummonConsumeType_Vrmb;
    return wish;
}

void ItemSummon::Show() {
    const auto look = LookOf(_summonType);
    Fill(this)
        .Text("StrTitle", GetString(look.title))
        .Picture("ImgBg", XConsts::KAtlasSummon, look.ground);
    Need<PriceLabel>("Held")->SetOwned(look.token);
    ShowSummonButton(Need<Node>("btnSummonOne"), WishFor(true));
    ShowSummonButton(Need<Node>("btnSummonTen"), WishFor(false));
}

}  // namespace spare
