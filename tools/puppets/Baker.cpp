/*
 * Turns the drawings, clips and recipes of one folder into the pages and texts of another, and
 * bakes only pages whose digest has changed. The constructor reads the sources; Bake chooses each
 * figure's parts, measures them and gathers their sprites into jobs, one for each page to be
 * packed, which run on several threads. Then files not claimed in _wanted are removed, and the
 * heads are drawn last, from what the folder then holds. Rows and sprites point into _parts, so
 * the book must stay in place until the end.
 */
#include "tools/puppets/Baker.h"

#include <algorithm>
#include <atomic>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <sstream>

#include "engine/core/Error.h"
#include "engine/puppet/PuppetPlan.h"
#include "engine/puppet/PuppetSize.h"
#include "tools/drawing/Crew.h"
#include "tools/drawing/Digest.h"
#include "tools/puppets/Figures.h"
#include "tools/puppets/Heads.h"
#include "tools/puppets/Pieces.h"

namespace fs = std::filesystem;

namespace {

constexpr int KVersion = 7;  // raise it when the same drawings shall be baked anew

std::string ReadText(const fs::path& file) {
    std::ifstream in(file, std::ios::binary);
    if (!in) throw engine::Error("{} can't be read", file.string());
    return {std::istreambuf_iterator<char>(in), {}};
}

void WriteText(const fs::path& file, const std::string& text) {
    std::ofstream out(file, std::ios::binary);
    out << text;
    if (!out.flush()) throw engine::Error("{} can't be written", file.string());
}

// A picture with its text, known by the digest of all that decides how it looks.
struct Job {
    std::string name;
    std::vector<Sprite> sprites;
    std::string text;  // the figure; empty for shared sprites
    bool isMask = false;

    // Covers the text, the page sizes and each sprite's drawing to the right, but not the code
    // that renders, packs or shrinks: after a change to that, raise KVersion, or finished pages
    // are kept.
    std::string DigestNow() const {
        Digest digest;
        digest.Add(std::to_string(KVersion) + text);
        for (auto& size : engine::KPuppetPages)
            digest.Add(std::string(size.ending) + " " + std::to_string(size.to) + "/" +
                       std::to_string(size.from));
        for (auto& sprite : sprites) {
            auto drawing = sprite.draw(false);
            std::ostringstream frame;
            frame << sprite.name << ' ' << sprite.frame.x << ' ' << sprite.frame.y << ' '
                  << sprite.width << ' ' << sprite.height << ' ' << sprite.fromStars << ' '
                  << drawing.line;
            digest.Add(frame.str() + drawing.defs + drawing.body);
        }
        return digest.Text();
    }

    // Must name each file that Bake writes, because RemoveOld deletes what isn't listed. A mask
    // has no left page, as hulls are drawn alike for both sides.
    std::vector<std::string> Endings() const {
        std::vector<std::string> endings = {".txt"};
        if (!text.empty()) endings.push_back(".figure");
        for (bool isLeft : {false, true}) {
            if (isMask && isLeft) break;
            for (auto& size : engine::KPuppetPages) endings.push_back(EndingOf(isLeft, size));
        }
        return endings;
    }

    static std::string EndingOf(bool isLeft, const engine::PuppetPage& size) {
        return (isLeft ? ".left" : "") + std::string(size.ending) + ".pixels";
    }

    void Bake(const fs::path& folder) {
        auto base = (folder / name).string();
        // A copy, so that the rendered pictures go when this job is done and don't pile up in
        // _jobs.
        auto drawn = sprites;
        for (auto& sprite : drawn) {
            for (int side = 0; side < (isMask ? 1 : 2); ++side)
                sprite.pictures[side] =
                    Render(sprite.draw(side == 1), sprite.frame, sprite.width, sprite.height);
            sprite.pieces = CutUp(sprite, isMask ? 1 : 4);
        }
        const auto atlas = Pack(std::move(drawn));
        for (bool isLeft : {false, true}) {
            if (isMask && isLeft) break;
            auto page = Paint(atlas, isLeft);
            for (auto& size : engine::KPuppetPages) {
                // Each size comes from the full page, not from the smaller one before it, so that
                // rounding doesn't add up.
                auto picture = Shrink(page.get(), size.from, size.to);
                if (isMask) picture = MaskOf(picture.get());
                WritePicture(picture.get(), base + EndingOf(isLeft, size));
            }
        }
        WriteText(base + ".txt", Describe(atlas));
        if (!text.empty()) WriteText(base + ".figure", text);
    }
};

class Baker {
 public:
    // Members are set in the order of their declaration below, which matters: _clips needs
    // _clipText, and _figures needs _parts.
    Baker(const fs::path& source, const fs::path& folder, int threads)
        : _source(source),
          _folder(folder),
          _threads(threads),
          _clipText(ReadText(source / "clips.txt")),
          _clips(engine::ClipBook::Parse(_clipText, (source / "clips.txt").string())),
          _parts(PartBook::Read((source / "parts.svg").string())),
          _figures(ReadRecipes((source / "recipes.md").string(), _parts)) {}

    BakeResult Bake() {
        fs::create_directories(_folder);
        for (auto& figure : _figures) _wardrobes.push_back(FillWardrobe(figure, _parts, *_clips));
        MeasureAll();
        MakeJobs();
        BakeResult result{int(_figures.size()), BakeChanged()};
        // No job makes these, so they are claimed here; without heads.digest RemoveOld would drop
        // it and the heads would be drawn on each run.
        _wanted = {"cast.txt", "clips.txt", "heads.digest"};
        // Must come before RemoveOld, since it claims the files that it copies.
        CopyStates();
        RemoveOld();
        std::string cast;
        for (auto& figure : _figures) cast += figure.name + '\t' + figure.group + '\n';
        WriteText(_folder / "cast.txt", cast);
        WriteText(_folder / "clips.txt", _clipText);
        BakeChangedHeads();
        return result;
    }

 private:
    void MeasureAll() {
        // Each part gets an empty box here, once, however many figures wear it. The threads then
        // only fill entries that exist, each its own, so the map itself doesn't change under them.
        std::vector<const Part*> parts;
        for (auto& wardrobe : _wardrobes)
            for (auto& row : wardrobe.rows)
                if (_boxes.try_emplace(row.part->name).second) parts.push_back(row.part);
        ForEach(
            parts.size(), [&](size_t i) { _boxes.at(parts[i]->name) = Measure(*parts[i], _parts); },
            _threads);
    }

    void MakeJobs() {
        std::map<std::string, std::map<std::string, Sprite>> shared;  // by page
        for (size_t i = 0; i < _figures.size(); ++i) {
            auto& figure = _figures[i];
            std::map<std::string, Sprite> faces, hulls;
            for (auto& row : _wardrobes[i].rows) {
                auto& part = *row.part;
                auto& box = _boxes.at(part.name);
                const std::string page(engine::PuppetPlan::SharedPage(row.place));
                double size = page.empty() ? figure.size : 1;
                auto add = [&](std::map<std::string, Sprite>& to, Sprite sprite) {
                    sprite.fromStars = row.fromStars;
                    // A part met twice keeps its first sprite but takes the lowest star level:
                    // worn from 5 in one row and from 2 in another, it counts from 2.
                    auto& known = to.try_emplace(sprite.name, sprite).first->second;
                    known.fromStars = std::min(known.fromStars, row.fromStars);
                };
                if (part.hasHull)
                    add(page.empty() ? hulls : shared[page + ".hulls"],
                        HullSprite(part, size, box));
                // Shared faces are painted with an empty Figure, so that they don't depend on
                // which figure came first.
                add(page.empty() ? faces : shared[page],
                    FaceSprite(part, _parts, page.empty() ? figure : Figure{}, box));
            }
            // Of a figure's two jobs only this one carries a text, which makes it write the
            // .figure file and count as a baked figure.
            _jobs.push_back({figure.name, Values(faces), Describe(figure, _wardrobes[i], _boxes)});
            _jobs.push_back({figure.name + ".hulls", Values(hulls), "", true});
        }
        for (auto& [page, sprites] : shared)
            _jobs.push_back({page, Values(sprites), "", page.ends_with(".hulls")});
    }

    // In order of name, as the map has them, so that the same sprites give the same digest on each
    // run.
    static std::vector<Sprite> Values(const std::map<std::string, Sprite>& sprites) {
        std::vector<Sprite> values;
        for (auto& [name, sprite] : sprites) values.push_back(sprite);
        return values;
    }

    int BakeChanged() {
        // Raised by several threads at once. Only jobs with a text count, so a figure whose hulls
        // alone changed adds nothing.
        std::atomic<int> baked = 0;
        auto bake = [&](size_t i) {
            auto& job = _jobs[i];
            auto digest = job.DigestNow();
            auto file = _folder / (job.name + ".digest");
            if (fs::exists(file) && ReadText(file) == digest) return;
            job.Bake(_folder);
            // Written after the pages, so that a bake that fails halfway is done again next time.
            WriteText(file, digest);
            if (!job.text.empty()) ++baked;
        };
        ForEach(_jobs.size(), bake, _threads);
        return baked;
    }

    // They are drawn from the baked figures, and so change with any of them.
    void BakeChangedHeads() {
        constexpr char KDigest[] = "heads.digest";
        constexpr char KHeadsVersion[] = "4";  // raise it when they shall be drawn anew
        Digest digest;
        digest.Add(KHeadsVersion);
        // BakeChanged must have run before, so that each job has its present digest in the folder.
        for (auto& job : _jobs) digest.Add(ReadText(_folder / (job.name + ".digest")));
        auto file = _folder / KDigest;
        if (fs::exists(file) && ReadText(file) == digest.Text()) return;
        // The heads get the folder above puppets, since they both read the figures and write their
        // own pages below it.
        BakeHeads(_folder.parent_path().string(), _threads);
        WriteText(file, digest.Text());
    }

    // The game reads state machines as they were written.
    void CopyStates() {
        for (auto& entry : fs::directory_iterator(_source)) {
            if (entry.path().extension() != ".states") continue;
            auto name = entry.path().filename();
            fs::copy_file(entry.path(), _folder / name, fs::copy_options::overwrite_existing);
            _wanted.insert(name.string());
        }
    }

    void RemoveOld() {
        for (auto& job : _jobs) {
            _wanted.insert(job.name + ".digest");
            for (auto& ending : job.Endings()) _wanted.insert(job.name + ending);
        }
        // Gathered first, as it is left open whether a running iterator still shows a file that is
        // removed meanwhile.
        std::vector<fs::path> old;
        for (auto& entry : fs::directory_iterator(_folder))
            if (!_wanted.contains(entry.path().filename().string())) old.push_back(entry.path());
        for (auto& file : old) fs::remove(file);
    }

    fs::path _source, _folder;
    int _threads;
    std::string _clipText;
    std::shared_ptr<const engine::ClipBook> _clips;
    PartBook _parts;
    std::vector<Figure> _figures;
    std::vector<Wardrobe> _wardrobes;
    Boxes _boxes;
    std::vector<Job> _jobs;
    std::set<std::string> _wanted;  // all that belongs into the folder
};

}  // namespace

BakeResult BakePuppets(const std::string& content, const std::string& output, int threads) {
    return Baker(fs::path(content) / "puppets", fs::path(output) / "puppets", threads).Bake();
}
