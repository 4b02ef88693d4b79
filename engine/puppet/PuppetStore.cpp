#include "engine/puppet/PuppetStore.h"

#include <sstream>

#include "engine/core/Assets.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

constexpr char KHalf[] = ".half";

std::string Need(const std::string& file) {
    auto text = Assets::Read(file);
    if (!text) throw Error("{} is missing", file);
    return *text;
}

}  // namespace

std::shared_ptr<const PuppetPlan> PuppetStore::Plan(const std::string& name) {
    auto [found, isNew] = _plans->try_emplace(name);
    if (!isNew) return found->second;
    auto file = "puppets/" + name + ".figure";
    Guard("figure", [&] { found->second = PuppetPlan::Parse(Need(file), file); });
    return found->second;
}

std::shared_ptr<const ClipBook> PuppetStore::Clips() {
    auto& clips = *_clips;
    if (clips) return clips;
    constexpr char KFile[] = "puppets/clips.txt";
    Guard("clips", [&] { clips = ClipBook::Parse(Need(KFile), KFile); });
    if (!clips) clips = std::make_shared<ClipBook>();
    return clips;
}

std::shared_ptr<const PuppetStore::Cells> PuppetStore::Sheet(const std::string& name,
                                                             const std::string& ending) {
    auto& known = (*_sheets)[name + ending];
    if (auto sheet = known.lock()) return sheet;
    auto sheet = std::make_shared<Cells>();
    auto texture = Textures::Get("puppets/" + name + ending);
    float scale = ending.ends_with(KHalf) ? .5f : 1;
    std::istringstream rows(Need("puppets/" + name + ".txt"));
    for (std::string row; std::getline(rows, row);) {
        std::istringstream fields(row);
        std::string sprite;
        std::getline(fields, sprite, '\t');
        float x = 0, y = 0, width = 0, height = 0, border = 0, density = 0;
        fields >> x >> y >> width >> height;
        for (int i = 0; i < 4; ++i) fields >> border;
        if (!(fields >> density) || density <= 0)
            throw Error("puppets/{}.txt: {} expects nine numbers", name, sprite);
        float perWidth = scale / static_cast<float>(texture->width);
        float perHeight = scale / static_cast<float>(texture->height);
        (*sheet)[sprite] = {texture,
                            {x * perWidth, y * perHeight, width * perWidth, height * perHeight},
                            Vec2(width, height) / density};
    }
    known = sheet;
    return sheet;
}

std::shared_ptr<const PuppetPictures> PuppetStore::Pictures(const PuppetPlan& plan, Side side) {
    std::string ending = (side.isLeft ? ".left" : "") + std::string(side.isFine ? "" : KHalf);
    auto& known = (*_pictures)[plan.name + ending];
    if (auto pictures = known.lock()) return pictures;
    auto pictures = std::make_shared<PuppetPictures>();
    Guard("puppet " + plan.name, [&] {
        auto hulls = Sheet(plan.name + ".hulls", side.isFine ? "" : KHalf);
        auto faces = Sheet(plan.name, ending), states = Sheet("states", ending);
        auto find = [&](const Cells& sheet, const std::string& sprite) {
            auto cell = sheet.find(sprite);
            if (cell == sheet.end()) throw Error("no sprite is called {}", sprite);
            return cell->second;
        };
        for (auto& part : plan.parts) {
            auto& own = plan.joints[part.joint].place == "state" ? *states : *faces;
            pictures->faces.push_back(find(own, part.face.name));
            pictures->hulls.push_back(part.hull.name.empty() ? PuppetPictures::Cell()
                                                             : find(*hulls, part.hull.name));
        }
    });
    // A broken one draws nothing, and is told once.
    pictures->faces.resize(plan.parts.size());
    pictures->hulls.resize(plan.parts.size());
    known = pictures;
    return pictures;
}

}  // namespace engine
