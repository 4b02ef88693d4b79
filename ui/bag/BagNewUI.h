/*
 * Shows the bag in three grids, each backed by a list in which a thing's index is its row in the
 * grid.
 */
#pragma once

#include "player/Records.h"
#include "ui/basics/HalfPageUI.h"

namespace Msg {
enum TObjectType : int;
}

namespace ui {

// The bag: equipment, pieces of heroes, and all else.
class BagNewUI : public HalfPageUI {
 public:
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ReloadEquipData();
    void ReloadFragmentData();
    void ReloadItemData();
    void ShowEquip(int index);
    void ShowFragment(int index);
    void ShowItem(int index);

    // id tells usable items apart; it is 0 for the kinds that are counted by kind alone.
    struct Item {
        Msg::TObjectType kind;
        int32_t id;
        int64_t num;
    };
    player::RecordList<Config::equip_Record> _equips;
    std::vector<player::Kept<Msg::FragmentInfo>> _fragments;
    std::vector<Item> _items;
};

}  // namespace ui
