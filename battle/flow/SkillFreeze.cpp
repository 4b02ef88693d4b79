#include "battle/flow/SkillFreeze.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "battle/FightManager.h"
#include "engine/core/Log.h"
#include "engine/draw/Material.h"

namespace battle {

using engine::Ref;
using engine::Routine;

namespace {

constexpr float KStuckAfter = 3.5f;  // battle seconds

void Darken(float darkness) {
    engine::Material::SetGlobal("_Darkness", darkness);
}

}  // namespace

SkillFreeze::~SkillFreeze() {
    if (_darkness > 0) Darken(0);
}

// Skills often follow one another at once. The field stays dark between them, and a second at
// least: it would flicker. But eyes get used to the dark: the longer it lasts, the lighter it is.
void SkillFreeze::Fade(float seconds) {
    constexpr float KDarkness = 0.5f, KLightest = 0.15f, KUsedAfter = 3;
    constexpr float KFades = 0.3f, KLeast = 1, KAfterSkill = 0.3f;
    const bool wasBright = _staysDark <= 0;
    _staysDark = std::max(_staysDark - seconds, 0.f);
    if (IsInSkillFreeze()) _staysDark = std::max(_staysDark, wasBright ? KLeast : KAfterSkill);
    const bool isDark = _staysDark > 0;
    _usedToDark = std::clamp(_usedToDark + (isDark ? seconds : -seconds) / KUsedAfter, 0.f, 1.f);
    const float goal = isDark ? glm::mix(KDarkness, KLightest, _usedToDark) : 0;
    const float change = KDarkness / KFades * seconds;
    const float now = std::clamp(goal, _darkness - change, _darkness + change);
    if (now != _darkness) Darken(_darkness = now);
}

bool SkillFreeze::Holds(const HeroBase& unit) const {
    return std::find(_castingUnits.begin(), _castingUnits.end(), &unit) != _castingUnits.end();
}

void SkillFreeze::OnHeroSkillFreezeStart(HeroBase& unit) {
    if (!_fight.SkillsFreezeBattle() || unit.AsPet()) return;
    unit.HeroSkillFreezeStart();
    StartSkillFreezeStuckCheck(KStuckAfter, unit);
    if (Holds(unit)) return;
    _castingUnits.emplace_back(&unit);
    _fight.pace.SetTimeScale();
}

void SkillFreeze::OnHeroSkillFreezeEnd(HeroBase& unit) {
    if (Holds(unit)) engine::Routines::Start(&_fight, Release(&unit));
}

void SkillFreeze::StartSkillFreezeStuckCheck(float delay, HeroBase& unit) {
    engine::Routines::Start(&_fight, WaitAndCheckSkillFreezeStuck(delay, &unit));
}

Routine SkillFreeze::Release(Ref<HeroBase> unit) {
    co_await NextStep();
    if (unit) unit->HeroSkillFreezeEnd();
    std::erase_if(_castingUnits, [&](auto& one) { return !one || one == unit; });
    if (_castingUnits.empty()) _fight.pace.SetTimeScale();
}

// In steps, which run as fast as the battle. While the player has paused nobody can go on, so that
// isn't counted against the unit. It may be released and cast anew meanwhile, with its whole time.
Routine SkillFreeze::WaitAndCheckSkillFreezeStuck(float delay, Ref<HeroBase> unit) {
    auto left = std::max(std::lround(delay / Steps::KStep), 1l);
    while (left > 0) {
        co_await NextStep();
        if (unit && !Holds(*unit)) co_return;
        if (!_fight.pace.isBattlePaused()) --left;
    }
    if (unit) engine::Log::Info("技能定格卡住，尝试恢复 Hero: {}", unit->body.Model().Name());
    co_await Release(unit);
}

engine::Wait SkillFreeze::NextStep() const {
    return _fight.steps.ForReal(0);
}

void SkillFreeze::ClearSkillFreezeData() {
    for (auto& unit : std::exchange(_castingUnits, {}))
        if (unit) unit->HeroSkillFreezeEnd();
    _fight.pace.SetTimeScale();
}

}  // namespace battle
