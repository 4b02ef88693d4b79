/*
 * Turns the sprites that ReadDrawings finds into atlas files, one set for each tag, and bakes only
 * what has changed. BakeAtlases compares a digest of each tag's sprites with the one noted in
 * baked.txt; where they differ, BakeAtlas removes the old files, paints the sprites, lays them out
 * on pages and writes each page as a .txt of rows and a .pixels file. An atlas that fails doesn't
 * stop the others: its digest isn't noted, so the next run tries it again, and the errors are
 * thrown together at the end.
 */
#include "tools/bake/Atlas.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <fstream>
#include <map>
#include <stdexcept>

#include "tools/bake/Drawings.h"
#include "tools/bake/Pages.h"
#include "tools/bake/Picture.h"
#include "tools/drawing/Crew.h"
#include "tools/drawing/Digest.h"

namespace fs = std::filesystem;

namespace {

constexpr int KVersion = 9;  // raise it when the same drawings shall be baked anew
// Lies beside the atlases and holds one line for each, with its tag and its digest.
const char* const KBaked = "baked.txt";

std::vector<Painted> PaintAll(const std::vector<Sprite>& sprites) {
    std::vector<Painted> painted(sprites.size());
    // The vector has its full size beforehand and each call writes only its own element, so the
    // results keep the order of the sprites whatever order the calls finish in.
    ForEach(sprites.size(), [&](size_t i) { painted[i] = Paint(sprites[i]); });
    return painted;
}

// The place and size in a row leave out the padding, which the painted picture has on each side.
// The order of the columns is name, x, y, width, height, four borders, scale, and four outside
// widths; each group of four runs left, bottom, right, top.
void WriteRow(std::ostream& out, const Sprite& sprite, const Painted& painted, const Place& place) {
    out << sprite.name << '\t' << place.x + KPadding << '\t' << place.y + KPadding << '\t'
        << painted.picture.width - 2 * KPadding << '\t' << painted.picture.height - 2 * KPadding;
    const int outside[] = {painted.left, painted.bottom, painted.right, painted.top};
    const double borders[] = {sprite.left, sprite.bottom, sprite.right, sprite.top};
    // One border above 0 is enough to fill all four columns; without any, they are all 0. With a
    // left border of 10, a scale of 2 and 3 pixels outside on the left, the column says 23, and a
    // side without a border still gets its outside pixels.
    bool isSliced =
        std::any_of(std::begin(borders), std::end(borders), [](double b) { return b > 0; });
    for (int side = 0; side < 4; side++)
        out << '\t' << (isSliced ? std::lround(borders[side] * sprite.scale) + outside[side] : 0);
    out << '\t' << sprite.scale;
    for (int pixels : outside) out << '\t' << pixels;
    out << '\n';
}

void WritePage(const Page& page, const std::vector<Sprite>& sprites,
               const std::vector<Painted>& painted, const std::string& file) {
    Picture whole(page.width, page.height);
    std::ofstream text(file + ".txt", std::ios::binary);
    for (const Place& place : page.places) {
        const Picture& picture = painted[place.sprite].picture;
        // Copied row by row, because the page is wider than the picture in it; a pixel takes 4
        // bytes.
        for (int row = 0; row < picture.height; row++)
            std::memcpy(whole.At(place.x, place.y + row), picture.At(0, row),
                        size_t(picture.width) * 4);
        WriteRow(text, sprites[place.sprite], painted[place.sprite], place);
    }
    std::ofstream pixels(file + ".pixels", std::ios::binary);
    pixels << engine::Pixels{whole.width, whole.height, 4, std::move(whole.pixels)}.Pack();
    // Flushing here brings out errors that would otherwise pass unnoticed when the streams close.
    // A file that couldn't be opened is caught as well.
    if (!text.flush() || !pixels.flush()) throw std::runtime_error(file + ": can't be written");
}

void RemoveAtlas(const fs::path& folder, const std::string& tag) {
    // Collected first and removed afterwards, since it isn't specified what a directory iterator
    // sees when files vanish under it.
    std::vector<fs::path> files;
    for (const auto& entry : fs::directory_iterator(folder)) {
        std::string name = entry.path().filename().string();
        if (name.starts_with(tag + ".") || name.starts_with(tag + "-"))
            files.push_back(entry.path());
    }
    for (const auto& file : files) fs::remove(file);
}

// The game loads the pages of which something is shown.
void BakeAtlas(const std::string& tag, const std::vector<Sprite>& sprites, const fs::path& folder) {
    // Sprites with different pages values never share a page. The map is sorted, so the pages are
    // numbered the same way each time.
    std::map<std::string, std::vector<Sprite>> groups;
    for (const Sprite& sprite : sprites) groups[sprite.pages].push_back(sprite);
    // The new atlas may have fewer pages than the old one, whose last pages would otherwise stay
    // behind.
    RemoveAtlas(folder, tag);
    int count = 0;
    for (const auto& [pages, own] : groups) {
        std::vector<Painted> painted = PaintAll(own);
        for (const Page& page : LayOut(painted)) {
            // The count runs on through all groups: "bag", then "bag-2", "bag-3". The first has no
            // number, and BakeAtlases looks for that one to see whether the atlas exists.
            std::string suffix = ++count == 1 ? "" : "-" + std::to_string(count);
            WritePage(page, own, painted, (folder / (tag + suffix)).string());
        }
    }
}

// Of everything that decides how an atlas looks.
std::string DigestOf(const std::vector<Sprite>& sprites) {
    Digest digest;
    digest.Add(std::to_string(KVersion));
    for (const Sprite& sprite : sprites) {
        digest.Add(sprite.name);
        digest.Add(sprite.pages);
        digest.Add(sprite.svg);
        // to_string keeps six decimals, so a smaller change doesn't lead to a new baking.
        for (double number :
             {sprite.x, sprite.y, sprite.width, sprite.height, sprite.left, sprite.bottom,
              sprite.right, sprite.top, sprite.scale, double(sprite.cut)})
            digest.Add(std::to_string(number));
    }
    return digest.Text();
}

using Digests = std::map<std::string, std::string>;

Digests ReadBaked(const fs::path& folder) {
    Digests digests;
    // If there is no such file, the loop ends at once and the empty result makes every atlas count
    // as new.
    std::ifstream in(folder / KBaked);
    for (std::string tag, digest; in >> tag >> digest;) digests[tag] = digest;
    return digests;
}

void WriteBaked(const fs::path& folder, const Digests& digests) {
    std::ofstream out(folder / KBaked);
    for (const auto& [tag, digest] : digests) out << tag << ' ' << digest << '\n';
}

}  // namespace

int BakeAtlases(const fs::path& art, const fs::path& output) {
    fs::path folder = output / "atlas";
    fs::create_directories(folder);
    std::map<std::string, std::vector<Sprite>> atlases;
    for (Sprite& sprite : ReadDrawings(art)) atlases[sprite.tag].push_back(std::move(sprite));

    const Digests before = ReadBaked(folder);
    Digests now;
    int baked = 0;
    std::string errors;
    for (const auto& [tag, sprites] : atlases) {
        std::string digest = DigestOf(sprites);
        auto old = before.find(tag);
        // Bakes if the tag is new, its digest has changed, or the pixels of its first page are
        // gone.
        if (old == before.end() || old->second != digest ||
            !fs::exists(folder / (tag + ".pixels"))) {
            try {
                BakeAtlas(tag, sprites, folder);
                baked++;
            } catch (const std::runtime_error& error) {
                errors += (errors.empty() ? "" : "\n") + std::string(error.what());
                // Skips noting the digest, so that this atlas is baked again next time.
                continue;
            }
        }
        now[tag] = digest;
    }
    // Asks atlases and not now, so that a tag whose baking failed isn't taken for one without
    // drawings.
    for (const auto& [tag, digest] : before)
        if (!atlases.contains(tag)) RemoveAtlas(folder, tag);
    // Has to come before the throw: what was baked in this run stays noted even if another atlas
    // failed.
    if (now != before) WriteBaked(folder, now);
    if (!errors.empty()) throw std::runtime_error(errors);
    return baked;
}
