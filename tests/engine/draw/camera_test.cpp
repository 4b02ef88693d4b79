/*
 * Tests how a camera maps points between world and screen, and what it paints in which order.
 * Pictures and figures get textures with telling names, and Seen paints once and lists those names
 * from back to front. The order of figures depends on earlier paints, so the calls to Seen within
 * a test build on each other.
 */
#include "engine/draw/Camera.h"

#include <glm/geometric.hpp>

#include "engine/draw/Figure.h"
#include "engine/draw/Picture.h"
#include "tests/engine/draw/DrawTest.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct CameraTest : DrawTest {
    CameraTest() { camera = engine.Root().AddChild("Camera")->Add<Camera>(); }

    Ref<Picture> Add(const TextureRef& texture, Vec3 place) {
        auto picture = engine.Root().AddChild("Picture")->Add<Picture>();
        auto sprite = std::make_shared<Sprite>();
        sprite->texture = texture;
        sprite->uv = {0, 0, 1, 1};
        sprite->size = Vec2(100);
        picture->SetSprite(sprite);
        picture->Host().SetPosition(place);
        return picture;
    }
    std::vector<std::string> Seen() {
        std::vector<std::string> names;
        // A name stands for a command, not a picture: neighbours with one texture can share a
        // command.
        for (auto& command : camera->Paint().flats) names.push_back(command.texture->name);
        return names;
    }
    Ref<Camera> camera;
};

TextureRef Named(std::string_view name) {
    return Textures::FromPixels(name, {1, 1});
}

}  // namespace

TEST_F(CameraTest, PutsWorldPointsOnTheScreenAndBack) {
    camera->SetFieldOfView(90);
    auto& rig = camera->Host();
    rig.SetLocalPosition({5, 3, -2});
    // The point is 10 ahead of the camera, which is the z of the result. At 90 degrees the view
    // reaches 10 up at that distance, so a point 10 higher lands on the edge at 2000.
    EXPECT_THAT(camera->ToScreen({5, 3, 8}), Vec3(500, 1000, 10));
    EXPECT_GT(camera->ToScreen({6, 3, 8}).x, 500);  // right is +X
    EXPECT_GT(camera->ToScreen({5, 4, 8}).y, 1000);
    EXPECT_NEAR(camera->ToScreen({5, 13, 8}).y, 2000, 0.1f);
    EXPECT_LT(camera->ToScreen({5, 3, -8}).z, 0);

    rig.SetLocalAngles({20, 90, 0});  // towards +X and down
    EXPECT_GT(camera->ToScreen({15, 3, -2}).z, 0);
    // Facing +X, a greater z lies to the left.
    EXPECT_LT(camera->ToScreen({15, 3, 0}).x, 500);
    camera->SetViewport({0, 0.25f, 1, 0.5f});
    for (float flatHeight : {0.0f, 12.0f}) {
        camera->SetFlatHeight(flatHeight);
        Vec3 world(17, 1, -4), screen = camera->ToScreen(world);
        Ray ray = camera->RayThrough({screen.x, screen.y});
        Vec3 way = world - ray.origin;
        // The cross product is near zero when the point lies on the ray, and the dot product tells
        // that it is ahead and not behind.
        EXPECT_LT(glm::length(glm::cross(way, ray.direction)), 0.01f) << flatHeight;
        EXPECT_GT(glm::dot(way, ray.direction), 0);
    }
}

TEST_F(CameraTest, SeesItsLayersFromBackToFront) {
    auto leaf = Named("leaf");
    Add(Named("near"), {0, 0, 2});
    auto shadow = Add(Named("shadow"), {0, 0, 1});
    // The nearest by place, yet painted first: -20 sets it behind even the leaf at 9.
    shadow->SetAhead(-20);
    Add(leaf, {0, 0, 9});
    Add(leaf, {0, 0, 8});
    auto hidden = Add(Named("hidden"), {0, 0, 5});
    hidden->Host().SetLayer(Layers::Named("Elsewhere"));
    // Both leaves, at 9 and 8, come as one command.
    EXPECT_THAT(Seen(), ElementsAre("shadow", "leaf", "hidden", "near"));
    camera->SetMask(~Layers::Mask({"Elsewhere"}));
    EXPECT_THAT(Seen(), ElementsAre("shadow", "leaf", "near"));
    shadow->Host().SetActive(false);
    EXPECT_THAT(Seen(), ElementsAre("leaf", "near"));
}

TEST_F(CameraTest, FiguresAboutAsFarAwayKeepTheirOrderAndPassOnce) {
    auto stand = [&](std::string_view name) {
        auto figure = engine.Root().AddChild("Figure")->Add<Figure>();
        figure->parts = {{Named(name), {0, 0, 1, 1}, {{0, 0}, {0, 1}, {1, 1}, {1, 0}}}};
        return figure;
    };
    const auto ann = stand("ann"), bob = stand("bob"), eve = stand("eve");
    eve->Host().SetPosition({0, 0, 9});
    // Places the two, paints once and tells who is painted last, which is who stands in front. eve
    // at 9 has to stay at the back.
    auto front = [&](float annAt, float bobAt) {
        ann->Host().SetPosition({0, 0, annAt});
        bob->Host().SetPosition({0, 0, bobAt});
        const auto seen = Seen();
        EXPECT_EQ(seen[0], "eve");
        return seen.back();
    };
    EXPECT_EQ(front(5, 5.01f), "ann");
    // ann was in front before, and shifts of up to 0.05 around bob's distance must not change
    // that.
    for (float breath : {0.f, -0.000001f, 0.05f, -0.05f, 0.02f})
        EXPECT_EQ(front(5 + breath, 5), "ann") << breath;
    std::vector<std::string> inFront;
    for (int step = 0; step < 40; ++step) {  // with a swaying walk
        // The sway makes every second step go back by 0.03: 4.8, 4.87, 4.84, 4.91. Sorting by
        // distance alone would swap the two several times near 5.
        const auto now = front(4.8f + 0.02f * static_cast<float>(step) + 0.05f * (step % 2), 5);
        if (inFront.empty() || inFront.back() != now) inFront.push_back(now);
    }
    // Only changes are noted, so two entries mean a single swap.
    EXPECT_THAT(inFront, ElementsAre("ann", "bob"));
}

TEST_F(CameraTest, WhatLiesBeyondTheEdgesIsNotPainted) {
    const std::pair<const char*, Vec3> places[] = {{"beside", {50, 0, 5}},
                                                   {"above", {0, 50, 5}},
                                                   {"behind", {0, 0, -5}},
                                                   {"far", {0, 0, 1e6f}}};
    for (auto& [name, place] : places) Add(Named(name), place);
    // Leaving out whatever has no corner in view would wrongly drop this one.
    auto around = Add(Named("around"), {0, -50, 5});  // all of its corners are outside
    around->Host().SetLocalScale(100);
    EXPECT_THAT(Seen(), ElementsAre("around"));
}
