/*
 * Tests how mesh files become triangles with a colour at each corner. The files are written as
 * text into the fixture's map and read through Meshes::Get. Complaints about a bad facet go to the
 * log while the others are kept.
 */
#include "engine/draw/Mesh.h"

#include <glm/geometric.hpp>
#include <set>

#include "tests/engine/draw/DrawTest.h"

using namespace engine;

struct MeshTest : DrawTest {};

namespace {

// Three corners in a row make a triangle, whose area is half the length of the cross product of
// two sides.
float AreaOf(const Mesh& mesh) {
    float area = 0;
    for (size_t i = 0; i < mesh.corners.size(); i += 3) {
        Vec3 a = mesh.corners[i].place, b = mesh.corners[i + 1].place,
             c = mesh.corners[i + 2].place;
        area += glm::length(glm::cross(b - a, c - a)) / 2;
    }
    return area;
}

}  // namespace

TEST_F(MeshTest, CutsPolygonsWithInwardCornersWithoutOverlap) {
    // A cross of five unit squares, around one way and the other.
    std::string points;
    const int cross[12][2] = {{1, 0}, {1, 1}, {0, 1}, {0, 2}, {1, 2}, {1, 3},
                              {2, 3}, {2, 2}, {3, 2}, {3, 1}, {2, 1}, {2, 0}};
    for (auto [x, z] : cross)
        points += "point " + std::to_string(x) + " 0 " + std::to_string(z) + "\n";
    (*files)["A.mesh"] = "color a #102030\n" + points + "facet a 1 2 3 4 5 6 7 8 9 10 11 12\n";
    (*files)["B.mesh"] = "color a #102030\n" + points + "facet a 12 11 10 9 8 7 6 5 4 3 2 1\n";
    for (auto name : {"A", "B"}) {
        auto mesh = Meshes::Get(name);
        // Twelve points give 12 - 2 = 10 triangles, so 30 corners. Overlaps or filled inward
        // corners would push the area above 5.
        EXPECT_EQ(mesh->corners.size(), 30u) << name;
        EXPECT_FLOAT_EQ(AreaOf(*mesh), 5) << name;
    }
}

TEST_F(MeshTest, FacetsTakeTheToneInWhichTheyFaceTheLight) {
    (*files)["Box.mesh"] =
        "color stone #0000FF #00FF00 #FF0000\n"
        "point 0 1 0\npoint 0 1 1\npoint 1 1 1\npoint 1 1 0\npoint 1 0 0\npoint 1 0 1\npoint 0 0 "
        "0\n"
        "facet stone 1 2 3 4\n"      // above
        "facet stone 7 1 4 5\n"      // in front
        "facet stone 4 3 6 5\n"      // to the right
        "facet stone.light 4 3 6\n"  // by name
        "facet stone 1 2 99\n";
    (*files)["Snow.colors"] = "color stone #FFFFFF\n";
    auto mesh = Meshes::Get("Box");
    std::vector<uint32_t> tones;
    // A facet of four points gives two triangles, so every sixth corner begins the next facet.
    for (size_t i = 0; i < mesh->corners.size(); i += 6) tones.push_back(mesh->corners[i].color);
    // Colours are stored with red in the lowest byte: #0000FF becomes 0xFFFF0000.
    EXPECT_THAT(tones, testing::ElementsAre(0xFFFF0000, 0xFF00FF00, 0xFF0000FF, 0xFFFF0000));
    EXPECT_THAT(log, testing::ElementsAre("mesh Box.mesh line 13: there is no point 99"));

    std::set<uint32_t> snow;
    // Snow gives stone a single tone, so direction no longer matters.
    auto snowy = Meshes::Get("Box", "Snow");
    for (auto& corner : snowy->corners) snow.insert(corner.color);
    EXPECT_THAT(snow, testing::ElementsAre(0xFFFFFFFF));
}
