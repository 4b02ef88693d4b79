/*
 * Tests the puppet as the camera sees it: which pictures it paints and in what order, how large
 * they are, which way it looks and where its points lie. A source in memory serves a small figure
 * with its atlases, clips and states, so nothing depends on the game's content. The fixture puts a
 * camera and a puppet into one engine, and painting brings the puppet's parts up to date before a
 * test reads them. Further tests cover the actor that moves it, the report for a missing figure,
 * and the trail that lets hair lag behind.
 */
#include "engine/puppet/Puppet.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Template.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// A body with a face, in pictures that are all there is of them.
class Baked : public AssetSource {
 public:
    Baked() {
        auto file = testing::TempDir() + "puppet.png";
        // One white, opaque picture of 64 by 64 with four bytes a pixel. It goes through a file
        // and is read back as the bytes of a PNG.
        SavePng(file, 64, 64, std::vector<uint8_t>(64 * 64 * 4, 0xFF));
        _picture = *Files::Read(file);
    }
    std::optional<std::string> Read(std::string_view path) override {
        // Every picture is the same, since the tests compare names and corners and not colours.
        // Any other unknown path yields nothing, like a missing file.
        if (path.ends_with(".png")) return _picture;
        auto found = _files.find(path);
        return found == _files.end() ? std::nullopt : std::optional(found->second);
    }

 private:
    std::string _picture;
    // The transparent comparison lets Read look up a string_view without making a string first.
    std::map<std::string, std::string, std::less<>> _files = {
        {"puppets/tin.figure",
         "figure\ttin\nclips\twarrior\nlooks\tright\n"
         "part\tbody\ttrunk\t-\t1-9\t0\t-30\t1\t0\ttrunk\t-20\t-60\ttrunk\t-15\t-55\n"
         "part\tface\tface-bold\tbody\t1-9\t0\t-60\t1\t0\t-\t0\t0\tface-bold\t-8\t-8\n"
         "part\thalo\tring\tbody\t7-9\t0\t-60\t1\t0\tring\t0\t0\tring\t0\t0\n"
         "part\tstuds\tstars\tbody\t8-9\t0\t-60\t1\t0\tstars\t0\t0\tstars\t0\t0\n"
         "part\tstate\tice\t-\tswap\t0\t0\t1\t0\t-\t0\t0\tice\t-50\t-100\n"},
        {"puppets/tin.txt",
         "trunk\t0\t0\t60\t110\t0\t0\t0\t0\t2\nface-bold\t64\t0\t32\t32\t0\t0\t0\t0\t2\n"},
        {"puppets/tin.hulls.txt",  // in two pieces
         "trunk\t0\t0\t40\t20\t0\t0\t0\t0\t1\ntrunk\t0\t24\t40\t30\t0\t0\t0\t0\t1\t0\t40\n"},
        {"puppets/halos.txt",
         "ring\t0\t0\t60\t20\t0\t0\t0\t0\t1\nstars\t0\t20\t60\t20\t0\t0\t0\t0\t1\n"},
        {"puppets/halos.hulls.txt",
         "ring\t0\t0\t60\t20\t0\t0\t0\t0\t1\nstars\t0\t20\t60\t20\t0\t0\t0\t0\t1\n"},
        {"puppets/states.txt", "ice\t0\t0\t100\t100\t0\t0\t0\t0\t1\n"},
        {"puppets/hero.states", "layer Base Layer\nstate Idle idle\n"},
        {"puppets/clips.txt", "idle loop 100\n  0 x 3\n"}};
};

struct PuppetTest : testing::Test {
    PuppetTest() {
        // Set for each test, since another one changes it and the screen isn't part of the engine.
        Screen::SetSize({1080, 1920});
        // Comes before SetFigure, which needs the figure's files.
        Assets::AddSource(std::make_unique<Baked>());
        camera->Host().SetPosition({0, 1, -5});
        puppet->SetFigure("tin");
    }
    ~PuppetTest() override { Assets::ClearSources(); }

    // What the camera sees, from back to front.
    std::vector<std::string> Pictures() {
        std::vector<std::string> names;
        for (auto& command : camera->Paint().flats) names.push_back(command.texture->name);
        return names;
    }

    Engine engine;
    Ref<Camera> camera = engine.Root().AddChild("camera")->Add<Camera>();
    Ref<Node> node = engine.Root().AddChild("tin");
    Ref<Puppet> puppet = node->Add<Puppet>();
};

}  // namespace

TEST_F(PuppetTest, AllHullsLieBehindAllFaces) {
    EXPECT_THAT(Pictures(), ElementsAre("disc", "puppets/tin.hulls", "puppets/tin"));
    puppet->SetState(Puppet::State::Ice);
    // The ice has no hull in the source, so it adds a single picture, on top of the rest.
    EXPECT_THAT(Pictures(),
                ElementsAre("disc", "puppets/tin.hulls", "puppets/tin", "puppets/states"));
}

TEST_F(PuppetTest, AllFiguresShareOnePictureOfWhatShinesAroundThem) {
    // From 7 stars the ring is worn. Its hull comes after the figure's hull but still before every
    // face.
    puppet->SetStars(7);
    EXPECT_THAT(Pictures(), ElementsAre("disc", "puppets/tin.hulls", "puppets/halos.hulls",
                                        "puppets/tin", "puppets/halos"));
    const auto shared = puppet->parts.back().texture;
    // With 9 stars the studs are worn too, and they come from the same picture as the ring.
    puppet->SetStars(9);
    Pictures();
    EXPECT_EQ(puppet->parts.back().texture, shared) << "whoever wears more of it";
}

TEST_F(PuppetTest, SeenFromNearItTakesLargerPictures) {
    // The cases run in order on one puppet, so each begins with the picture the last one left. At
    // -1 the camera stands at z 1, beyond the puppet, and the picture stays as it was.
    struct {
        float distance;
        const char* picture;
    } cases[] = {
        {40, "puppets/tin.small half"}, {-1, "puppets/tin.small half"},  // the camera has passed it
        {20, "puppets/tin.small"},      {8, "puppets/tin half"},
        {9, "puppets/tin half"},  // cameras come and go
        {20, "puppets/tin.small"},      {5, "puppets/tin"},
        {20, "puppets/tin.small"}};  // after a close-up
    // A screen with twice the pixels each way must lead to the same choices.
    for (Vec2 screen : {Vec2(1080, 1920), Vec2(2160, 3840)}) {
        Screen::SetSize(screen);
        for (auto& [distance, picture] : cases) {
            camera->Host().SetPosition({0, 1, -distance});
            Pictures();
            EXPECT_EQ(puppet->parts.back().texture->name, picture) << screen.x << " " << distance;
        }
    }
}

TEST_F(PuppetTest, ItLooksWhereItsNodePointsAndKeepsItsSideTowardsTheCamera) {
    struct {
        float yaw;
        bool isLeft;
    } cases[] = {{90, false}, {180, false}, {-90, true}, {0, true}, {45, false}};
    // At yaw 180 and 0 it points along the camera's view, neither left nor right, so it keeps the
    // side of the case before. The order of the cases therefore matters.
    for (auto& [yaw, isLeft] : cases) {
        node->SetLocalAngles({0, yaw, 0});
        EXPECT_EQ(Pictures().back(), isLeft ? "puppets/tin.left" : "puppets/tin") << yaw;
    }
    // The node still has yaw 45 from the last case, which is right from the front and so left from
    // behind.
    camera->Host().SetPosition({0, 1, 5});  // seen from behind the scene
    camera->Host().SetLocalAngles({0, 180, 0});
    Pictures();
    EXPECT_TRUE(puppet->LooksLeft());
}

TEST_F(PuppetTest, ItStandsAtItsSizeOnItsFeet) {
    node->SetPosition({3, 0, 1});
    node->SetLocalScale(2);
    // Keeps the shadow out of the measuring.
    puppet->SetShadow(false);
    Pictures();
    float low = 100, high = -100;
    for (auto& part : puppet->parts)
        for (auto& corner : part.corners)
            low = std::min(low, corner.y), high = std::max(high, corner.y);
    // Corners are measured before the node's scale. The hull begins 30 + 60 = 90 up, and its
    // second piece starts 40 lower and is 30 high, so it ends at 90 - 70 = 20.
    EXPECT_NEAR(low * Puppet::KUnits, 20, .01);
    // The face hangs at 30 + 60 = 90 and its picture begins 8 above that.
    EXPECT_NEAR(high * Puppet::KUnits, 98, .01);
    auto face = puppet->PointOf("face");
    EXPECT_NEAR(face.x, 3, .01);
    // Unlike the corners, a point is in the world, so the scale of 2 counts here and the node's x
    // of 3 as well.
    EXPECT_NEAR(face.y, 2 * 90 / Puppet::KUnits, .01);
}

TEST_F(PuppetTest, AFixedPointFollowsNeitherPoseNorCamera) {
    node->Add<Actor>()->SetMachine(StateMachine::Parse("state Idle idle", "test"));
    // The idle clip moves the figure by x 3, which PointOf follows; FixedPointOf stays at x 0 and
    // height 90, even when the camera turns around.
    EXPECT_NEAR(puppet->PointOf("face").x * Puppet::KUnits, 3, .01) << "as the clip says";
    EXPECT_EQ(puppet->FixedPointOf("face"), Vec3(0, 90 / Puppet::KUnits, 0));
    camera->Host().SetLocalAngles({0, 180, 0});
    Pictures();
    EXPECT_EQ(puppet->FixedPointOf("face"), Vec3(0, 90 / Puppet::KUnits, 0));
}

TEST_F(PuppetTest, ATemplateMakesOneThatMoves) {
    auto hero = Template::Parse(
                    "<template><node><Actor states='hero'/><Puppet figure='tin' "
                    "facing='left'/></node></template>",
                    "test")
                    ->Create(&engine.Root(), "Hero");
    engine.Frame(0.01);
    EXPECT_EQ(hero->Get<Actor>()->State(), "Base Layer.Idle");
    // The 3 comes from the first key of the idle clip, reached by way of the states file the
    // template names.
    EXPECT_EQ(hero->Get<Actor>()->CurrentPose()[Move::X], 3);
}

TEST_F(PuppetTest, AnotherFigureGoesOnWithItsOwnClip) {
    puppet->SetFigure("nobody");
    auto actor = node->Add<Actor>();
    actor->SetMachine(StateMachine::Parse("state Idle idle", "test"));
    // The figure is unknown, so there is no clip yet and the pose stays at rest.
    EXPECT_EQ(actor->CurrentPose()[Move::X], 0);
    puppet->SetFigure("tin");
    // The new figure's clip shows at once, without a frame in between.
    EXPECT_EQ(actor->CurrentPose()[Move::X], 3);
}

TEST_F(PuppetTest, AnUnknownFigureIsOneLineAndShowsNothing) {
    std::vector<std::string> lines;
    Log::SetListener([&](LogLevel, std::string_view line) { lines.emplace_back(line); });
    auto actor = node->Add<Actor>();
    actor->SetMachine(StateMachine::Parse("state Idle idle", "test"));
    // Setting it twice and then running for a second must still lead to a single line in the log.
    for (int i = 0; i < 2; ++i) puppet->SetFigure("nobody");
    engine.RunFor(1);
    EXPECT_THAT(Pictures(), ElementsAre());
    EXPECT_THAT(lines, ElementsAre(testing::HasSubstr("puppets/nobody.figure")));
    // The listener refers to the local list, so it has to be taken off before the test ends.
    Log::SetListener({});
}

TEST(Trail, HairComesLateSwingsOnceMoreAndHangsStill) {
    // A short and a ten times longer frame must give the same swing, so the motion can't depend on
    // the frame rate.
    for (float frame : {.004f, .04f}) {
        Trail trail;
        trail.Settle(0, 0);
        // With no time gone the trail hasn't moved, so a turn of 20 leaves it 20 behind.
        EXPECT_NEAR(trail.Follow(20, 0, 0), -20, .01) << "it stays where it was";
        float last = 0, furthest = -20;
        for (float time = 0; time < 1.5f; time += frame)
            furthest = std::max(furthest, last = trail.Follow(20, 0, frame));
        // It swings from -20 past its resting place at -10 to about -8, then settles there within
        // 1.5 s. The assignment inside max keeps the latest value for this check.
        EXPECT_NEAR(last, -10, .1) << "half of the lean";
        EXPECT_NEAR(furthest, -8, .3) << "after going too far";
    }
}
