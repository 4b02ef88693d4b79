#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace Msg {
enum TChatChannelType : int;
}

namespace ui {

// Shows a hero to others: a link to him in the chat of the world or the guild.
class HeroShareUI : public framework::BaseUIForm {
 public:
    HeroShareUI() : BaseUIForm(framework::UIType::Label()) {}
    void SetData(const player::HeroRef& hero) { _heroData = hero; }

    void OnCreate() override;

 private:
    void ShareIn(Msg::TChatChannelType channel);

    player::HeroRef _heroData;
};

}  // namespace ui
