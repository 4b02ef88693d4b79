#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/Pose.h"
#include "engine/core/Math.h"

namespace engine {

// How a puppet is put together, as bake_puppets wrote it. Lengths are figure units: a hero stands
// about 280 high. X is forward and Y is down.
struct PuppetPlan {
    static constexpr int KMostStars = 9;  // who has more wears the same

    // A place in the figure ("arm-f"), and what moves it.
    struct Joint {
        std::string place;
        int parent = -1;  // an earlier joint; -1: it stands on the ground
        int move = -1;    // of the pose
        float sign = 1;
        bool trails = false;  // hair and cloth
    };
    // Sprites hang by their upper left corner, measured from the part's pivot.
    struct Sprite {
        std::string name;  // empty: none
        Vec2 at{0};
    };
    struct Part {
        std::string name;
        int joint = 0;
        Vec2 at{0};       // its pivot, from the pivot of the joint above
        float scale = 1;  // below 0 it is mirrored
        int fromStars = 1, toStars = KMostStars;
        bool isSwap = false;  // worn only when a pose asks for it by name
        Sprite hull, face;

        bool CanBeWorn(int stars) const {
            return isSwap || (stars >= fromStars && stars <= toStars);
        }
    };

    std::string name, group, clips;
    float size = 1;
    bool looksLeft = false;
    int stars = 1;
    std::vector<Joint> joints;  // parents first
    std::vector<Part> parts;    // from back to front
    Pose stance;

    // Throws Error naming the source and the line.
    static std::shared_ptr<const PuppetPlan> Parse(std::string_view text, std::string_view source);

    int FindJoint(std::string_view place) const;
    // What is worn in some places looks alike on all figures: pages that they share hold it. Empty
    // for what is a figure's own.
    static std::string_view SharedPage(std::string_view place);
    // The page on which a part is painted.
    std::string_view PageOf(const Part& part) const;
    bool Flies() const { return FindJoint("wing-f") >= 0; }
    // Big ones move at two thirds of the speed.
    float Pace() const { return size >= 1.2f ? 2 / 3.0f : 1; }
};

}  // namespace engine
