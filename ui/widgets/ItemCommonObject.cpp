/*
 * Shows a LootObject of any kind by putting the widget for that kind into the holder node
 * LoadTheOnject. SetData stores the object, clears the grey, checks the ID against the tables and
 * then hands the params to the inner widget, which Make reuses or creates. What param1 to param3
 * mean depends on objtype, so IsKnown and SetData must read them the same way. Taps belong to the
 * outer cell, whose handler uses the stored object.
 */
#include "ui/widgets/ItemCommonObject.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "config/tables/frame.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/portrait.pb.h"
#include "config/tables/title.pb.h"
#include "engine/core/Assets.h"
#include "engine/core/TypeName.h"
#include "engine/ui/Button.h"
#include "engine/ui/Widget.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "ui/widgets/ItemEquip.h"
#include "ui/widgets/ItemFragment.h"
#include "ui/widgets/ItemHero.h"
#include "ui/widgets/ItemObject.h"
#include "ui/widgets/ItemObjectPortrait.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;
using framework::Fill;

COMPONENT(ItemCommonObject) {
    it.Has("tellsMore", &ItemCommonObject::SetTellsMore);
}

namespace {

template <class Table>
bool Has(int32_t id) {
    return bool(config::CfgMgr::GetRecordById<Table>(id));
}

// The server may give what these tables don't have yet.
bool IsKnown(const Msg::LootObject& obj) {
    switch (obj.objtype()) {
        case Msg::EObject_Hero:
            return Has<Config::heroes>(obj.param1());
        case Msg::EObject_Fragment:
            // Only pieces of a certain hero name a row, and it is in param2; for the other
            // fragment types param2 isn't looked up.
            return obj.param1() != Msg::EFragmentType_Hero || Has<Config::heroes>(obj.param2());
        case Msg::EObject_Equip:
            // A param1 of 0 is a random piece, which has no row; SetData then draws it from param2
            // and param3.
            return obj.param1() == 0 || Has<Config::equip>(obj.param1());
        case Msg::EObject_PortraitSpecial:
            return Has<Config::portrait>(obj.param1());
        case Msg::EObject_PortraitFrame:
            return Has<Config::frame>(obj.param1());
        case Msg::EObject_Title:
            return Has<Config::title>(obj.param1());
        default:
            return true;
    }
}

}  // namespace

void ItemCommonObject::OnCreate() {
    Need<Button>("")->clicked.Add(this, [this] {
        // The flag is read at the tap, not when the handler is added, so SetTellsMore works before
        // or after OnCreate.
        if (_tellsMore) framework::UIManager::instance().OnItemClicked(_obj);
    });
}

void ItemCommonObject::SetData(const Msg::LootObject& obj, bool isShowNum) {
    _obj = obj;
    const int32_t num = isShowNum ? obj.num() : 0;
    SetGrey(false);
    // An empty cell, not the thing that was here before.
    if (!IsKnown(obj)) return Make<ItemObject>()->SetEmpty();
    switch (obj.objtype()) {
        case Msg::EObject_Hero:
            // The level is in param2 and the hero in param1, while ItemHero takes the level first.
            return Make<ItemHero>()->SetData(obj.param2(), obj.param1());
        case Msg::EObject_Fragment:
            return Make<ItemFragment>()->SetData(obj.param1(), obj.param2(), obj.param3(), num);
        case Msg::EObject_Equip:
            if (obj.param1()) return Make<ItemEquip>()->SetData(obj.param1(), num);
            // A random piece gets 0 as its number, so none is shown even with isShowNum.
            return Make<ItemEquip>()->SetRandomEquip(obj.param2(), obj.param3(), 0);
        case Msg::EObject_PortraitSpecial:
        case Msg::EObject_PortraitFrame:
        case Msg::EObject_Title:
            return Make<ItemObjectPortrait>()->SetData(obj.objtype(), obj.param1());
        default:
            return Make<ItemObject>()->SetData(obj.objtype(), obj.param1(), num);
    }
}

// The one that it has, if it is of this kind.
template <class Inner>
Ref<Inner> ItemCommonObject::Make() {
    auto holder = Need<Node>("LoadTheOnject");
    // A cell that gets the same kind again keeps its widget and only refills it. Another kind
    // clears the holder first, so that two widgets never lie on each other. What the old widget
    // was told beyond SetData may therefore still hold.
    if (auto inner = holder->Below<Inner>()) return inner;
    holder->DestroyChildren();
    auto made = Assets::Create("UIForm/" + TypeName(typeid(Inner)), holder);
    Widget::Of(*made)->SetMargins(Vec4(0));
    made->Need<Button>("")->SetEnabled(false);  // taps are this cell's
    return made->Need<Inner>("");
}

void ItemCommonObject::SetGrey(bool isGrey) {
    Need<Button>("")->SetGrey(isGrey);
}

void ItemCommonObject::SetFocus(bool isFocus) {
    Fill(this).Shown("ObjFocus", isFocus);
}

void ItemCommonObject::SetLoadTheOnject(bool isLoadTheOnject) {
    Fill(this).Shown("LoadTheOnject", isLoadTheOnject);
}

void ItemCommonObject::FlyToBag(const Msg::LootObject& obj, bool isShowNum, const Node& from,
                                double delay) {
    // The copy hangs on the shared canvas and not in the form, and takes only its starting
    // position from the node.
    auto flying =
        Assets::Create("UIForm/ItemCommonObject", framework::UIManager::instance().trans_Cavans);
    flying->SetPosition(from.Position());
    flying->Need<ItemCommonObject>("")->SetData(obj, isShowNum);
    FlyToHub(flying, "btnPackage", delay);
}

}  // namespace ui
