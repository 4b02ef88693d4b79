/*
 * Turns baked text files and textures into plans, clips and cells ready to draw, and keeps them
 * for the next caller. Pictures runs Load once for the hulls and once for the faces. Load gathers
 * the sprite names by page, has Sheet read each page once, and hands the cells back in the order
 * of the plan's parts. Everything below throws on broken input. The public methods catch that with
 * Guard and still return something: a null plan, an empty ClipBook or pictures with empty sprites.
 */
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

// The left side comes before the size, as in ".left.small". Halving isn't part of the file's name:
// Sheet passes it to GetTop.
std::string EndingOf(PuppetStore::Look look) {
    return (look.isLeft ? ".left" : "") + std::string(KPuppetSizes[look.size].page.ending);
}

}  // namespace

std::shared_ptr<const PuppetPlan> PuppetStore::Plan(const std::string& name) {
    // The empty entry is made before the file is read, so a figure that fails stays null here and
    // isn't parsed again on the next call.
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
    // An empty book stands in for a broken one, so callers get no null and the file isn't tried
    // again.
    if (!clips) clips = std::make_shared<ClipBook>();
    return clips;
}

// A row is the sprite's name, a tab, then x, y, width, height, four borders and the density, with
// a position after them for pieces. Several rows may bear the same name, and each adds a cell to
// that sprite.
PuppetStore::Cells PuppetStore::Sheet(const std::string& name, Look look,
                                      const std::set<std::string>& sprites) {
    const PuppetSize& size = KPuppetSizes[look.size];
    const float scale = size.Scale();
    Cells cells;
    float bottom = 0;
    std::istringstream rows(Need("puppets/" + name + ".txt"));
    for (std::string row; std::getline(rows, row);) {
        std::istringstream fields(row);
        std::string sprite;
        std::getline(fields, sprite, '\t');
        // Skipped before its numbers are read, so an unwanted row neither makes the texture taller
        // nor fails the page.
        if (!sprites.contains(sprite)) continue;
        float x = 0, y = 0, width = 0, height = 0, border = 0, density = 0;
        fields >> x >> y >> width >> height;
        for (int i = 0; i < 4; ++i) fields >> border;
        // A stream that has failed once stays failed, so this one test covers all nine numbers.
        // The density is divided by below, so it must be above zero.
        if (!(fields >> density) || density <= 0)
            throw Error("puppets/{}.txt: {} expects nine numbers", name, sprite);
        Vec2 at{0};  // told of pieces only
        fields >> at.x >> at.y;
        // The uv is in pixels of the full page until the texture is known. Position and size
        // become figure units at once: 200 pixels at density 2 are 100 units.
        cells[sprite].push_back(
            {nullptr, {x, y, width, height}, at / density, Vec2(width, height) / density});
        bottom = std::max(bottom, (y + height) * scale);
    }
    // With a clear row below, and so that the halves end alike.
    constexpr int KStep = 16;
    // At size 0 the scale is 3/8/2 = 0.1875: a lowest edge at 1000 becomes 187.5, and 192 rows are
    // asked for. An edge at exactly 192 asks for 208.
    auto texture = Textures::GetTop("puppets/" + name + EndingOf(look),
                                    (static_cast<int>(bottom) / KStep + 1) * KStep, size.isHalf);
    // At scale 0.1875 an x of 800 is pixel 150 of the loaded texture, and 0.25 of it if that is
    // 600 wide.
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

// The member pointer chooses hull or face, so both take the same way.
std::vector<PuppetPictures::Sprite> PuppetStore::Load(
    const PuppetPlan& plan, int stars, Look look, const std::string& kind,
    PuppetPlan::Sprite PuppetPlan::Part::*sprite) {
    std::map<std::string, std::set<std::string>> names;  // by page
    for (auto& part : plan.parts) {
        const std::string page(plan.PageOf(part));
        // All figures take the same rows of a page that they share.
        const bool isNeeded = part.CanBeWorn(stars) || page != plan.name;
        if (isNeeded && !(part.*sprite).name.empty())
            names[page + kind].insert((part.*sprite).name);
    }
    std::map<std::string, Cells> sheets;
    for (auto& [page, sprites] : names) sheets[page] = Sheet(page, look, sprites);

    std::vector<PuppetPictures::Sprite> pictures;
    for (auto& part : plan.parts) {
        // Added before anything is skipped, so that entry i belongs to part i even when it stays
        // empty.
        auto& found = pictures.emplace_back();
        if (!part.CanBeWorn(stars) || (part.*sprite).name.empty()) continue;
        auto& sheet = sheets[std::string(plan.PageOf(part)) + kind];
        auto cells = sheet.find((part.*sprite).name);
        if (cells == sheet.end()) throw Error("no sprite is called {}", (part.*sprite).name);
        found = cells->second;
    }
    return pictures;
}

std::shared_ptr<const PuppetPictures> PuppetStore::Pictures(const PuppetPlan& plan, int stars,
                                                            Look look) {
    auto& known = (*_pictures)[{plan.name, stars, look.isLeft, look.size}];
    if (auto pictures = known.lock()) return pictures;
    auto pictures = std::make_shared<PuppetPictures>();
    // Sized before the loading, so that a broken puppet still has an entry for each part.
    pictures->faces.resize(plan.parts.size());
    pictures->hulls.resize(plan.parts.size());
    // A broken one draws nothing, and is told once.
    Guard("puppet " + plan.name, [&] {
        // Hulls are the same for both sides, so they are asked for without the left one. They wait
        // in a local until the faces have loaded too: if either fails, both lists stay empty.
        auto hulls = Load(plan, stars, {false, look.size}, ".hulls", &PuppetPlan::Part::hull);
        pictures->faces = Load(plan, stars, look, "", &PuppetPlan::Part::face);
        pictures->hulls = std::move(hulls);
    });
    // Broken pictures are kept as well, so they aren't loaded again while somebody holds them.
    known = pictures;
    return pictures;
}

}  // namespace engine
