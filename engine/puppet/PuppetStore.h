#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <tuple>
#include <vector>

#include "engine/animation/ClipBook.h"
#include "engine/core/Engine.h"
#include "engine/core/FromAssets.h"
#include "engine/draw/Texture.h"
#include "engine/puppet/PuppetPlan.h"
#include "engine/puppet/PuppetSize.h"

namespace engine {

// What a puppet's parts look like, for one side and one size.
struct PuppetPictures {
    struct Cell {
        TextureRef texture;
        Rect uv;              // 0 to 1, y from the top
        Vec2 at{0}, size{0};  // in its sprite, in figure units
    };
    using Sprite = std::vector<Cell>;  // in one piece, or more where much of it is clear
    std::vector<Sprite> hulls, faces;  // for each part of the plan; none for what isn't worn
};

// The baked puppets, each read once: plans until the assets change, pictures while somebody wears
// them. What is missing or broken is one line in the log.
class PuppetStore : public System {
 public:
    // None when there is no such figure.
    std::shared_ptr<const PuppetPlan> Plan(const std::string& name);
    std::shared_ptr<const ClipBook> Clips();

    struct Look {
        bool isLeft = false;
        size_t size = 0;  // of KPuppetSizes
        bool operator==(const Look&) const = default;
    };
    std::shared_ptr<const PuppetPictures> Pictures(const PuppetPlan& plan, int stars, Look look);

 private:
    using Cells = std::map<std::string, PuppetPictures::Sprite>;
    // These sprites of "puppets/NAME.txt", on a picture of which no more is loaded than they need.
    static Cells Sheet(const std::string& name, Look look, const std::set<std::string>& sprites);
    // The hulls or the faces of all that may be worn, for each part of the plan.
    static std::vector<PuppetPictures::Sprite> Load(const PuppetPlan& plan, int stars, Look look,
                                                    const std::string& kind,
                                                    PuppetPlan::Sprite PuppetPlan::Part::*sprite);

    FromAssets<std::map<std::string, std::shared_ptr<const PuppetPlan>>> _plans;
    FromAssets<std::shared_ptr<const ClipBook>> _clips;
    using Worn = std::tuple<std::string, int, bool, size_t>;  // figure, stars, look
    FromAssets<std::map<Worn, std::weak_ptr<const PuppetPictures>>> _pictures;
};

}  // namespace engine
