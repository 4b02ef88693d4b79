/*
 * Keeps the units of one side and answers who of them can be hit. A death runs in stages: foes
 * drop the target at once, Leave follows at the end of the step, and on the left a further AtEnd
 * checks whether all have fallen. This way nobody vanishes from _units while a step still walks
 * through it. The queries read _units and return lists of their own.
 */
#include "battle/sides/Side.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "battle/calc/TargetChoice.h"
#include "battle/pets/Pet.h"
#include "framework/UINotificationCenter.h"
#include "player/units/PlayerBase.h"

namespace battle {

using engine::Vec3;
using framework::NotificationMsg;

Side::Side(FightManager& fight, BattleSide where) : fight(fight), where(where) {}
Side::~Side() = default;

Hero* Side::Unit(int64_t id) const {
    for (auto hero : _units)
        if (hero->DyncID() == id) return hero;
    return nullptr;
}

// Of two on one place the later one.
Hero* Side::At(int32_t location) const {
    for (auto hero = _units.rbegin(); hero != _units.rend(); ++hero)
        if ((*hero)->CurLocation == location) return *hero;
    return nullptr;
}

Hero* Side::GetRoleHero() const {
    for (auto hero : _units)
        if (hero->IsRole()) return hero;
    return nullptr;
}

// Suppose two foes with 100 health each, one fallen and gone from _units, the other at 50: now is
// 50, most is 100 + 100, the share 0.25. Without _fallenHealth it would jump up to 0.5 when the
// first one leaves.
float Side::HealthShare() const {
    float now = 0, most = _fallenHealth;
    for (auto hero : _units) {
        now += hero->health.CurrentHp();
        most += hero->figures.MaxHp();
    }
    return most > 0 ? now / most : 0;
}

// Role units light none.
void Side::ScanAura() {
    player::Counts unitsOfCamp;
    for (auto hero : _units)
        if (!hero->IsRole()) ++unitsOfCamp[hero->Camp()];
    currentAura = player::PlayerBase::CheckActiveAura(unitsOfCamp);
}

// True for a side without units as well, since all_of holds for an empty list.
bool Side::HasFallen() const {
    return std::all_of(_units.begin(), _units.end(), [](const Hero* hero) {
        return hero->life.isDead() && !hero->health.IsRevivePending();
    });
}

// ---- leaving

void Side::OnUnitDie(Hero& hero) {
    for (auto foe : hero.foes.Units()) foe->targets.DropTargetAndRetarget(hero);
    // The unit may be destroyed before the step ends. The Ref is then empty, and nothing is left
    // to do.
    fight.steps.AtEnd([this, fallen = engine::Ref<Hero>(&hero)] {
        if (fallen) Leave(*fallen);
    });
}

void Side::Leave(Hero& hero) {
    // The health is added just when the unit was still in the list, so a second call for the same
    // one doesn't count it twice. It stays in _all, which keeps it valid for those told below.
    if (where == BattleSide::Right && std::erase(_units, &hero) > 0)
        _fallenHealth += hero.figures.MaxHp();
    fight.director->OnUnitDie(hero);
    framework::UINotificationCenter::Instance().PostNotification(NotificationMsg::BattleUnitDie,
                                                                 &hero);
    // Others may have fallen with it, and are told first.
    if (where == BattleSide::Left) fight.steps.AtEnd([this] { TellIfAllFell(); });
}

void Side::TellIfAllFell() {
    // Several may fall in one step and each asks for this check; the flag lets the director hear
    // of it once.
    if (!HasFallen() || fight.allOwnUnitsDead) return;
    fight.allOwnUnitsDead = true;
    fight.director->OnAllHeroesDead();
}

// The bare pointer goes first, then its owner. After this call the reference that was passed in is
// no longer valid.
void Side::Destroy(Hero& hero) {
    std::erase(_units, &hero);
    std::erase_if(_all, [&](const auto& one) { return one.get() == &hero; });
}

void Side::DestroyAll() {
    _pet.reset();
    _units.clear();
    _all.clear();
    currentAura.clear();
}

// ---- the five queries

Heroes Side::GetValidTargets(const Hero* exceptHero) const {
    Heroes heroes;
    for (auto hero : _units)
        if (hero != exceptHero && hero->life.IsStanding()) heroes.push_back(hero);
    return heroes;
}

// A unit with an allowance of 0.5 is hit by a range of 3 while it is less than 3.5 away.
Heroes Side::GetTargetsInRange(const Vec3& pos, float range) const {
    Heroes heroes;
    for (auto hero : _units)
        if (hero->life.IsStanding() &&
            glm::distance(pos, hero->body.Position()) - hero->rangeAllowance < range)
            heroes.push_back(hero);
    return heroes;
}

// Splits the way to each unit into a part along the view and the rest across it. With a view along
// x, a unit 4 ahead and 1 aside has along 4 and 1 across: a range of 5 and a width of 2 hit it.
// The width counts to each side, and whoever is level or behind is left out. Forward must have
// length 1 for this.
Heroes Side::GetTargetsInLine(const HeroBase& from, float range, float width) const {
    Heroes heroes;
    const Vec3 ahead = from.body.Forward();
    for (auto hero : _units) {
        const Vec3 way = hero->body.Position() - from.body.Position();
        const float along = glm::dot(ahead, way);
        if (along > 0 && along < range && glm::length(way - ahead * along) < width)
            heroes.push_back(hero);
    }
    return heroes;
}

// Back means places 4 to 6, Null just place 1, anything else 1 to 3. If two share a place, At
// gives the later one, and if that one is down the place counts as empty.
Heroes Side::GetTargetsByPreferredRow(TFormationLocType row, int32_t num) const {
    const int32_t first = row == TFormationLocType::Back ? 4 : 1;
    const int32_t last = row == TFormationLocType::Null ? 1 : first + 2;
    const auto stands = [this](int32_t location) {
        auto hero = At(location);
        return hero && hero->life.IsStanding() ? hero : nullptr;
    };

    Heroes heroes;
    for (int32_t location = first; location <= last; ++location)
        if (auto hero = stands(location)) heroes.push_back(hero);
    const auto wanted = static_cast<size_t>(std::max(num, 0));
    // The dice are rolled once for each one too many, and not at all otherwise. A num below 0
    // counts as 0 and empties the list.
    while (heroes.size() > wanted)
        heroes.erase(heroes.begin() + fight.dice.Below(static_cast<int>(heroes.size())));
    // Fills up from place 1 onwards, not by chance. If two are wanted from the back row and just
    // 1, 3 and 5 stand, the result is 5, then 1.
    for (int32_t location = 1; location <= 6 && heroes.size() < wanted; ++location)
        if (auto hero = stands(location); hero && std::ranges::find(heroes, hero) == heroes.end())
            heroes.push_back(hero);
    return heroes;
}

}  // namespace battle
