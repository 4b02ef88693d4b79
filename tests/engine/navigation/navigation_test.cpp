/*
 * Tests how agents find their way over the ground and walk it, with frames driven by hand so that
 * every result is repeatable. The fixture builds a walled yard from boxes, lays Ground over it,
 * and each test then adds agents and stones to the same engine. A test sets a destination, runs a
 * number of fixed steps and compares the agent's place, path and speed with what the yard's
 * measures demand. One fixed step lasts 0.02 s, so at the speed of 10 given here an agent covers
 * 0.2 a step, and 200 steps are 4 s. The last test does without the yard and walks on land loaded
 * from the game's assets.
 */
#include "engine/navigation/Navigation.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/physics/BoxBody.h"
#include "engine/physics/Physics.h"
#include "tests/Places.h"

using namespace engine;

namespace {

// A yard of 40 by 40 whose top lies at height 0, with a wall across it that leaves a gap at x 14.
struct NavigationTest : testing::Test {
    // The wall is 32 wide around x -4, so it reaches from x -20 to 12 and the way past it lies
    // between 12 and 20. Ground goes on the parent of the boxes, not on the boxes themselves.
    NavigationTest() {
        AddBox(Vec3(0, -0.5f, 0), Vec3(40, 1, 40));
        AddBox(Vec3(-4, 1.5f, 0), Vec3(32, 3, 1));
        yard->Add<Ground>();
    }
    void AddBox(Vec3 at, Vec3 size) {
        auto node = yard->AddChild("Box");
        node->SetPosition(at);
        node->Add<BoxBody>()->size = size;
    }
    // Expects ground near the given place, as Warp fails otherwise. A test without ground has to
    // make its agent itself.
    Ref<Agent> AddAgent(Vec3 at) {
        auto agent = engine.Root().AddChild("Agent")->Add<Agent>();
        agent->speed = 10;
        EXPECT_TRUE(agent->Warp(at));
        return agent;
    }
    // The centre is raised by 1 while the stone's own position stays on the ground, so Apart
    // measures flat distances to it.
    void AddStone(Vec3 at) {
        auto stone = engine.Root().AddChild("Stone");
        stone->SetPosition(at);
        stone->Add<Obstacle>()->center = Vec3(0, 1, 0);
    }
    // Each frame lasts exactly one fixed step, so the count is that of the steps as well.
    void Steps(int count) {
        for (int i = 0; i < count; ++i) engine.Frame(Clock::KFixedStep);
    }
    static float Apart(const Ref<Agent>& one, const Vec3& place) {
        return glm::distance(one->Host().Position(), place);
    }

    Engine engine;
    // Must stay below the engine, since it is initialized from the engine's root.
    Ref<Node> yard = engine.Root().AddChild("Yard");
};

}  // namespace

TEST_F(NavigationTest, AWayLeadsAroundWallsAndEndsAsNearAsOneCanGet) {
    auto way = Navigation::Current().Way(Vec3(0, 0, -5), Vec3(0, 0, 5));
    // Start, two corners around the end of the wall, and the goal.
    ASSERT_GE(way.size(), 4);
    EXPECT_LT(glm::distance(way.front(), Vec3(0, 0, -5)), 0.01);
    EXPECT_LT(glm::distance(way.back(), Vec3(0, 0, 5)), 0.01);
    // The wall ends at x 12 and the way keeps half a unit off it, hence 12.5. Adding to i instead
    // of subtracting from the unsigned size keeps the bound right for short ways too.
    for (size_t i = 1; i + 1 < way.size(); ++i) EXPECT_NEAR(way[i].x, 12.5, 0.5);

    // The goal lies far outside the yard. The yard ends at z -20, and less the margin of 0.5 the
    // way ends at -19.5.
    way = Navigation::Current().Way(Vec3(0, 0, -5), Vec3(0, 0, -90));
    EXPECT_NEAR(way.back().z, -19.5, 0.3);

    // The near face of the wall is at z -0.5 and the walkable ground ends half a unit before it,
    // at z -1. From z -2 that is 1 away, and the normal points back from the wall to the asker.
    auto edge = Navigation::Current().ClosestEdge(Vec3(0, 0, -2));
    ASSERT_TRUE(edge);
    EXPECT_NEAR(edge->distance, 1, 0.3);
    EXPECT_LT(glm::distance(edge->normal, Vec3(0, 0, -1)), 0.01);
    EXPECT_LT(glm::distance(edge->point, Vec3(0, 0, -1)), 0.3);
}

TEST_F(NavigationTest, AnAgentWalksToItsDestinationAndRests) {
    auto agent = AddAgent(Vec3(0, 0, -5));
    agent->SetDestination(Vec3(0, 0, 5));
    EXPECT_TRUE(agent->HasPath());
    EXPECT_FALSE(agent->IsPathPending());
    // From (0, -5) to the corner at (12.5, -1) it is about 13.1, then 2 past the wall and 13.1
    // again: about 28.2. It is known before the first step has run.
    EXPECT_NEAR(agent->RemainingDistance(), 28, 1);  // at once

    float fastest = 0;
    // One second at speed 10 would leave about 18; the start from rest costs the remainder.
    Steps(50);
    EXPECT_NEAR(agent->RemainingDistance(), 19, 1);
    EXPECT_NEAR(glm::length(agent->Velocity()), 10, 0.1);
    EXPECT_GT(agent->Host().Forward().x, 0.9);  // looks where it goes
    // Single steps, so that no moment of too high a speed slips through between two looks.
    for (int i = 0; i < 150; ++i) {
        Steps(1);
        fastest = std::max(fastest, glm::length(agent->Velocity()));
    }
    EXPECT_LE(fastest, 10.01);
    EXPECT_LT(Apart(agent, Vec3(0, 0, 5)), 0.02);
    EXPECT_FALSE(agent->HasPath());
    EXPECT_EQ(agent->Velocity(), Vec3(0));
    EXPECT_EQ(agent->RemainingDistance(), 0);
}

TEST_F(NavigationTest, StopsShortWarpsAndFliesAboveTheGround) {
    auto agent = AddAgent(Vec3(-10, 0, -5));
    agent->stoppingDistance = 2;
    agent->SetDestination(Vec3(0, 0, -5));
    Steps(200);
    // The goal is at x 0 and the stopping distance is 2, so it rests at x -2.
    EXPECT_LT(Apart(agent, Vec3(-2, 0, -5)), 0.02);

    agent->baseOffset = 3;
    agent->SetDestination(Vec3(9, 0, -5));
    Steps(2);
    EXPECT_NEAR(agent->Host().Position().y, 3, 0.01);
    EXPECT_TRUE(agent->Warp(Vec3(5, 4, 8)));
    // Warp takes the height from the ground plus baseOffset, not from the place given: 4 becomes
    // 3.
    EXPECT_LT(Apart(agent, Vec3(5, 3, 8)), 0.01);
    EXPECT_FALSE(agent->HasPath());

    agent->SetDestination(Vec3(0, 0, 8));
    // The cleared destination must not move it in the steps that follow.
    agent->ClearPath();
    Steps(9);
    EXPECT_LT(Apart(agent, Vec3(5, 3, 8)), 0.01);
}

TEST_F(NavigationTest, BetweenStepsItsPlaceBelongsToTheFramesTime) {
    auto agent = AddAgent(Vec3(-10, 0, -5));
    agent->SetDestination(Vec3(10, 0, -5));
    // Lets it reach its full speed first, as the even distances below hold only for steady motion.
    Steps(20);
    std::vector<float> inSteps, inUpdates;
    auto x = [&] { return agent->Host().Position().x; };
    // A fixed step sees the place of that step, an update sees the place that fits the time of its
    // frame.
    engine.At(Stage::FixedStep, &*agent, [&] { inSteps.push_back(x()); });
    engine.At(Stage::Update, &*agent, [&] { inUpdates.push_back(x()); });
    // 20 frames of 0.005 s make 0.1 s, which is 5 fixed steps. At speed 10 a step covers 0.2 and a
    // frame 0.05, so without smoothing the updates would see three frames of rest and then a jump
    // of 0.2.
    for (int i = 0; i < 20; ++i) engine.Frame(0.005);
    ASSERT_EQ(inSteps.size(), 5);
    for (size_t i = 1; i < inSteps.size(); ++i) EXPECT_NEAR(inSteps[i] - inSteps[i - 1], 0.2, 1e-3);
    for (size_t i = 1; i < inUpdates.size(); ++i)
        EXPECT_NEAR(inUpdates[i] - inUpdates[i - 1], 0.05, 1e-3) << i;
}

TEST_F(NavigationTest, PhysicsByHandMovesNoAgentAndAPauseHoldsIt) {
    auto agent = AddAgent(Vec3(-10, 0, -5));
    agent->SetDestination(Vec3(10, 0, -5));
    Steps(9);
    Vec3 place = agent->Host().Position();
    // With the clock's scale at 0 frames still run, but no agent may move; nor may a physics step
    // called by hand move it.
    Clock::SetScale(0);
    Steps(9);
    Physics::Current().Step();
    EXPECT_EQ(agent->Host().Position(), place);
}

TEST_F(NavigationTest, FindsTheWayOutOfAPocketOfObstaclesThatStandFirm) {
    auto agent = AddAgent(Vec3(-10, 0, -8));
    // Together with the row at x 0 these arms form a pocket that is open towards the agent, and
    // its straight line at z -8 leads right into it. It has to go around the arms at z -10 or -6.
    std::vector<Vec3> places{{-1, 0, -10}, {-2, 0, -10}, {-1, 0, -6}, {-2, 0, -6}};
    for (float z = -10; z <= -6; ++z) places.push_back({0, 0, z});
    for (auto& place : places) AddStone(place);
    agent->SetDestination(Vec3(10, 0, -8));
    // Begins above any distance possible in the yard, so the first look replaces it.
    float nearest = 99;
    for (int i = 0; i < 200; ++i) {
        Steps(1);
        for (auto& place : places) nearest = std::min(nearest, Apart(agent, place));
    }
    EXPECT_GE(nearest, 0.99);
    EXPECT_LT(Apart(agent, Vec3(10, 0, -8)), 0.02);
}

TEST_F(NavigationTest, RestsBeforeWhatItCannotReach) {
    auto agent = AddAgent(Vec3(-10, 0, -10));
    // 0.2618 is 15 degrees, so 24 stones close a ring of radius 3. Neighbours stand about 0.78
    // apart, too close for an agent to slip through.
    for (int i = 0; i < 24; ++i)
        AddStone(Vec3(3 * std::cos(i * 0.2618f), 0, 3 * std::sin(i * 0.2618f) - 10));
    agent->SetDestination(Vec3(0, 0, -10));
    Steps(200);
    // The ring's 3 plus the clearance of about 1 to a stone. The path is kept, as the goal isn't
    // reached, but it stands quite still and doesn't jitter.
    EXPECT_NEAR(Apart(agent, Vec3(0, 0, -10)), 4.2, 0.3);
    EXPECT_TRUE(agent->HasPath());
    for (int i = 0; i < 20; ++i) {
        Steps(1);
        EXPECT_EQ(agent->Velocity(), Vec3(0));
    }
}

TEST_F(NavigationTest, AgentsGiveWayByPriority) {
    struct Case {
        int priority;
        bool avoids;
        float mine, its;  // how far each has left its line
    };
    // The lower number holds its line and the higher one gives way. Where one of them doesn't
    // avoid, both walk straight on and through each other.
    for (auto [priority, avoids, mine, its] :
         {Case{40, true, 0, 0.9f}, Case{60, true, 0.9f, 0}, Case{50, false, 0, 0}}) {
        auto one = AddAgent(Vec3(-8, 0, -10)), other = AddAgent(Vec3(8, 0, -10));
        one->priority = priority;
        one->avoidsOthers = avoids;
        one->SetDestination(Vec3(8, 0, -10));
        other->SetDestination(Vec3(-8, 0, -10));
        float mineMost = 0, itsMost = 0, nearest = 99;
        for (int i = 0; i < 200; ++i) {
            Steps(1);
            // Both walk along z -10, so z + 10 is how far they have stepped aside.
            mineMost = std::max(mineMost, std::abs(one->Host().Position().z + 10));
            itsMost = std::max(itsMost, std::abs(other->Host().Position().z + 10));
            nearest = std::min(nearest, Apart(one, other->Host().Position()));
        }
        EXPECT_NEAR(mineMost, mine, 0.5) << priority << avoids;
        EXPECT_NEAR(itsMost, its, 0.5) << priority << avoids;
        EXPECT_EQ(nearest > 0.98, avoids);
        EXPECT_FALSE(one->HasPath() || other->HasPath());
        // Otherwise the agents of this case would stand in the way of the next.
        one->Host().Destroy();
        other->Host().Destroy();
    }
}

TEST_F(NavigationTest, WithoutGroundADestinationWaitsForIt) {
    auto ground = yard->Get<Ground>();
    ground->SetEnabled(false);
    auto agent = engine.Root().AddChild("Agent")->Add<Agent>();
    // Without ground Warp reports failure, yet it still puts the node where it was told.
    EXPECT_FALSE(agent->Warp(Vec3(3, 0, 4)));
    EXPECT_EQ(agent->Host().Position(), Vec3(3, 0, 4));
    agent->SetDestination(Vec3(6, 0, 4));
    EXPECT_TRUE(agent->IsPathPending());
    EXPECT_FALSE(agent->HasPath());
    Steps(3);
    ground->SetEnabled(true);
    // The waiting destination gets its path in the first step after the ground is back.
    Steps(1);
    EXPECT_FALSE(agent->IsPathPending());
    EXPECT_TRUE(agent->HasPath());
    Steps(99);
    EXPECT_LT(Apart(agent, Vec3(6, 0, 4)), 0.02);
}

TEST_F(NavigationTest, AFighterSwitchesBetweenWalkingAndStanding) {
    auto fighter = AddAgent(Vec3(0, 0, -10)), passer = AddAgent(Vec3(-8, 0, -10));
    auto obstacle = fighter->Host().Add<Obstacle>();
    fighter->SetDestination(Vec3(0, 0, -5));
    fighter->SetEnabled(false);
    EXPECT_FALSE(fighter->HasPath());
    EXPECT_TRUE(fighter->Warp(Vec3(0, 5, -10)));  // onto the ground all the same
    // While switched off it takes no destination: it neither moves now nor has a path once it is
    // switched on again.
    fighter->SetDestination(Vec3(0, 0, -5));
    passer->SetDestination(Vec3(8, 0, -10));
    // The fighter stands right on the passer's line, so the passer has to go around without
    // pushing it.
    Steps(200);
    EXPECT_LT(Apart(passer, Vec3(8, 0, -10)), 0.02);
    EXPECT_LT(Apart(fighter, Vec3(0, 0, -10)), 0.001);

    obstacle->SetEnabled(false);
    fighter->SetEnabled(true);
    EXPECT_FALSE(fighter->HasPath());
    fighter->SetDestination(Vec3(0, 0, -5));
    Steps(100);
    EXPECT_LT(Apart(fighter, Vec3(0, 0, -5)), 0.02);
}

TEST_F(NavigationTest, WhoeverIsPutElsewhereByHandGoesOnFromThere) {
    auto agent = AddAgent(Vec3(-10, 0, -5));
    agent->SetDestination(Vec3(0, 0, -5));
    Steps(9);
    agent->Host().SetPosition(Vec3(10, 0, -5));
    // Two steps cover at most 0.4, so x stays above 9 unless the agent jumps back to its old way.
    Steps(2);
    EXPECT_GT(agent->Host().Position().x, 9);
    Steps(200);
    EXPECT_LT(Apart(agent, Vec3(0, 0, -5)), 0.02);
}

TEST(PlaceTest, TheLandOfTheGamesPlacesCanBeWalkedOn) {
    Engine engine;
    Assets::AddSource(FolderSource(Places::source + "/content/assets"));
    auto place = Assets::Create("Place/HoneyFields", &engine.Root());
    place->Find("Land")->Add<Ground>();
    auto agent = engine.Root().AddChild("Agent")->Add<Agent>();
    EXPECT_TRUE(agent->Warp(Vec3(-3, 0, -10)));
    agent->SetDestination(Vec3(3, 0, 4));
    engine.RunFor(8);
    EXPECT_LT(glm::distance(agent->Host().Position(), Vec3(3, 0, 4)), 0.02);
    // The sources outlive the engine of this test, so they are cleared for the tests that follow.
    Assets::ClearSources();
}
