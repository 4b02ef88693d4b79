/*
 * Draws portraits of baked figures, each on its own page with a text beside it. BakeHeads lists a
 * head for each figure of five groups, and for heroes also a picture of the whole figure, then has
 * threads write the pages. WritePage makes a Stage of its own, so that the threads share none, and
 * DrawHead or DrawWhole fits the figure into it. The puppets must have been baked before.
 */
#include "tools/puppets/Heads.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "engine/core/Error.h"
#include "tools/drawing/Crew.h"
#include "tools/puppets/Atlas.h"
#include "tools/puppets/Stage.h"

namespace fs = std::filesystem;

namespace {

// The window of a hero's card, above its foot; and a page of the book.
constexpr int KWidth = 208, KHeight = 236, KLargeWidth = 360, KLargeHeight = 440;

// A name equal to the figure asks for the head, any other for the whole figure.
struct Head {
    std::string name, figure;
    int width, height;
};

// All faces are about equally large; what is worn on a head may reach out of the picture.
void DrawHead(Stage& stage, const std::string& figure) {
    Stage::Look look;
    look.isOnGround = false;
    const bool hasHead = stage.Plan(figure).FindJoint("head") >= 0;
    auto skull = stage.AreaOf(figure, {hasHead ? "head" : "body"});
    auto all = stage.AreaOf(figure, {hasHead ? "head" : "body", "shell", "crown", "crown-back",
                                     "face", "hair", "wear", "crest"});
    const double chin = KHeight * (hasHead ? 0.83 : 0.97);
    // Fits in all that is worn, yet keeps the skull between 0.56 and 0.72 of the page's width.
    // With a skull 100 wide and 160 for all, the width allows 216.32 / 160 = 1.352, which lies
    // within the limits 1.165 and 1.498; a tall crest may ask for less.
    const double scale =
        std::clamp(std::min(KWidth * 1.04 / all.width, chin * 0.97 / (all.Top() - skull.y)),
                   KWidth * 0.56 / skull.width, KWidth * 0.72 / skull.width);
    const double middle = (skull.Center().x + all.Center().x) / 2;
    // The foot is put so far down that the skull's lower edge lands on chin.
    stage.Puppet(figure, engine::Pose(), KWidth / 2.0 - middle * scale, chin + skull.y * scale,
                 scale, look);
}

void DrawWhole(Stage& stage, const std::string& figure) {
    auto all = stage.AreaOf(figure, {});
    // The feet stand at 422.4 and the figure is at most 404.8 high, so at least 17.6 pixels stay
    // free above it.
    const double scale = std::min(KLargeWidth * 0.98 / all.width, KLargeHeight * 0.92 / all.Top());
    stage.Puppet(figure, engine::Pose(), KLargeWidth / 2.0 - all.Center().x * scale,
                 KLargeHeight * 0.96, scale, {});
}

// A list shows a few of many, so each has a page of its own.
void WritePage(const Head& head, const std::string& assets, const std::string& file) {
    Stage stage(assets, head.width, head.height, nullptr);
    auto draw = head.name == head.figure ? DrawHead : DrawWhole;
    draw(stage, head.figure);
    WritePicture(stage.Page(), file + ".pixels");
    Sprite sprite{head.name};
    sprite.pieces = {{0, 0, head.width, head.height}};
    std::ofstream text(file + ".txt", std::ios::binary);
    text << Describe({head.width, head.height, {sprite}});
    if (!text.flush()) throw engine::Error("{}.txt can't be written", file);
}

}  // namespace

void BakeHeads(const std::string& output, int threads) {
    const std::string base = output + "/atlas/Atlas_HeroIcon";
    fs::create_directories(output + "/atlas");
    Stage cast(output, 1, 1);
    std::vector<Head> heads;
    for (auto group : {"Hero", "Armour", "Monster", "Boss", "Pet"})
        for (auto& figure : cast.NamesOf(group)) {
            heads.push_back({figure, figure, KWidth, KHeight});
            if (std::string_view(group) == "Hero")
                heads.push_back({figure + "_image", figure, KLargeWidth, KLargeHeight});
        }
    // The first page has no number, and the second ends in -2.
    auto pageFile = [&](size_t i) { return i ? base + "-" + std::to_string(i + 1) : base; };
    ForEach(
        heads.size(), [&](size_t i) { WritePage(heads[i], output, pageFile(i)); }, threads);
    // Pages are numbered without gaps, so the first text that isn't there ends the search for
    // leftovers of a longer list.
    for (size_t i = heads.size(); fs::remove(pageFile(i) + ".txt"); ++i)
        fs::remove(pageFile(i) + ".pixels");
}
