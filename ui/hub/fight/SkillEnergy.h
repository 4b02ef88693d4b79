#pragma once

namespace ui {

// How often the player may throw his own skill, and which. A build has one of two ways:
// - ultimate: each tap throws the small skill and fills the bar; the tap on a full bar throws the
//   great one, and none counts until the bar has drained;
// - classic: each tap spends energy; once it is used up, none counts until the bar is full again.
class SkillEnergy {
 public:
    enum class Skill { None, Small, Great };

    explicit SkillEnergy(bool isUltimate);

    Skill Tap();                // what it throws
    void Pass(double seconds);  // of real time
    // It may be used again at once, though its bar goes on.
    void Unlock() { _isLocked = false; }

    float Share() const;
    bool IsFull() const;
    bool IsLocked() const { return _isLocked; }
    // It has stood full for a while: who has forgotten it is shown where to tap.
    bool IsForgotten() const { return !_isUltimate && _fullFor > 3; }

 private:
    Skill TapToFill();
    Skill TapToSpend();
    void WaitForNextTap();

    const bool _isUltimate;
    double _energy;
    bool _isLocked = false, _isDraining = false;
    double _nextTap = 0, _refill = 0;  // seconds until then
    double _fullFor = 0;
};

}  // namespace ui
