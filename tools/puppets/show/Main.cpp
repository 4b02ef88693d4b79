/*
 * Draws sheets of puppets into picture files, one sheet for each run, chosen by the second
 * argument. A sheet function gathers its names, makes a Stage of the final size, paints a floor
 * band for each row, puts puppets and labels over it and saves last. The size of a page is given
 * when its Stage is made, so names and clips are first asked of a small stage of one by one on
 * which nothing is drawn. Exceptions from any step end in main.
 */
#include <algorithm>
#include <cmath>
#include <cstdio>

#include "engine/core/Error.h"
#include "tools/puppets/Stage.h"

using engine::Pose;

namespace {

constexpr const char *KFloor = "#3D4F88", *KCream = "#FFF3D9", *KGold = "#FFE07A";

std::vector<std::string> NamesOf(const std::string& assets, const std::string& group) {
    return Stage(assets, 1, 1).NamesOf(group);
}

struct Row {
    double floor;
    std::vector<std::string> names;
    double scale = 1;
};

void Rows(const std::string& assets, const std::string& file, int width,
          const std::vector<Row>& rows, bool isShadow) {
    // Needs at least one row, with the lowest one last, because the page height comes from it. A
    // band ends 48 below its floor, so 70 leaves a margin of 22.
    Stage stage(assets, width, int(rows.back().floor) + 70);
    for (auto& row : rows) {
        stage.Box(0, row.floor - 30, width, 78, KFloor);
        for (size_t i = 0; i < row.names.size(); ++i) {
            // The middle of the column: six names on a width of 1940 put the first at 161.67,
            // rounded to 162. A row with fewer names spreads them over the same width.
            double x = std::round((i + .5) * width / row.names.size());
            Stage::Look look;
            look.isLeft = stage.Plan(row.names[i]).looksLeft;
            look.isShadow = isShadow;
            stage.Puppet(row.names[i], Pose(), x, row.floor, row.scale, look);
            stage.Text(x, row.floor + 38, row.names[i], 24, KCream);
        }
    }
    stage.Save(file);
}

void Cast(const std::string& assets, const std::string& file, bool isShadow) {
    auto names = NamesOf(assets, "Hero");
    std::vector<Row> rows;
    // Six heroes to a row. With eight, the rows hold 6 and 2 and their floors are 360 and 770; i /
    // 6 is a whole division, and min keeps the last row from running past the end.
    for (size_t i = 0; i < names.size(); i += 6)
        rows.push_back({360 + i / 6 * 410.0,
                        {names.begin() + i, names.begin() + std::min(i + 6, names.size())},
                        1.06});
    Rows(assets, file, 1940, rows, isShadow);
}

void Monsters(const std::string& assets, const std::string& file) {
    auto monsters = NamesOf(assets, "Monster");
    // Rounded up, so that of seven monsters the upper row gets four and the lower three.
    auto half = monsters.begin() + (monsters.size() + 1) / 2;
    Rows(assets, file, 2200,
         {{300, {monsters.begin(), half}},
          {660, {half, monsters.end()}},
          {1150, NamesOf(assets, "Boss")},
          {1460, NamesOf(assets, "Pet")}},
         false);
}

// What the stars add: to a hero, and to each armour of the player's own unit.
void Growth(const std::string& assets, const std::string& file) {
    constexpr double KStep = 270, KRow = 430;
    auto figures = NamesOf(assets, "Armour");
    figures.insert(figures.begin(), "rusk");
    Stage stage(assets, int(KStep * 9), int(KRow * figures.size()));
    for (size_t row = 0; row < figures.size(); ++row) {
        const double floor = KRow * row + 370;
        stage.Box(0, floor - 30, KStep * 9, 78, KFloor);
        for (int stars = 1; stars <= 9; ++stars) {
            const double x = std::round((stars - .5) * KStep);
            // Only the first member of Look is set here, the stars. They start from 1, since 0
            // would show the figure as born.
            stage.Puppet(figures[row], Pose(), x, floor, .9, {stars});
            stage.Text(x, floor + 38, figures[row] + " " + std::to_string(stars), 24, KCream);
        }
    }
    stage.Save(file);
}

// All clips of a figure, a picture for each key and one half-way to the next.
void Motion(const std::string& assets, const std::string& file,
            const std::vector<std::string>& names) {
    constexpr double KStep = 124, KRow = 190;
    std::vector<std::pair<std::string, const engine::Clip*>> shown;
    // The list keeps bare pointers to clips in this stage's book, so the reader has to live until
    // the sheet is drawn.
    Stage reader(assets, 1, 1);
    // An entry counts for a figure only if looking up its name among the figure's clips gives this
    // very object. Comparing addresses leaves out an entry whose name leads the figure to another
    // clip.
    for (auto& name : names)
        for (auto& entry : reader.Clips().Entries())
            if (reader.Clips().Find(reader.Plan(name).clips, entry.clip.name).get() == &entry.clip)
                shown.push_back({name, &entry.clip});
    Stage stage(assets, int(KStep * 14), int(KRow * shown.size()));
    for (size_t i = 0; i < shown.size(); ++i) {
        auto& [name, clip] = shown[i];
        double y = i * KRow;
        stage.Box(0, y + 146, KStep * 14, 36, KFloor);
        stage.Text(12, y + 28, name + " " + clip->name, 24, "#A9B8E4", false);
        for (size_t key = 0; key < clip->keys.size(); ++key) {
            float time = clip->keys[key].time;
            float next = key + 1 < clip->keys.size() ? clip->keys[key + 1].time : clip->length;
            // The last key runs on to the clip's end. Keys at 0 and .4 in a clip of length 1 give
            // pictures at 0, .2, .4 and .7; a last key that already stands at the end gives one
            // picture, not two equal ones.
            for (int half = 0; half < (next > time ? 2 : 1); ++half) {
                float now = time + (next - time) * half / 2;
                auto pose = clip->At(now);
                Stage::Look look;
                look.isLeft = stage.Plan(name).looksLeft;
                look.trail = -pose[engine::Move::Body] / 2;
                double x = 58 + (key * 2 + half) * KStep;
                // Dividing by the plan's size brings figures to a like scale: one of size 2 is
                // drawn at .19.
                stage.Puppet(name, pose, x, y + 152, .38 / stage.Plan(name).size, look);
                std::string label = std::to_string(int(std::lround(now * 1000)));
                // The exact comparison works for events that stand on a key, because with half at
                // 0 the sum gives back the key's time unchanged.
                for (auto& event : clip->events)
                    if (event.time == now) label += " " + event.name;
                stage.Text(x, y + 176, label, 18, half ? KCream : KGold);
            }
        }
    }
    stage.Save(file);
}

}  // namespace

int main(int count, char** words) {
    // With too few arguments the word stays empty and falls through to the usage text, so words[1]
    // to words[3] are read only when they exist.
    std::string what = count > 3 ? words[2] : "";
    try {
        if (what == "cast" || what == "shapes") {
            Cast(words[1], words[3], what == "shapes");
        } else if (what == "monsters") {
            Monsters(words[1], words[3]);
        } else if (what == "growth") {
            Growth(words[1], words[3]);
        } else if (what == "motion" && count > 4) {
            // At least one figure has to follow the file name, as the page height grows with the
            // number of clips found.
            Motion(words[1], words[3], {words + 4, words + count});
        } else {
            std::fprintf(stderr,
                         "Use: show_puppets ASSETS cast|shapes|monsters|growth FILE.png\n"
                         "     show_puppets ASSETS motion FILE.png FIGURE...\n");
            return 2;
        }
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
