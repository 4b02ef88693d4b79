#include "battle/camera/Footwork.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "battle/FightManager.h"
#include "battle/pets/Pet.h"
#include "engine/draw/Screen.h"
#include "proto/Enums.pb.h"

namespace battle {

using engine::Screen;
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

// While he doesn't leap.
Vec3 ShownStand(const Body& body) {
    return body.Position() + body.inward + body.aside;
}

// Towards the one whom he is about to strike, as far as that is free.
Vec3 LeapOf(const Hero& hero) {
    constexpr float KBefore = 1.5f, KLongest = 0.9f;
    const auto target = hero.targets.normalAttackTarget();
    if (!target || !hero.body.IsAboutToStrike() || !StrikesByHand(hero)) return Vec3(0);
    const Vec3 way = ShownStand(target->body) - ShownStand(hero.body);
    const float distance = glm::length(way);
    return distance > KBefore ? way * (std::min(distance - KBefore, KLongest) / distance) : Vec3(0);
}

// The ground as the camera sees it.
struct Ground {
    Vec3 right, away;

    Vec2 Seen(const Vec3& place) const { return {glm::dot(place, right), glm::dot(place, away)}; }
    Vec3 Way(const Vec2& seen) const { return right * seen.x + away * seen.y; }
};

std::vector<Figure> FiguresOn(const Ground& ground, const FightManager& fight) {
    std::vector<Figure> figures;
    for (auto side : {&fight.left, &fight.right})
        for (auto hero : side->GetValidTargets()) {
            auto& figure = figures.emplace_back(FigureOf(*hero));
            figure.place = ground.Seen(hero->body.Position() + hero->body.inward);
            figure.seen = ground.Seen(ShownStand(hero->body));
        }
    return figures;
}

void Push(std::vector<Figure>& figures) {
    for (auto& one : figures)
        for (auto& other : figures) one.strikers += Strikes(other, one);
    for (auto& one : figures)
        for (auto& other : figures) {
            if (&one < &other) KeepApart(one, other);
            if (Strikes(one, other)) StandBeside(one, other);
        }
}

// The picture ends beside whoever stands furthest out.
struct Edges {
    float left = 1e9f, right = -1e9f, back = -1e9f;
};
Edges EdgesAround(const std::vector<Figure>& figures) {
    constexpr float KBeyond = 1.5f;
    Edges edges;
    for (auto& figure : figures) {
        edges.left = std::min(edges.left, figure.place.x - KBeyond);
        edges.right = std::max(edges.right, figure.place.x + KBeyond);
        edges.back = std::max(edges.back, figure.seen.y);
    }
    return edges;
}

// Of the way, in so many seconds at such a share of it each second.
float PartOf(float share, float seconds) {
    return std::min(share * seconds, 1.f);
}

constexpr float KReturn = 0.8f;  // of the way each second

void StepAside(const Figure& figure, const Edges& edges, const Ground& ground, float seconds) {
    constexpr float KPush = 10, KLeap = 16;  // of the way each second
    constexpr float KFurthest = 3;
    Vec2 aside = figure.seen - figure.place;
    aside += figure.push * PartOf(KPush, seconds) - aside * PartOf(KReturn, seconds);
    aside *= KFurthest / std::max(glm::length(aside), KFurthest);
    aside.x = std::clamp(figure.place.x + aside.x, edges.left, edges.right) - figure.place.x;
    auto& body = figure.hero->body;
    body.aside = ground.Way(aside);
    body.leap = glm::mix(body.leap, LeapOf(*figure.hero), PartOf(KLeap, seconds));
}

bool IsInGuildBossFight(const FightManager& fight) {
    return fight.fs.mode == Msg::EBattleType_GuildBoss &&
           (fight.IsFighting() || fight.IsBattleEnd());
}

// The camera goes along, but slowly: the screen's edge would cut those who come from the side, are
// thrown there or lie there. So it pushes them in, from just beyond it at most. They are seen a
// little narrower than they reach, which leaves room for what they do until the next frame. The
// fallen don't move back.
void KeepInPicture(Hero& hero, const CameraController& camera, const Vec3& right, float seconds) {
    constexpr float KLine = 0.2f;                       // around it
    constexpr float KPush = 8;                          // of the way each second
    const float back = hero.life.IsStanding() ? 3 : 0;  // the same
    auto& body = hero.body;
    const Vec3 place = body.Position() + body.aside + body.leap;
    const float seen = camera.ToScreen(place).x, unit = camera.ToScreen(place + right).x - seen;
    const Vec2 reach = body.Reach() + KLine;
    const float least = reach.x - seen / unit, most = (Screen::Size().x - seen) / unit - reach.y;
    const float width = reach.x + reach.y;
    const float inward = std::clamp(glm::dot(body.inward, right), least - width, most + width);
    const float wanted = least < most ? std::clamp(0.f, least, most) : (least + most) / 2;
    const bool isCut = inward < least || inward > most;
    body.inward = right * glm::mix(inward, wanted, PartOf(isCut ? KPush : back, seconds));
}

// Just above all heads, on its side: lower it would hide faces, and higher or at the screen's edges
// signs and buttons would hide it.
void FlyAbove(Pet& pet, BattleSide where, const Edges& edges, const Ground& ground, float seconds) {
    constexpr float KNearest = 1.5f, KFurthest = 1.8f;  // from the middle
    constexpr float KNearer = 3;                        // than whoever stands furthest back
    constexpr float KFlight = 3;                        // of the way each second
    const float middle = (edges.left + edges.right) / 2, side = where == BattleSide::Left ? -1 : 1;
    const Vec2 place = ground.Seen(pet.body.Position());
    const float x = middle + side * std::clamp((place.x - middle) * side, KNearest, KFurthest);
    const Vec2 way(x - place.x, edges.back - KNearer - place.y);
    pet.body.aside = glm::mix(pet.body.aside, ground.Way(way), PartOf(KFlight, seconds));
}

}  // namespace

void Footwork::Step(float seconds) {
    const Vec3 right = _fight.cc->Right();
    if (right == Vec3(0) || _fight.cc->IsInCloseUp()) return;
    const Ground ground{right, {-right.z, 0, right.x}};
    auto figures = FiguresOn(ground, _fight);
    if (figures.empty()) return;
    Push(figures);
    const auto edges = EdgesAround(figures);
    for (auto& figure : figures) StepAside(figure, edges, ground, seconds);
    if (IsInGuildBossFight(_fight))
        for (auto side : {&_fight.left, &_fight.right})
            for (auto& hero : side->All()) KeepInPicture(*hero, *_fight.cc, right, seconds);
    for (auto side : {&_fight.left, &_fight.right})
        if (const auto pet = side->CurPet()) FlyAbove(*pet, side->where, edges, ground, seconds);
}

}  // namespace battle
