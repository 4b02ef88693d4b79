/*
 * Keeps the energy bar behind the player's skill, as plain state that moves only through Tap and
 * Pass. Tap refuses while the bar is locked or the short wait since the last tap runs; otherwise
 * it fills or spends. Pass drains or refills the bar, lifts the lock at the far end and runs down
 * both waits.
 */
#include "ui/hub/fight/SkillEnergy.h"

#include <algorithm>

#include "config/LuaFunc.h"

namespace ui {

namespace {

const config::LuaFunc& Rules() {
    return config::LuaFunc::instance();
}

double Most() {
    return Rules().KSkillTapTapMaxPower;
}

}  // namespace

SkillEnergy::SkillEnergy(bool isUltimate)
    : _isUltimate(isUltimate), _energy(isUltimate ? 0 : Most()) {}

float SkillEnergy::Share() const {
    // A maximum of zero gives an empty ring instead of a division by zero.
    return Most() > 0 ? static_cast<float>(_energy / Most()) : 0;
}

bool SkillEnergy::IsFull() const {
    // Right after the great skill the bar still stands at its maximum; the draining flag keeps it
    // from counting as full.
    return !_isDraining && _energy >= Most();
}

// ---- taps

SkillEnergy::Skill SkillEnergy::Tap() {
    if (_isLocked || _nextTap > 0) return Skill::None;
    _fullFor = 0;
    return _isUltimate ? TapToFill() : TapToSpend();
}

SkillEnergy::Skill SkillEnergy::TapToFill() {
    if (IsFull()) {
        _isLocked = _isDraining = true;
        return Skill::Great;
    }
    // Unlock leaves the draining on, so a tap can arrive in the middle of it; the bar then fills
    // again from where it is.
    _isDraining = false;
    _energy = std::min(_energy + Rules().KSkillTapTapPowerOnce, Most());
    WaitForNextTap();
    return Skill::Small;
}

SkillEnergy::Skill SkillEnergy::TapToSpend() {
    if (_energy <= 0) return Skill::None;
    // The last tap may cost more than is left: with 5 left and a cost of 10 it still throws, and
    // the bar locks at 0.
    _energy = std::max(_energy - Rules().KSkillTapTapPowerOnce, 0.);
    _isLocked = _energy <= 0;
    WaitForNextTap();
    return Skill::Small;
}

void SkillEnergy::WaitForNextTap() {
    _nextTap = Rules().KSkillTapTapCD;
    _refill = Rules().KSkillTapTapPowerRecoverCD;
}

// ---- time

void SkillEnergy::Pass(double seconds) {
    const double fast = Rules().KSkillTapTapPowerRecover * seconds;
    const double slow = Rules().KSkillTapTapPowerRecoverAuto * seconds;
    if (_isUltimate) {
        // A full ultimate bar holds its level; a partly filled one leaks slowly, and a draining
        // one runs out fast.
        if (!IsFull()) _energy = std::max(_energy - (_isDraining ? fast : slow), 0.);
        if (_energy <= 0) _isLocked = _isDraining = false;
    } else if (IsFull()) {
        _fullFor += seconds;
    } else if (_isLocked || _refill <= 0) {
        // A locked bar refills fast and at once; an unlocked one slowly, and only after the wait
        // since the last tap.
        _energy = std::min(_energy + (_isLocked ? fast : slow), Most());
        if (IsFull()) _isLocked = false;
    }
    // The waits shrink last, so a refill wait that ends in this step lets energy grow only from
    // the next.
    _nextTap = std::max(_nextTap - seconds, 0.);
    _refill = std::max(_refill - seconds, 0.);
}

}  // namespace ui
