/*
 * Tests what physics finds: rays and swept balls against every kind of body, triggers that report
 * bodies they enter, and touch areas of the interface. Tests place named nodes in a fresh engine
 * and then either ask Physics directly or run frames of one fixed step. Triggers write the names
 * they meet into a shared list, so both the order and the number of reports can be checked.
 * Several tests move things far within one step, because a meeting counts along the whole way and
 * not just at its end.
 */
#include "engine/physics/Physics.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/Clock.h"
#include "engine/core/Surface.h"
#include "engine/physics/BoxBody.h"
#include "engine/physics/CapsuleBody.h"
#include "engine/physics/MeshBody.h"
#include "engine/physics/PlaneBody.h"
#include "engine/physics/SphereBody.h"
#include "engine/physics/TouchArea.h"
#include "engine/physics/Trigger.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A slope that climbs from z 0 to z 4 by 4.
struct Slope : Component, Surface {
    // Two triangles of three corners each, which share the diagonal. Height equals z everywhere on
    // it, which makes the distances below easy to work out.
    std::vector<Vec3> Corners() const override {
        return {{-2, 0, 0}, {2, 0, 0}, {2, 4, 4}, {-2, 0, 0}, {2, 4, 4}, {-2, 4, 4}};
    }
};

struct PhysicsTest : testing::Test {
    template <class T>
    Ref<T> Add(const char* name, Vec3 at) {
        auto node = engine.Root().AddChild(name);
        node->SetPosition(at);
        return node->Add<T>();
    }
    // Writes the names of what it meets.
    Ref<Trigger> AddTrigger(Vec3 at, float radius) {
        auto trigger = Add<Trigger>("Shot", at);
        trigger->radius = radius;
        trigger->entered.Add(&*trigger,
                             [this](const Ref<Body>& body) { met.push_back(body->Host().Name()); });
        return trigger;
    }
    void Step() { engine.Frame(Clock::KFixedStep); }

    Engine engine;
    // Stands below the engine so that the engine is made before the current physics is asked for.
    Physics& physics = Physics::Current();
    std::vector<std::string> met;
};

}  // namespace

TEST_F(PhysicsTest, RaysAndBallsMeetEveryKindOfBodyWhereItIs) {
    // Everything below is twice its own size, so the sizes in the remarks are those after scaling.
    // The slope thus reaches up to y 8 at z 8, still with height equal to z.
    engine.Root().SetLocalScale(2);
    Add<CapsuleBody>("Capsule", Vec3(0, 2, 0));      // 1 wide, 4 high
    Add<SphereBody>("Sphere", Vec3(10, 0, 0));       // 1 around
    auto box = Add<BoxBody>("Box", Vec3(20, 0, 0));  // 2 wide, turned on its edge
    box->Host().SetLocalAngles(Vec3(0, 45, 0));
    auto slope = Add<Slope>("Slope", Vec3(30, 0, 0));
    slope->Host().Add<MeshBody>();
    Add<PlaneBody>("Plane", Vec3(0, -5, 0));

    struct Ray {
        Vec3 from, way;
        const char* name;
        float distance;
    };
    // At x 0.6 the ray meets the capsule's round end: its middle is at y 3, and sqrt(1 - 0.36) =
    // 0.8 above that is 3.8, so from 9 it is 5.2. The box turned by 45 degrees shows its edge,
    // sqrt(2) from its middle. The first direction has length 5, yet distances are in units and
    // not in multiples of it.
    for (auto& [from, way, name, distance] : std::vector<Ray>{
             {{0, 2, -9}, {0, 0, 5}, "Capsule", 8},
             {{0, 9, 0}, {0, -1, 0}, "Capsule", 5},
             {{0.6f, 9, 0}, {0, -1, 0}, "Capsule", 5.2f},  // the round end
             {{5, 0, 0}, {1, 0, 0}, "Sphere", 4},
             {{20, 0, -9}, {0, 0, 1}, "Box", 9 - std::sqrt(2.f)},
             {{30, 9, 2}, {0, -1, 0}, "Slope", 7},
             {{30, -4, 2}, {0, 1, 0}, "Slope", 6},  // from below as well
             {{5, 0, 5}, {0, -1, 0}, "Plane", 5},
             {{0, 2, 0}, {0, -1, 0}, "Plane", 7},  // begins inside the capsule
         }) {
        auto hit = physics.Cast(from, way, 100);
        ASSERT_TRUE(hit) << name;
        EXPECT_EQ(hit->body->Host().Name(), name);
        EXPECT_NEAR(hit->distance, distance, 1e-3) << name;
        EXPECT_LT(glm::distance(hit->point, from + glm::normalize(way) * distance), 1e-3) << name;
        // A ray that ends just short must find nothing, so the length is a hard limit.
        EXPECT_FALSE(physics.Cast(from, way, distance - 0.01f)) << name;
    }

    struct Ball {
        Vec3 from, to;
        const char* name;
        float gap;  // between the middle of the ball and the body
    };
    // Each gap is the smallest distance between the way and the body. The capsule's top is at y 4
    // and the ball passes at 6: 2. The way beside the slope runs along y = z + 4, parallel to y =
    // z, so they are 4 / sqrt(2) apart.
    for (auto& [from, to, name, gap] : std::vector<Ball>{
             {{-5, 6, 0}, {5, 6, 0}, "Capsule", 2},
             {{12, -3, 0}, {12, 3, 0}, "Sphere", 1},
             {{20, -9, -4}, {20, 9, -4}, "Box", 4 - std::sqrt(2.f)},
             {{30, 4, 0}, {30, 8, 4}, "Slope", 4 / std::sqrt(2.f)},
             {{30, 0, 4}, {30, 8, 4}, "Slope", 0},  // straight through
             {{0, -4, 50}, {0, 4, 50}, "Plane", 1},
         }) {
        auto touches = [&](float radius) {
            // A sweep may find other bodies too, so it looks for the one with the name.
            for (auto& body : physics.Sweep(from, to, radius))
                if (body->Host().Name() == name) return true;
            return false;
        };
        EXPECT_TRUE(touches(gap + 0.001f)) << name;
        // A slightly smaller ball must miss, except where the way itself goes through the body.
        // There even a radius of -0.001 still counts as a touch.
        EXPECT_EQ(touches(gap - 0.001f), gap == 0) << name;
    }
}

TEST_F(PhysicsTest, CastsLookAtRunningBodiesOfTheirLayersOnly) {
    auto near = Add<SphereBody>("Near", Vec3(0, 0, 2));
    auto far = Add<SphereBody>("Far", Vec3(0, 0, 4));
    near->Host().SetLayer(Layers::Named("Particle"));
    // Every layer but that of the near ball, so a cast with it looks through the near ball to the
    // far one.
    uint32_t others = ~Layers::Mask({"Particle"});
    auto name = [&](uint32_t layers) {
        auto hit = physics.Cast(Vec3(0), Vec3(0, 0, 1), 9, layers);
        return hit ? hit->body->Host().Name() : "";
    };
    EXPECT_EQ(name(Layers::KEverything), "Near");
    EXPECT_EQ(name(others), "Far");
    EXPECT_EQ(physics.Sweep(Vec3(0), Vec3(0, 0, 9), 0, others).size(), 1);
    far->SetEnabled(false);
    EXPECT_EQ(name(others), "");
}

TEST_F(PhysicsTest, ATriggerReportsEachBodyOnceAsItEnters) {
    Add<CapsuleBody>("Inside", Vec3(0));
    Add<CapsuleBody>("Passed", Vec3(0, 0, 5));
    auto shot = AddTrigger(Vec3(0), 0.3f);
    auto other = AddTrigger(Vec3(0), 0.3f);
    // Destroyed before its first step, it must stay silent; otherwise \"Inside\" would be noted
    // twice.
    other->Host().Destroy();
    Step();
    // The second step finds it still inside, which is no new entry.
    Step();
    EXPECT_THAT(met, ElementsAre("Inside"));
    shot->Host().SetPosition(Vec3(0, 0, 10));  // far beyond, in one step
    Step();
    Step();
    // It ends at z 10, beyond the body at z 5, and reports it all the same since its way led
    // through.
    EXPECT_THAT(met, ElementsAre("Inside", "Passed"));
    // It had left the body, so coming back counts as entering again.
    shot->Host().SetPosition(Vec3(0, 0, 5));
    Step();
    EXPECT_THAT(met, ElementsAre("Inside", "Passed", "Passed"));

    // Taken from a pool and put elsewhere it has no way behind it.
    met.clear();
    // From z 5 to -10 its way would lead through \"Inside\" at 0. Switching it off and on drops
    // the old place, so the next step starts from the new one.
    shot->Host().SetActive(false);
    shot->Host().SetPosition(Vec3(0, 0, -10));
    shot->Host().SetActive(true);
    Step();
    EXPECT_THAT(met, IsEmpty());
}

namespace {

// Passes through a body, as the start of a shot does.
struct Choosy : Component {
    // Relies on running after Add has returned, as the test sets friendly only then.
    void OnStart() override { Host().Get<Trigger>()->Ignore(friendly); }
    Ref<Body> friendly;
};

}  // namespace

TEST_F(PhysicsTest, WhatIsIgnoredInTheStartStepIsNeverReported) {
    auto friendly = Add<SphereBody>("Friend", Vec3(0));
    auto enemy = Add<SphereBody>("Enemy", Vec3(0));
    auto glass = Add<SphereBody>("Glass", Vec3(0));
    glass->Host().SetLayer(Layers::Named("Transparent"));
    // The shot is made in the middle of a frame and physics steps at once by hand, so its start
    // and its first step fall close together. Even so neither the friend nor the glass, whose
    // layer is ignored, may be reported.
    engine.At(Stage::Update, &*enemy, [&] {
        auto shot = AddTrigger(Vec3(0), 1);
        shot->Host().SetLayer(Layers::Named("Particle"));
        shot->Host().Add<Choosy>()->friendly = friendly;
        physics.Ignore(Layers::Named("Particle"), Layers::Named("Transparent"));
        physics.Step();
    });
    Step();
    EXPECT_THAT(met, ElementsAre("Enemy"));
}

TEST_F(PhysicsTest, AShotThatIsDestroyedByItsFirstHitReportsNoMore) {
    Add<SphereBody>("One", Vec3(0));
    Add<SphereBody>("Two", Vec3(0));
    auto shot = AddTrigger(Vec3(0), 1);
    // Runs after the listener that notes the name, so \"One\" is still written. The second ball
    // lies in the same place and would be met in the same step.
    shot->entered.Add(&*shot, [shot] { shot->Host().Destroy(); });
    Step();
    Step();
    EXPECT_THAT(met, ElementsAre("One"));
}

TEST_F(PhysicsTest, InterfaceAreasMeetOverTheWholeWayOfAStep) {
    auto counter = Add<TouchArea>("Counter", Vec3(500, 500, 0));
    auto icon = Add<TouchArea>("Icon", Vec3(100, 520, 0));
    icon->size = Vec2(10);
    icon->Host().SetLocalAngles(Vec3(0, 0, 45));
    std::vector<std::string> reports;
    for (auto& area : {counter, icon})
        area->touched.Add(&*area, [&reports, area](const Ref<TouchArea>& other) {
            reports.push_back(area->Host().Name() + " meets " + other->Host().Name());
        });
    Step();
    EXPECT_THAT(reports, IsEmpty());
    // In one step it goes from x 100 to 900 and over the counter at 500, though it touches it
    // neither at the start nor at the end.
    icon->Host().SetPosition(Vec3(900, 520, 0));
    Step();
    EXPECT_THAT(reports, ElementsAre("Counter meets Icon", "Icon meets Counter"));
    EXPECT_THAT(icon->Touching(), ElementsAre(counter));
    // It stood still beyond the counter in this step, so the touch is over.
    Step();
    EXPECT_THAT(icon->Touching(), IsEmpty());

    // Both move side by side and never meet, though their ways cross the same places.
    reports.clear();
    counter->Host().SetPosition(Vec3(500, 520, 0));
    Step();
    // Both move 400 to the right, one from 900 and one from 500, so they stay 400 apart all the
    // time. What counts is how they move against each other.
    icon->Host().SetPosition(Vec3(1300, 520, 0));
    counter->Host().SetPosition(Vec3(900, 520, 0));
    Step();
    EXPECT_THAT(reports, IsEmpty());
}
