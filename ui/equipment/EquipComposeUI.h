#pragma once

#include <vector>

#include "framework/BaseUIForm.h"
#include "player/Records.h"
#include "proto/Records.pb.h"

namespace Msg {
enum TEquipLocationType : int;
}

namespace ui {

// The forge: several pieces of a kind become a better one, for gold.
class EquipComposeUI : public framework::BaseUIForm {
 public:
    EquipComposeUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    Msg::TEquipLocationType Place() const;
    void ShowPieces();
    void ShowDots();
    void ChooseFirst();
    void Choose(int index);
    void TakeMost();
    void ShowChosen();
    void ShowPrice();
    engine::Routine Forge();
    engine::Routine ShowForged();
    void Strike();
    void ForgeAll();

    player::RecordList<Config::equip_Record> _pieces;  // of the tab
    config::RecordRef<Config::equip_Record> _chosen;
    std::vector<Msg::LootObject> _forged;  // not shown yet
    engine::RoutineRef _hammer;
};

}  // namespace ui
