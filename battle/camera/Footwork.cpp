#include "battle/camera/Footwork.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "battle/FightManager.h"
#include "battle/pets/Pet.h"

namespace battle {

using engine::Vec2;
using engine::Vec3;

namespace {

// A unit as the camera sees the ground: X to the right, Y away from it.
struct Figure {
    Hero* hero = nullptr;
    Vec2 place{0}, seen{0}, push{0};
    float size = 1;    // of a hero
    float weight = 1;  // heavy ones hardly give way
    bool strikesByHand = false;
    int strikers = 0;  // by hand, at him
};

bool StrikesByHand(const Hero& hero) {
    return hero.figures.normalAttackParticleName() == "0";
}

// Whoever shoots keeps his place: there is more room in the middle.
Figure FigureOf(Hero& hero) {
    constexpr float KShooter = 5;
    const float size = hero.body.Model().LocalScale().x;
    const bool strikesByHand = StrikesByHand(hero);
    return {.hero = &hero,
            .size = size,
            .weight = size * size * size * (strikesByHand ? 1 : KShooter),
            .strikesByHand = strikesByHand};
}

void Part(Figure& one, Figure& other, const Vec2& way) {
    const float share = one.weight / (one.weight + other.weight);
    one.push -= way * (1 - share);
    other.push += way * share;
}

// So that nobody hides the face of one behind him.
void KeepApart(Figure& one, Figure& other) {
    constexpr Vec2 KRoom{2.5f, 4.4f};
    const Vec2 room = KRoom * (one.size + other.size) / 2.f;
    const Vec2 between = other.seen - one.seen;
    const float share = glm::length(between / room);
    if (share < 1) Part(one, other, share > 0.01f ? between * (1 / share - 1) : Vec2(room.x, 0));
}

// Whether it looks to the right as it strikes. While it points at the camera or away from it, it
// looks as it came.
bool LooksRight(const Figure& one, const Figure& target) {
    constexpr float KClearly = 0.2f;
    const Vec2 way = target.place - one.place;
    if (std::abs(way.x) > KClearly * glm::length(way)) return way.x > 0;
    return one.hero->Where() == BattleSide::Left;
}

bool Strikes(const Figure& one, const Figure& target) {
    return one.strikesByHand && one.hero->targets.normalAttackTarget() == target.hero;
}

// So that he looks at his target, and level with it; several spread to its front and back.
void StandBeside(Figure& one, Figure& target) {
    constexpr float KBeside = 2;
    const float side = LooksRight(one, target) ? 1 : -1;
    const float beside = KBeside * (one.size + target.size) / 2;
    const auto level = static_cast<float>(target.strikers);
    const Vec2 between = target.seen - one.seen;
    Part(one, target,
         {side * std::max(beside - between.x * side, 0.f),
          std::clamp(between.y, -level, level) - between.y});
}

// Towards the one whom he is about to strike, as far as that is free.
Vec3 LeapOf(const Hero& hero) {
    constexpr float KBefore = 1.5f, KLongest = 0.9f;
    const auto target = hero.targets.normalAttackTarget();
    if (!target || !hero.body.IsAboutToStrike() || !StrikesByHand(hero)) return Vec3(0);
    const Vec3 way =
        target->body.Position() + target->body.aside - hero.body.Position() - hero.body.aside;
    const float distance = glm::length(way);
    return distance > KBefore ? way * (std::min(distance - KBefore, KLongest) / distance) : Vec3(0);
}

}  // namespace

void Footwork::Step(float seconds) {
    constexpr float KPush = 10, KReturn = 0.8f, KLeap = 16;  // shares of the way each second
    constexpr float KFurthest = 3, KBeyond = 1.5f, KPet = 1.5f;
    const Vec3 right = _fight.cc->Right(), away(-right.z, 0, right.x);
    if (right == Vec3(0) || _fight.cc->IsInCloseUp()) return;
    const auto seen = [&](const Vec3& place) {
        return Vec2(glm::dot(place, right), glm::dot(place, away));
    };

    std::vector<Figure> figures;
    for (auto side : {&_fight.left, &_fight.right})
        for (auto hero : side->GetValidTargets()) {
            auto& figure = figures.emplace_back(FigureOf(*hero));
            figure.place = seen(hero->body.Position());
            figure.seen = seen(hero->body.Position() + hero->body.aside);
        }
    for (auto& one : figures)
        for (auto& other : figures) one.strikers += Strikes(other, one);
    for (auto& one : figures)
        for (auto& other : figures) {
            if (&one < &other) KeepApart(one, other);
            if (Strikes(one, other)) StandBeside(one, other);
        }

    // The picture ends beside whoever stands furthest out.
    float leftmost = 1e9f, rightmost = -1e9f, furthest = -1e9f;
    for (auto& figure : figures) {
        leftmost = std::min(leftmost, figure.place.x - KBeyond);
        rightmost = std::max(rightmost, figure.place.x + KBeyond);
        furthest = std::max(furthest, figure.seen.y);
    }
    const auto part = [&](float share) { return std::min(share * seconds, 1.f); };
    for (auto& figure : figures) {
        Vec2 aside = figure.seen - figure.place;
        aside += figure.push * part(KPush) - aside * part(KReturn);
        aside *= KFurthest / std::max(glm::length(aside), KFurthest);
        aside.x = std::clamp(figure.place.x + aside.x, leftmost, rightmost) - figure.place.x;
        auto& body = figure.hero->body;
        body.aside = right * aside.x + away * aside.y;
        body.leap = glm::mix(body.leap, LeapOf(*figure.hero), part(KLeap));
    }
    // Pets fly above all heads, each on its side: elsewhere they would hide faces.
    const float middle = (leftmost + rightmost) / 2;
    for (auto side : {&_fight.left, &_fight.right})
        if (const auto pet = side->CurPet(); pet && !figures.empty()) {
            const Vec2 place = seen(pet->body.Position());
            const float x = side->where == BattleSide::Left ? std::min(place.x, middle - KPet)
                                                            : std::max(place.x, middle + KPet);
            const float y = std::max(place.y, furthest);
            pet->body.aside = glm::mix(pet->body.aside,
                                       right * (x - place.x) + away * (y - place.y), part(KReturn));
        }
}

}  // namespace battle
