/*
 * Turns the valid targets of both sides into what the camera has to frame: a list of figures with
 * their sizes, or the one point between the sides. Both take the inward push off the shown
 * position, since that push follows from the camera's picture and would otherwise feed back into
 * it.
 */
#include "battle/camera/Standing.h"

#include "battle/FightManager.h"
#include "battle/units/HeroInit.h"

namespace battle {

using engine::Vec3;

namespace {

Standing StandingOf(const Hero& hero) {
    constexpr float KLine = 0.1f;  // around it
    const auto& body = hero.body;
    return {body.ShownPosition() - body.inward,
            body.Init().halfWidth * body.Model().LocalScale().x + KLine,
            body.PointOf(BindPoint::HealthBar).y - body.Position().y};
}

}  // namespace

std::vector<Standing> AllStanding(const FightManager& fight) {
    std::vector<Standing> figures;
    for (auto side : {&fight.left, &fight.right})
        for (auto hero : side->GetValidTargets()) figures.push_back(StandingOf(*hero));
    return figures;
}

// Each side counts once, however many stand there: five at x = -4 against one at x = 6 give 1, not
// -2.33. An empty side is left out, which also avoids dividing by zero.
std::optional<Vec3> MiddleOf(const FightManager& fight) {
    Vec3 sum(0);
    float sides = 0;
    for (auto side : {&fight.left, &fight.right}) {
        const auto standing = side->GetValidTargets();
        if (standing.empty()) continue;
        Vec3 middle(0);
        for (auto hero : standing) middle += hero->body.ShownPosition() - hero->body.inward;
        sum += middle / static_cast<float>(standing.size());
        ++sides;
    }
    return sides > 0 ? std::optional(sum / sides) : std::nullopt;
}

}  // namespace battle
