#pragma once

#include "framework/BaseUIForm.h"
#include "framework/ObjectDetails.h"

namespace ui {

// What pieces of heroes are good for. Those of the bag become heroes here.
class FragmentInfoUI : public framework::BaseUIForm, public framework::ObjectDetails {
 public:
    FragmentInfoUI() : BaseUIForm(framework::UIType::Dialog()) {}
    void SetData(int32_t fragmentType, int32_t param, int32_t star, int32_t num, bool isCanUse);
    void ShowObject(const Msg::LootObject& object) override;

    void OnCreate() override;

 private:
    void ShowTexts();
    int32_t Most() const;  // heroes that there are enough pieces for
    static int32_t FreeRoom();
    engine::Routine Combine();
    engine::Routine Make(int32_t heroes);
    void ShowHero();

    int32_t _fragmentType = 0, _param = 0, _star = 0, _num = 0, _reqNum = 0;
};

}  // namespace ui
