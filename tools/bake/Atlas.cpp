#include "tools/bake/Atlas.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <cstring>
#include <fstream>
#include <map>
#include <stdexcept>
#include <thread>

#include "tools/bake/Drawings.h"
#include "tools/bake/Pages.h"
#include "tools/bake/Picture.h"

#define STB_IMAGE_WRITE_IMPLEMENTATION
#include <stb/stb_image_write.h>

namespace fs = std::filesystem;

namespace {

constexpr int KVersion = 2;  // raise it when the same drawings shall be baked anew
const char* const KBaked = "baked.txt";

// Draws all at once; what is wrong with any of them is told in one go, a line each.
std::vector<Painted> paintAll(const std::vector<Sprite>& sprites) {
    std::vector<Painted> painted(sprites.size());
    std::vector<std::string> errors(sprites.size());
    std::atomic<size_t> next = 0;
    auto work = [&] {
        for (size_t i; (i = next++) < sprites.size();) {
            try {
                painted[i] = paint(sprites[i]);
            } catch (const std::exception& error) {
                errors[i] = error.what();
            }
        }
    };
    {
        std::vector<std::jthread> workers;
        for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); i++)
            workers.emplace_back(work);
    }
    std::string all;
    for (const std::string& error : errors)
        if (!error.empty()) all += (all.empty() ? "" : "\n") + error;
    if (!all.empty()) throw std::runtime_error(all);
    return painted;
}

void writeRow(std::ostream& out, const Sprite& sprite, const Painted& painted, const Place& place) {
    out << sprite.name << '\t' << place.x + KPadding << '\t' << place.y + KPadding << '\t'
        << painted.picture.width - 2 * KPadding << '\t' << painted.picture.height - 2 * KPadding;
    const int outside[] = {painted.left, painted.bottom, painted.right, painted.top};
    const double borders[] = {sprite.left, sprite.bottom, sprite.right, sprite.top};
    bool isSliced =
        std::any_of(std::begin(borders), std::end(borders), [](double b) { return b > 0; });
    for (int side = 0; side < 4; side++)
        out << '\t' << (isSliced ? std::lround(borders[side] * sprite.scale) + outside[side] : 0);
    out << '\t' << sprite.scale;
    for (int pixels : outside) out << '\t' << pixels;
    out << '\n';
}

void writePage(const Page& page, const std::vector<Sprite>& sprites,
               const std::vector<Painted>& painted, const std::string& file) {
    Picture whole(page.width, page.height);
    std::ofstream text(file + ".txt", std::ios::binary);
    for (const Place& place : page.places) {
        const Picture& picture = painted[place.sprite].picture;
        for (int row = 0; row < picture.height; row++)
            std::memcpy(whole.at(place.x, place.y + row), picture.at(0, row),
                        size_t(picture.width) * 4);
        writeRow(text, sprites[place.sprite], painted[place.sprite], place);
    }
    if (!text.flush() || !stbi_write_png((file + ".png").c_str(), whole.width, whole.height, 4,
                                         whole.pixels.data(), whole.width * 4))
        throw std::runtime_error(file + ": can't be written");
}

void removeAtlas(const fs::path& folder, const std::string& tag) {
    std::vector<fs::path> files;
    for (const auto& entry : fs::directory_iterator(folder)) {
        std::string name = entry.path().filename().string();
        if (name.starts_with(tag + ".") || name.starts_with(tag + "-"))
            files.push_back(entry.path());
    }
    for (const auto& file : files) fs::remove(file);
}

void bakeAtlas(const std::string& tag, const std::vector<Sprite>& sprites, const fs::path& folder) {
    std::vector<Painted> painted = paintAll(sprites);
    std::vector<Page> pages = layOut(painted);
    removeAtlas(folder, tag);
    for (size_t i = 0; i < pages.size(); i++) {
        std::string suffix = i == 0 ? "" : "-" + std::to_string(i + 1);
        writePage(pages[i], sprites, painted, (folder / (tag + suffix)).string());
    }
}

// FNV-1a over everything that decides how an atlas looks.
std::string digestOf(const std::vector<Sprite>& sprites) {
    uint64_t hash = 14695981039346656037u;
    auto add = [&](const std::string& text) {
        for (unsigned char c : text + '\n') hash = (hash ^ c) * 1099511628211u;
    };
    add(std::to_string(KVersion));
    for (const Sprite& sprite : sprites) {
        add(sprite.name);
        add(sprite.svg);
        for (double number :
             {sprite.x, sprite.y, sprite.width, sprite.height, sprite.left, sprite.bottom,
              sprite.right, sprite.top, sprite.scale, double(sprite.cut)})
            add(std::to_string(number));
    }
    return std::to_string(hash);
}

using Digests = std::map<std::string, std::string>;

Digests readBaked(const fs::path& folder) {
    Digests digests;
    std::ifstream in(folder / KBaked);
    for (std::string tag, digest; in >> tag >> digest;) digests[tag] = digest;
    return digests;
}

void writeBaked(const fs::path& folder, const Digests& digests) {
    std::ofstream out(folder / KBaked);
    for (const auto& [tag, digest] : digests) out << tag << ' ' << digest << '\n';
}

}  // namespace

int bakeAtlases(const fs::path& art, const fs::path& output) {
    fs::path folder = output / "atlas";
    fs::create_directories(folder);
    std::map<std::string, std::vector<Sprite>> atlases;
    for (Sprite& sprite : readDrawings(art)) atlases[sprite.tag].push_back(std::move(sprite));

    const Digests before = readBaked(folder);
    Digests now;
    int baked = 0;
    std::string errors;
    for (const auto& [tag, sprites] : atlases) {
        std::string digest = digestOf(sprites);
        auto old = before.find(tag);
        if (old == before.end() || old->second != digest || !fs::exists(folder / (tag + ".png"))) {
            try {
                bakeAtlas(tag, sprites, folder);
                baked++;
            } catch (const std::runtime_error& error) {
                errors += (errors.empty() ? "" : "\n") + std::string(error.what());
                continue;
            }
        }
        now[tag] = digest;
    }
    for (const auto& [tag, digest] : before)
        if (!atlases.contains(tag)) removeAtlas(folder, tag);
    if (now != before) writeBaked(folder, now);
    if (!errors.empty()) throw std::runtime_error(errors);
    return baked;
}
