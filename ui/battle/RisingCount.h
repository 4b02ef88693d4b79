#pragma once

#include <cstdint>

namespace ui {

// A counter that rises as flying icons reach it: the total, less what is still in the air.
//
//     _gold.Expect(250, 25);                         // 25 icons bring 250
//     _gold.Arrive();                                // one of them
//     label->SetText(_gold.Shown(fight.counts.money));
class RisingCount {
 public:
    void Expect(int64_t amount, int icons) {
        if (icons < 1) return;
        _amount += static_cast<double>(amount);
        _icons += icons;
    }
    void Arrive() {
        if (_icons < 1) return;
        _amount -= _amount / _icons;
        --_icons;
    }
    int64_t Shown(int64_t total) const {
        return IsAhead(total) ? total : total - static_cast<int64_t>(_amount);
    }
    // More is in the air than all there is: the count has begun anew meanwhile.
    bool IsAhead(int64_t total) const { return static_cast<int64_t>(_amount) > total; }

 private:
    double _amount = 0;
    int _icons = 0;
};

}  // namespace ui
