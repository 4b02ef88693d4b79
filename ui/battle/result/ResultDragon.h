#pragma once

#include "ui/battle/result/ResultBlock.h"

namespace ui {

// What the squad has done to the elder dragon: layer after layer of its health falls, and each
// brings a chest. It can be skipped.
class ResultDragon : public ResultBlock {
 public:
    bool SetData(const battle::FightResult& result) override;
    bool HoldsButtons() const override { return _isHolding; }

    // So many seconds after it has begun: the layer that the bar shows, how full it is, and how
    // many chests are open.
    struct Moment {
        int32_t level = 1;
        float filled = 1;
        size_t chests = 0;
    };
    static Moment At(const battle::FightResult& result, float seconds);

    void OnCreate() override;
    void OnUpdate() override;

 private:
    void Skip();
    void ShowBar(const Moment& moment);
    void OpenChests(size_t count);
    void Release();

    battle::FightResult _result;
    float _seconds = 0;
    size_t _opened = 0;
    bool _isPlaying = false, _isHolding = false;
};

}  // namespace ui
