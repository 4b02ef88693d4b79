#pragma once

#include "engine/core/Component.h"

namespace ui {

// A guild's badge. A tap chooses it: GuildManager::pendingGuildFlag.
class ItemPortrait : public engine::Component {
 public:
    void SetPortrait(int32_t iconId);
    void SetPortraitBG(bool isShow);
    void OnBtnPortrait();

    int32_t guildFlag = 1;

    void OnCreate() override;
};

}  // namespace ui
