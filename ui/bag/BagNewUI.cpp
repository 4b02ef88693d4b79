/*
 * Shows equipment, pieces of heroes and other things in three grids. For each grid a Reload method
 * rebuilds a list from the player's bag and then sets the grid's count. The grid's fill callback
 * and its tap handler look up that same list by row index, so the list must be complete and in its
 * final order before SetCount. A tap opens a form with the details of the row.
 */
#include "ui/bag/BagNewUI.h"

#include <algorithm>

#include "config/ThingKinds.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "player/Dots.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Records.pb.h"
#include "ui/bag/FragmentInfoUI.h"
#include "ui/bag/ItemInfoUI.h"
#include "ui/equipment/EquipInfoUI.h"
#include "ui/widgets/ItemEquip.h"
#include "ui/widgets/ItemFragmentList.h"
#include "ui/widgets/ItemObject.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using config::ThingKind;
using player::PlayerData;

COMPONENT(BagNewUI) {}

namespace {

// Choose gets these values as numbers: Equip is 0, Fragment 1, Item 2. A name put in before
// Fragment would change the tab that the bag opens on.
enum TabType { Equip, Fragment, Item };

// Kinds of which there is only one thing.
std::vector<const ThingKind*> KindsInBag() {
    std::vector<const ThingKind*> kinds;
    // placeInBag says both whether a kind is listed and where: kinds with the places 2, 0 and 1
    // come out as those with 1 and 2, and the one with 0 is left out.
    for (auto& kind : ThingKind::All())
        if (kind.placeInBag) kinds.push_back(&kind);
    std::ranges::stable_sort(kinds, {}, &ThingKind::placeInBag);
    return kinds;
}

}  // namespace

void BagNewUI::OnCreate() {
    HalfPageUI::OnCreate();
    Need<RecyclingList>("GridEquip")->filled.Add(this, [this](Ref<Node> cell, int index) {
        const int32_t id = _equips[index]->id();
        cell->Need<ItemEquip>("")->SetData(id, PlayerData::instance().bag->GetEquipBagNum(id));
    });
    Need<RecyclingList>("GridFragment")->filled.Add(this, [this](Ref<Node> cell, int index) {
        auto& one = *_fragments[index];
        cell->Need<ItemFragmentList>("")->SetData(one.fragmenttype(), one.param(), one.star(),
                                                  one.num());
    });
    Need<RecyclingList>("GridItem")->filled.Add(this, [this](Ref<Node> cell, int index) {
        auto& one = _items[index];
        cell->Need<ItemObject>("")->SetData(one.kind, one.id, one.num);
    });
    OnRowClick("GridEquip", "", &BagNewUI::ShowEquip);
    OnRowClick("GridFragment", "", &BagNewUI::ShowFragment);
    OnRowClick("GridItem", "", &BagNewUI::ShowItem);
    Draw(&BagNewUI::ReloadEquipData);
    Draw(&BagNewUI::ReloadFragmentData);
    Draw(&BagNewUI::ReloadItemData);
    Dot("TabFragment/RedDot", player::Dots::Bag);
}

void BagNewUI::OnOpen() {
    HalfPageUI::OnOpen();
    Need<TabBar>("TglTabs")->Choose(Fragment);
}

// ---------------------------------------------------------------- what is in it

// The best first.
void BagNewUI::ReloadEquipData() {
    _equips.clear();
    // Ids with nothing left and ids without a row in the equip table are skipped. "Empty" below
    // therefore goes by what can be shown, not by the size of the bag's own list.
    for (auto& [id, num] : PlayerData::instance().bag->EquipBagList)
        if (num > 0)
            if (auto equip = config::CfgMgr::GetRecordById<Config::equip>(id))
                _equips.push_back(equip);
    // Quality decides first, then stars, then the location type: quality 5 with 1 star stands
    // before quality 4 with 3 stars. The stable sort leaves equals in the bag's order.
    auto rank = [](auto& it) { return std::tuple(it->quality(), it->star(), it->location_type()); };
    std::stable_sort(_equips.begin(), _equips.end(),
                     [&](auto& one, auto& other) { return rank(one) > rank(other); });
    Need<RecyclingList>("GridEquip")->SetCount(_equips.size());
    framework::Fill(this).Shown("PanelEquip/Empty", _equips.empty());
}

void BagNewUI::ReloadFragmentData() {
    _fragments.clear();
    for (auto& [id, fragment] : PlayerData::instance().bag->FragmentList)
        _fragments.push_back(fragment);
    // Sorted upwards, so the minus signs turn stars and param round: more stars come first, then
    // the lower type, then the higher param. With equal stars and type, param 3 gives -3 and
    // stands before param 2.
    auto rank = [](auto& it) {
        return std::tuple(-player::MessageExtend::GetFragmentStar(*it), it->fragmenttype(),
                          -it->param());
    };
    std::stable_sort(_fragments.begin(), _fragments.end(),
                     [&](auto& one, auto& other) { return rank(one) < rank(other); });
    Need<RecyclingList>("GridFragment")->SetCount(_fragments.size());
    framework::Fill(this).Shown("PanelFragment/Empty", _fragments.empty());
}

void BagNewUI::ReloadItemData() {
    auto& bag = *PlayerData::instance().bag;
    _items.clear();
    // Usable items come first, in the order of the map and with their own ids. The kinds of which
    // there is one thing follow by their place in the bag, with 0 for an id.
    for (auto& [id, num] : bag.UsableItemMap)
        if (num) _items.push_back({Msg::EObject_UsableItem, id, num});
    for (auto kind : KindsInBag())
        if (int64_t num = bag.CountOf(kind->kind); num > 0) _items.push_back({kind->kind, 0, num});
    Need<RecyclingList>("GridItem")->SetCount(_items.size());
    framework::Fill(this).Shown("PanelItem/Empty", _items.empty());
}

// ---------------------------------------------------------------- a tap tells more

void BagNewUI::ShowEquip(int index) {
    // The number is read from the bag again at the tap, as _equips keeps records without counts.
    const int32_t id = _equips[index]->id();
    framework::UIManager::instance().Show<EquipInfoUI>()->SetData(
        EquipInfoUI::EEquipInfoUIType_FromBag, id, PlayerData::instance().bag->GetEquipBagNum(id));
}

void BagNewUI::ShowFragment(int index) {
    auto& one = *_fragments[index];
    framework::UIManager::instance().Show<FragmentInfoUI>()->SetData(
        one.fragmenttype(), one.param(), one.star(), one.num(), true);
}

void BagNewUI::ShowItem(int index) {
    auto& one = _items[index];
    // No number is passed on: ItemInfoUI asks the bag itself how many there are of a usable item.
    framework::UIManager::instance().Show<ItemInfoUI>()->SetData(one.kind, one.id, true);
}

}  // namespace ui
