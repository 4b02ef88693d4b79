/*
 * Tells what a thing is and lets the player use it if it is a usable item of his. SetData keeps a
 * record for usable items, and ShowUsableItem, Use and Preview work from it. By the item's type,
 * Use either opens a dialog for a choice or sends the count entered. The form closes when the bag
 * reports a change of the very item it shows.
 */
#include "ui/bag/ItemInfoUI.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/item_usable.pb.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "proto/Records.pb.h"
#include "ui/bag/ThingTexts.h"
#include "ui/bag/UsableItemHeroPreviewUI.h"
#include "ui/bag/UsableItemSelectCampUI.h"
#include "ui/bag/UsableItemSelectHeroUI.h"
#include "ui/bag/UseItem.h"
#include "ui/widgets/CountEntry.h"
#include "ui/widgets/ItemObject.h"

namespace ui {

using namespace engine;
using namespace framework;

COMPONENT(ItemInfoUI) {}

namespace {

// What a usable item does.
enum Use { ChooseHero = 1, Open = 2, HoursOfLoot = 3, ChooseCamp = 4 };

}  // namespace

void ItemInfoUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("Btn", &ItemInfoUI::Use);
    OnClick("BtnPreview", &ItemInfoUI::Preview);
    // What is used in a dialog above it is gone here, too.
    Listen(NotificationMsg::BagItemChange, &ItemInfoUI::CloseOnceUsed);
}

void ItemInfoUI::CloseOnceUsed(const Event& event) {
    const auto used = event.As<EventOneInt>();
    // A change of another item leaves the form open, as does any change while it shows something
    // that is no usable item.
    if (used && _record && used->one == _record->id()) CloseUIForm();
}

void ItemInfoUI::ShowObject(const Msg::LootObject& object) {
    SetData(object.objtype(), object.param1(), false);
}

void ItemInfoUI::SetData(Msg::TObjectType objType, int32_t param, bool IsShowBtn) {
    // Null for other kinds, which also drops the record of an earlier call, so that CloseOnceUsed
    // can't match it.
    _record = objType == Msg::EObject_UsableItem
                  ? config::CfgMgr::GetRecordById<Config::item_usable>(param)
                  : nullptr;
    Need<ItemObject>("Item")->SetData(objType, param, 0);
    // A usable item whose id is not in the table gets its texts by kind, like gold.
    const ThingTexts texts =
        _record ? ThingTexts{_record->name(), _record->desc()} : TextsOf(objType);
    // The state for things that can't be used. ShowUsableItem sets the last four of these anew and
    // so has to come after it.
    Fill(this)
        .Text("Name", GetString(texts.name))
        .Text("TextDesc", GetString(texts.desc))
        .Shown("TextSale", objType != Msg::EObject_UsableItem)
        .Shown("InputObj", false)
        .Shown("Btn", false)
        .Shown("BtnPreview", false);
    if (_record) ShowUsableItem(IsShowBtn);
    constexpr float KUsual = 610, KWithCount = 760;
    // Goes by whether the count entry is active, so it must stay behind ShowUsableItem.
    Need<Widget>("ObjectBg")->SetHeight(Need<Node>("InputObj")->IsActive() ? KWithCount : KUsual);
}

void ItemInfoUI::ShowUsableItem(bool isMine) {
    const int32_t use = _record->item_type();
    const bool isCounted = use == Open || use == HoursOfLoot;
    Fill(this)
        .Shown("Btn", isMine)
        .Shown("BtnPreview", !isMine && use == ChooseHero)
        .Shown("InputObj", isMine && isCounted)
        .Shown("TextSale", !isMine && isCounted);
    // Items with a choice are used one at a time and need no count.
    if (!isCounted) return;
    const int32_t owned = player::PlayerData::instance().bag->GetUsableItemNum(_record->id());
    Need<CountEntry>("InputObj")->SetLimits(0, owned);
    // Starts with all that he owns; he can go down to 0.
    Need<CountEntry>("InputObj")->SetCount(owned);
}

Routine ItemInfoUI::Use() {
    auto& forms = UIManager::instance();
    switch (_record->item_type()) {
        case ChooseHero:
            forms.Show<UsableItemSelectHeroUI>()->SetData(_record);
            co_return;
        case ChooseCamp:
            forms.Show<UsableItemSelectCampUI>()->SetData(_record);
            co_return;
        case Open:
        case HoursOfLoot: {
            // The entry allows 0, so that is refused here and the server isn't asked. These types
            // offer no choice and send 0 for it.
            const auto count = static_cast<int32_t>(Need<CountEntry>("InputObj")->Count());
            if (count < 1)
                TipsMgr::ShowErrTips(Msg::ERR_LogicErr);
            else
                co_await UseItem(this, _record->id(), count, 0);
        }
    }
}

void ItemInfoUI::Preview() {
    // A copy of its own, so that the record is still at hand after the form has closed.
    auto record = _record;
    CloseUIForm();
    UIManager::instance().Show<UsableItemHeroPreviewUI>()->SetData(record);
}

}  // namespace ui
