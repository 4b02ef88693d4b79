#pragma once

#include "battle/director/Fight.h"
#include "engine/core/Callback.h"
#include "framework/BaseUIForm.h"
#include "ui/basics/Landing.h"
#include "ui/battle/RisingCount.h"

namespace ui {

// What the guild boss's fight has earned so far, and how far the next chest is. Numbers rise as
// flying icons reach them.
class UI_GuildBossBattle : public framework::BaseUIForm {
 public:
    static constexpr int mapProgressPieceCount = 3;  // that fly for each kill

    // Icons that are about to fly here.
    Landing Expect(Msg::TObjectType kind, int64_t amount, int icons);
    Landing ExpectProgress();
    // The fight is over, and the server has counted.
    void SetFinalData();

    void OnOpen() override;

 private:
    void AddCoin();
    void AddGuildCoin();
    void AddMapProgress();
    void PlayChestAnimation();
    void AddChest();
    void ShowCounts();
    void ShowWay();
    int PiecesPerChest() const;

    RisingCount _coins, _guildCoins;
    int _pieces = 0;       // arrived since the last chest
    int _chests = 0;       // arrived
    int _shownChests = 0;  // all that are earned, as one arrives
};

}  // namespace ui
