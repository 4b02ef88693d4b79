/*
 * Measures a posed figure and writes the results as attributes of one XML element. TemplateOf
 * builds a Stance, which looks up the figure's plan in the current engine's puppet store and
 * arranges it in the default pose. The Stance then answers from the corners of the figure's
 * pictures, in figure units; TemplateOf divides by Puppet::KUnits and, for height and width,
 * multiplies by the size chosen for the group. An Engine must exist before the call, and the
 * Stance keeps a reference to its store.
 */
#include "tools/models/Template.h"

#include <algorithm>
#include <cstdio>

#include "engine/core/Error.h"
#include "engine/puppet/Posing.h"
#include "engine/puppet/Puppet.h"

using namespace engine;

namespace {

// Against a hero, who stands 3.4 high, monsters of all kinds have 0.8 of his height before the
// fight makes an elite or a boss of them.
constexpr float KHero = 1.8f, KMonster = 0.8f * KHero;
constexpr float KPet = KHero / 1.3f;  // the fight enlarges its body by the rest

// Indexed by Model::classes, which must lie from 0 to 6; the next table takes the camp, from 0 to
// 5.
constexpr const char* KClassSounds[] = {"战士", "战士", "战士", "刺客", "法师", "游侠", "牧师"};
constexpr const char* KCampSounds[] = {"光系技能", "水系技能", "火系技能",
                                       "木系技能", "光系技能", "暗系技能"};

// Keeps three significant digits: 1.3846 becomes 1.38 and 0.01234 becomes 0.0123.
std::string Text(float value) {
    char text[32];
    std::snprintf(text, sizeof text, "%.3g", value);
    return text;
}

// In the space of the body, which looks along Z.
std::string Text(Vec2 point) {
    point /= Puppet::KUnits;
    return "0 " + Text(point.y) + " " + Text(point.x);
}

class Stance {
 public:
    explicit Stance(const Model& model) : _store(Engine::Current().Use<PuppetStore>()) {
        plan = _store.Plan(model.figure);
        if (!plan) throw Error("{}: no figure {}", model.path, model.figure);
        // A model with 0 stars takes those of its plan, and the result is raised to at least 1.
        _stars = std::max(model.stars ? model.stars : plan->stars, 1);
        _posing.Arrange(*plan, Pose(), _stars, 0, false);
    }

    // What strikes or shoots; who holds nothing does it with the mouth.
    Vec2 Weapon(const char* place) const {
        return plan->FindJoint(place) < 0 ? Vec2(Top() / 4, Top() / 2) : _posing.PointOf(place);
    }

    // Of the head with what it wears; what is held may reach higher.
    float Top() const {
        float top = 0;
        ForEachCorner(_posing, [&](const std::string& place, Vec2 corner) {
            if (!place.starts_with("prop") && !place.starts_with("wing") &&
                !place.starts_with("arm"))
                top = std::max(top, corner.y);
        });
        return top;
    }

    // Whichever way it looks. Wings reach farthest when they are spread and a blow throws it back.
    float HalfWidth() const {
        float width = HalfWidthOf(_posing);
        if (!plan->Flies()) return width;
        const auto clips = _store.Clips();
        for (auto name : {"fly", "hit"}) {
            const auto clip = clips->Find(plan->clips, name);
            if (!clip) throw Error("no clip {} for {}", name, plan->name);
            for (auto& key : clip->keys) {
                // Each key gets a fresh Posing, so that _posing keeps the stance that the other
                // measures need.
                Posing posing;
                posing.Arrange(*plan, key.pose, _stars, 0, false);
                width = std::max(width, HalfWidthOf(posing));
            }
        }
        return width;
    }

    std::shared_ptr<const PuppetPlan> plan;

 private:
    float HalfWidthOf(const Posing& posing) const {
        float width = 0;
        ForEachCorner(posing, [&](const std::string&, Vec2 corner) {
            width = std::max(width, std::abs(corner.x));
        });
        return width;
    }

    template <class Call>
    void ForEachCorner(const Posing& posing, const Call& call) const {
        auto pictures = _store.Pictures(*plan, _stars, {});
        for (auto& worn : posing.Parts()) {
            // The distance from the first part is the index into faces, so the posing must have
            // been arranged from this same plan.
            for (auto& cell : pictures->faces[worn.part - plan->parts.data()]) {
                const Vec2 from = worn.part->face.at + cell.at, to = from + cell.size;
                // All four corners go through lay, as a turned part can have its highest or widest
                // point at any of them.
                for (Vec2 corner : {from, Vec2(to.x, from.y), to, Vec2(from.x, to.y)})
                    call(plan->joints[worn.part->joint].place, worn.lay(corner));
            }
        }
    }

    PuppetStore& _store;
    int _stars = 1;
    Posing _posing;
};

}  // namespace

std::string TemplateOf(const Model& model) {
    Stance figure(model);
    auto& group = figure.plan->group;
    bool isMonster = group == "Monster" || group == "Boss", isPet = group == "Pet";
    // A monster's own size is divided out: with a plan size of 1.2 it gets 1.44 / 1.2 = 1.2.
    // Groups other than these get 1.8.
    float size = isPet ? KPet : isMonster ? KMonster / figure.plan->size : KHero;
    float height = figure.Top() / Puppet::KUnits * size;
    std::string sounds = isMonster || isPet ? "怪物" : KClassSounds[model.classes];

    std::string text = "<template>\n  <use template=\"Model/Unit\"";
    auto add = [&](const char* name, const std::string& value) {
        text += std::string(" ") + name + "=\"" + value + "\"";
    };
    add("figure", model.figure);
    add("stars", std::to_string(model.stars));
    add("states", isPet ? "pet" : group == "Armour" ? "leader" : "hero");
    add("size", Text(size));
    add("height", Text(height));
    add("width", Text(figure.HalfWidth() / Puppet::KUnits * size));
    add("center", "0 " + Text(height / 2) + " 0");
    text += "\n      ";
    add("swing", sounds + "挥击");
    add("hit", sounds + "命中");
    add("skill", KCampSounds[model.camp]);
    add("cast", "Effects/Skill/" + model.figure);
    text += "\n      ";
    constexpr float KAboveHead = 12;
    // These four points are only divided by KUnits, without the size that height and width
    // include.
    add("top", Text(Vec2(0, figure.Top() + KAboveHead)));
    add("middle", Text(Vec2(0, figure.Top() / 2)));
    add("prop", Text(figure.Weapon("prop")));
    add("off", Text(figure.Weapon("arm-b")));
    return text + "/>\n</template>\n";
}
