/*
 * Reads meshes from text files in which each line is a color, a point or a facet. Meshes::Get
 * reads the colors file first, if one is named, then the mesh with the same Colors; MeshReader
 * cuts each facet into triangles and gives all its corners one tone. An error ends the reading of
 * its file, but what came before it stays in the mesh. Meshes are held only weakly here, so one
 * that nobody uses any more is read anew.
 */
#include "engine/draw/Mesh.h"

#include <glm/geometric.hpp>
#include <sstream>
#include <string>
#include <unordered_map>

#include "engine/core/FromAssets.h"
#include "engine/core/Log.h"
#include "engine/core/Values.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Facets.h"
#include "engine/draw/Names.h"

namespace engine {
namespace {

struct Tones {
    uint32_t light, base, shade;
};
using Colors = std::unordered_map<std::string, Tones>;

// Reads the lines of one file; what is broken throws Error.
class MeshReader {
 public:
    MeshReader(Mesh& mesh, Colors& colors) : _mesh(mesh), _colors(colors) {}

    void ReadLine(const std::string& line) {
        std::istringstream words(line);
        std::string kind;
        words >> kind;
        if (kind == "color")
            ReadColor(words);
        else if (kind == "point")
            ReadPoint(words);
        else if (kind == "facet")
            ReadFacet(words);
        else if (!kind.empty())
            throw Error("\"{}\" is no color, point or facet", kind);
    }

 private:
    void ReadColor(std::istringstream& words) {
        std::string name, text;
        words >> name;
        std::vector<uint32_t> tones;
        while (words >> text) tones.push_back(PackColor(ParseColor(text)));
        // One tone serves as light, base and shade alike.
        if (tones.size() == 1) tones.resize(3, tones[0]);
        if (tones.size() != 3) throw Error("a color has one tone or three");
        // The first color of a name wins, so the colors file goes before the mesh's own lines.
        _colors.try_emplace(name, Tones{tones[0], tones[1], tones[2]});
    }

    void ReadPoint(std::istringstream& words) {
        Vec3 point;
        if (!(words >> point.x >> point.y >> point.z)) throw Error("a point has three numbers");
        _points.push_back(point);
    }

    void ReadFacet(std::istringstream& words) {
        std::string color;
        words >> color;
        std::vector<Vec3> polygon;
        for (size_t number; words >> number;) {
            // Points count from 1 and have to stand above the facets that use them.
            if (number < 1 || number > _points.size()) throw Error("there is no point {}", number);
            polygon.push_back(_points[number - 1]);
        }
        // The loop stops at the end of the line or at a word that is no number. Only the first
        // sets eof, so "1 2 3 x" is an error.
        if (polygon.size() < 3 || !words.eof())
            throw Error("a facet has a color and three points or more");
        uint32_t tone = ToneOf(color, polygon);
        for (uint32_t corner : CutIntoTriangles(polygon))
            _mesh.corners.push_back({polygon[corner], tone});
    }

    uint32_t ToneOf(const std::string& color, const std::vector<Vec3>& polygon) {
        // "wall.shade" names its tone; "wall" alone takes it from the way the facet faces.
        auto dot = color.find('.');
        auto found = _colors.find(color.substr(0, dot));
        if (found == _colors.end()) throw Error("there is no color {}", color);
        const Tones& tones = found->second;
        if (dot != color.npos)
            return ParseChoice<uint32_t>(
                color.substr(dot + 1),
                {{"light", tones.light}, {"base", tones.base}, {"shade", tones.shade}});

        const Vec3 toLight = glm::normalize(Vec3(-0.6f, 0.8f, -0.4f));
        float facing = glm::dot(FacingOf(polygon), toLight);
        // A facet that faces straight up gets 0.74 and is light; one towards -X gets 0.56 and is
        // base; one towards +X gets -0.56 and is shade.
        return facing > 0.7f ? tones.light : facing > 0.1f ? tones.base : tones.shade;
    }

    Mesh& _mesh;
    Colors& _colors;
    std::vector<Vec3> _points;
};

void ReadFile(const std::string& file, Mesh& mesh, Colors& colors) {
    auto text = Assets::Read(file);
    // The mesh stays as it is, so without its .mesh file it has no facets.
    if (!text) return Log::Error("mesh {} is missing", file);
    MeshReader reader(mesh, colors);
    std::istringstream lines(*text);
    int number = 0;
    try {
        for (std::string line; std::getline(lines, line);) {
            // Counted before the line is read, so that the log names the broken line, from 1.
            ++number;
            reader.ReadLine(line);
        }
    } catch (const std::exception& error) {
        Log::Error("mesh {} line {}: {}", file, number, error.what());
    }
}

}  // namespace

MeshRef Meshes::Get(std::string_view path, std::string_view colorsPath) {
    static FromAssets<std::unordered_map<std::string, std::weak_ptr<const Mesh>>> known;
    // The same mesh with other colors is an entry of its own, as the tones are part of its
    // corners.
    auto& place = (*known)[LowerCase(path) + "|" + LowerCase(colorsPath)];
    if (auto mesh = place.lock()) return mesh;
    auto mesh = std::make_shared<Mesh>();
    Colors colors;
    if (!colorsPath.empty()) ReadFile(std::string(colorsPath) + ".colors", *mesh, colors);
    ReadFile(std::string(path) + ".mesh", *mesh, colors);
    place = mesh;
    return mesh;
}

}  // namespace engine
