#pragma once

#include <string>

#include "config/tables/RecordRef.h"
#include "engine/core/Routine.h"
#include "framework/FormPart.h"

namespace Config {
class iap_package_Record;
}

namespace ui {

// One step of a fund: what the player gets once he has come so far, if he has bought the fund.
// Template: UIForm/ItemCopyAndChallengePack.
class ItemCopyAndChallengePack : public framework::FormPart {
 public:
    using Step = config::RecordRef<Config::iap_package_Record>;
    void SetData(const Step& step, const std::string& productID);

    void OnCreate() override;

 private:
    void ShowStep();
    engine::Routine Take();

    Step _step;
    std::string _productID;
};

}  // namespace ui
