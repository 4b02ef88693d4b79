#pragma once

#include "config/tables/RecordRef.h"
#include "framework/BaseUIForm.h"
#include "framework/ObjectDetails.h"

namespace Config {
class item_usable_Record;
}
namespace Msg {
enum TObjectType : int;
}

namespace ui {

// What a thing or a kind of money is. Things of the bag are used here.
class ItemInfoUI : public framework::BaseUIForm, public framework::ObjectDetails {
 public:
    ItemInfoUI() : BaseUIForm(framework::UIType::Dialog()) {}
    // param: the usable item. IsShowBtn: it is the player's, and may be used.
    void SetData(Msg::TObjectType objType, int32_t param, bool IsShowBtn);
    void ShowObject(const Msg::LootObject& object) override;

    void OnCreate() override;

 private:
    void CloseOnceUsed(const framework::Event& event);
    void ShowUsableItem(bool isMine);
    engine::Routine Use();
    void Preview();

    config::RecordRef<Config::item_usable_Record> _record;
};

}  // namespace ui
