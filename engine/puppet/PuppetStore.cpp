#include "engine/puppet/PuppetStore.h"

#include <sstream>

#include "engine/core/Assets.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

std::string Need(const std::string& file) {
    auto text = Assets::Read(file);
    if (!text) throw Error("{} is missing", file);
    return *text;
}

std::string EndingOf(PuppetStore::Look look) {
    return (look.isLeft ? ".left" : "") + std::string(KPuppetSizes[look.size].page.ending);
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

PuppetStore::Cells PuppetStore::Sheet(const std::string& name, Look look,
                                      const std::set<std::string>& sprites) {
    if (sprites.empty()) return {};
    const PuppetSize& size = KPuppetSizes[look.size];
    const float scale = size.Scale();
    Cells cells;
    float bottom = 0;
    std::istringstream rows(Need("puppets/" + name + ".txt"));
    for (std::string row; std::getline(rows, row);) {
        std::istringstream fields(row);
        std::string sprite;
        std::getline(fields, sprite, '\t');
        if (!sprites.contains(sprite)) continue;
        float x = 0, y = 0, width = 0, height = 0, border = 0, density = 0;
        fields >> x >> y >> width >> height;
        for (int i = 0; i < 4; ++i) fields >> border;
        if (!(fields >> density) || density <= 0)
            throw Error("puppets/{}.txt: {} expects nine numbers", name, sprite);
        Vec2 at{0};  // told of pieces only
        fields >> at.x >> at.y;
        cells[sprite].push_back(
            {nullptr, {x, y, width, height}, at / density, Vec2(width, height) / density});
        bottom = std::max(bottom, (y + height) * scale);
    }
    // With a clear row below, and so that the halves end alike.
    constexpr int KStep = 16;
    auto texture = Textures::GetTop("puppets/" + name + EndingOf(look),
                                    (static_cast<int>(bottom) / KStep + 1) * KStep, size.isHalf);
    const Vec2 unit = scale / Vec2(texture->width, texture->height);
    for (auto& [sprite, pieces] : cells) {
        for (auto& cell : pieces) {
            cell.texture = texture;
            cell.uv = {cell.uv.x * unit.x, cell.uv.y * unit.y, cell.uv.width * unit.x,
                       cell.uv.height * unit.y};
        }
    }
    return cells;
}

std::shared_ptr<const PuppetPictures> PuppetStore::Pictures(const PuppetPlan& plan, int stars,
                                                            Look look) {
    auto& known = (*_pictures)[{plan.name, stars, look.isLeft, look.size}];
    if (auto pictures = known.lock()) return pictures;
    auto pictures = std::make_shared<PuppetPictures>();
    pictures->faces.resize(plan.parts.size());
    pictures->hulls.resize(plan.parts.size());
    // A broken one draws nothing, and is told once.
    Guard("puppet " + plan.name, [&] {
        std::set<std::string> hullNames, faceNames, stateNames;
        auto isState = [&](auto& part) { return plan.joints[part.joint].place == "state"; };
        for (auto& part : plan.parts) {
            if (!part.CanBeWorn(stars)) continue;
            (isState(part) ? stateNames : faceNames).insert(part.face.name);
            if (!part.hull.name.empty()) hullNames.insert(part.hull.name);
        }
        auto hulls = Sheet(plan.name + ".hulls", {false, look.size}, hullNames);
        auto faces = Sheet(plan.name, look, faceNames);
        auto states = Sheet("states", look, stateNames);
        auto find = [&](const Cells& sheet, const std::string& sprite) {
            auto cell = sheet.find(sprite);
            if (cell == sheet.end()) throw Error("no sprite is called {}", sprite);
            return cell->second;
        };
        for (size_t i = 0; i < plan.parts.size(); ++i) {
            auto& part = plan.parts[i];
            if (!part.CanBeWorn(stars)) continue;
            pictures->faces[i] = find(isState(part) ? states : faces, part.face.name);
            if (!part.hull.name.empty()) pictures->hulls[i] = find(hulls, part.hull.name);
        }
    });
    known = pictures;
    return pictures;
}

}  // namespace engine
