#pragma once

#include "framework/FormPart.h"
#include "ui/basics/Landing.h"
#include "ui/battle/RisingCount.h"

namespace Msg {
enum TObjectType : int;
}

namespace ui {

// What the player has, along the upper edge. Gold, diamonds and experience rise as their icons fly
// in.
class HubBeam : public framework::FormPart {
 public:
    Landing Expect(Msg::TObjectType kind, int64_t amount, int icons);

    void OnCreate() override;

 private:
    void TakeWealth(const framework::Event& event);
    void LookAgain();
    void ShowWealth();
    void ShowPlayer();
    void ShowDots();
    Landing LandingAt(const char* name, RisingCount* count, int64_t amount, int icons,
                      std::string_view sound);
    void Land(RisingCount& count, const engine::Ref<engine::Node>& place, std::string_view sound);

    // As the beam knows it: what has been gained quietly shows once it flies in.
    struct Wealth {
        int64_t money = 0, vrmb = 0, exp = 0;
        int32_t level = 0;
        static Wealth Now();
    };
    Wealth _wealth;
    RisingCount _gold, _diamonds, _exp, _points;
};

}  // namespace ui
