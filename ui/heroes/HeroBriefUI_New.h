#pragma once

#include <vector>

#include "framework/BaseUIForm.h"
#include "framework/ObjectDetails.h"
#include "player/Records.h"

namespace ui {

// A hero to look at, whoever owns him, or nobody.
class HeroBriefUI_New : public framework::BaseUIForm, public framework::ObjectDetails {
 public:
    HeroBriefUI_New() : BaseUIForm(framework::UIType::PopUp()) {}
    // One of the book's, with buttons that lead through this list of static ids.
    void SetDataByHeroBookUI(int32_t heroStaticID, bool isNextShow,
                             std::vector<int32_t> heroStaticIdList);
    // As the tables have him, at the level and tier that his stars allow.
    void SetData(int32_t heroStaticID, bool isNextShow);
    // The one whom the caller has or has made.
    void SetData(const player::HeroRef& hero, bool btnNextShow);
    void ShowObject(const Msg::LootObject& object) override;

    void OnCreate() override;

 private:
    void Show();
    void Browse(int step);

    player::HeroRef _heroData;
    std::vector<int32_t> _heroStaticIdList;
    bool _isNextShown = false;
};

}  // namespace ui
