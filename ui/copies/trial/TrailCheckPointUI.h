#pragma once

#include "config/tables/RecordRef.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace Config {
class trail_Record;
}
namespace Msg {
class LootObject;
}

namespace ui {

// A fight of the trial before it begins: who waits there, how strong they still are, and what they
// guard.
class TrailCheckPointUI : public framework::BaseUIForm {
 public:
    TrailCheckPointUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(config::RecordRef<Config::trail_Record> stage);
    void OnCreate() override;

 private:
    void Show();
    void ShowEnemies();
    std::vector<Msg::LootObject> Awards() const;
    void OpenLineUp();

    config::RecordRef<Config::trail_Record> _stage;
    player::AuraList _auras;
};

}  // namespace ui
