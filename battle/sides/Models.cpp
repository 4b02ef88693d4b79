/*
 * Turns a path into a model below a parent node. Where a template exists it is created from that;
 * otherwise a node is put together by hand, with a puppet and an actor on a child named "body".
 * Which paths have a template is remembered, so the file is looked for once and not for each unit.
 */
#include "battle/sides/Models.h"

#include <map>

#include "engine/animation/Actor.h"
#include "engine/core/Assets.h"
#include "engine/core/FromAssets.h"
#include "engine/core/Log.h"
#include "engine/puppet/Puppet.h"

namespace battle {

using namespace engine;

namespace {

// try_emplace enters false for a new path, and just then the file is read. Later calls take the
// remembered answer, which also keeps the warning to one line a path.
bool Exists(const std::string& path) {
    static FromAssets<std::map<std::string, bool>> known;
    const auto [found, isNew] = known->try_emplace(path);
    if (isNew) {
        found->second = Assets::Read(path + ".xml").has_value();
        if (!found->second) Log::Warning("no template {}: a plain one stands in", path);
    }
    return found->second;
}

// "old-brine-5" is a figure with its stars, "capling" one without.
void AddFigure(Node& body, const std::string& name) {
    // In "old-brine-5" the dash is at 9 and the length 11, so the 5 is taken as stars. Just one
    // digit counts: "rusk-12" stays a name as a whole.
    const auto dash = name.rfind('-');
    const bool hasStars = dash != std::string::npos && dash + 2 == name.size() &&
                          std::isdigit(static_cast<unsigned char>(name.back()));
    auto puppet = body.Add<Puppet>();
    puppet->SetFigure(hasStars ? name.substr(0, dash) : name);
    if (hasStars) puppet->SetStars(name.back() - '0');
    body.Add<Actor>()->SetStates("hero");
}

}  // namespace

Ref<Node> Models::Load(const std::string& path, const Ref<Node>& parent) {
    if (Exists(path)) return Assets::Create(path, parent);
    // Without a slash rfind gives npos, and npos + 1 is 0: the whole path is the name.
    const auto name = path.substr(path.rfind('/') + 1);
    auto model = parent->AddChild(name);
    if (!name.ends_with("Agent")) AddFigure(*model->AddChild("body"), name);
    return model;
}

}  // namespace battle
