#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

namespace ui {

// A player as others see him: a head in its frame, and his level.
class ItemRolePortrait : public engine::Component {
 public:
    // _portrait: a hero of the table heroes, else the player's own unit. Level 0 isn't shown.
    // showPortrait: a special portrait in the hero's place; showFrame: a frame; 0: none.
    void SetData(int32_t _portrait, int32_t level, int32_t showPortrait, int32_t showFrame);
    // Whoever a message tells of, the player himself too.
    template <class Anyone>
    void SetData(const Anyone& anyone) {
        SetData(anyone.portrait(), anyone.level(), anyone.showportrait(), anyone.showframe());
    }
    // A monster that guards a place of the ladder.
    void SetLadderGuard(int32_t monsterID, int32_t level);
    void SetPortraitRP(bool isShow);
    void SetIsFocus(bool isFocus);
    void SetGrey(bool isGrey);

    engine::Callback<> OnItemClicked;
    int64_t player_id = 0;  // the screen's: whose portrait it is
    int32_t portraits = 0, level = 0;

    void OnCreate() override;

 private:
    void Show(int32_t portrait, std::string_view head, int32_t level);
};

}  // namespace ui
