/*
 * Tests how a plan, a pose and a number of stars become the parts a figure wears and where each of
 * them lies. The fixture parses a small plan for each test; Arrange then lays it out, and the
 * tests read the worn parts or named points. In the plan y counts downwards, while the resulting
 * points count upwards. Broken plans are tested apart and must be refused with an error that says
 * where they fail.
 */
#include "engine/puppet/Posing.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/Error.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// A warrior without a head: the back arm, the body, a sword and two plates.
constexpr char KPlan[] =
    "figure\ttin\nclips\twarrior\nsize\t2\nlooks\tright\nhold\t-90\t1.5\t10\n"
    "part\tcape\tcape\tbody\t5-9\t0\t-74\t1\t1\tcape\t0\t0\tcape\t0\t0\n"
    "part\tbody\twarrior\t-\t1-9\t0\t-34\t1\t0\twarrior\t0\t0\twarrior\t0\t0\n"
    "part\tprop\tsword\tarm-f\t1-9\t0\t40\t1\t0\tsword\t0\t0\tsword\t0\t0\n"
    "part\tface\tface-bold\tbody\t1-9\t0\t-80\t1\t0\t-\t0\t0\tface-bold\t0\t0\n"
    "part\tface\tface-hit\tbody\tswap\t0\t-80\t1\t0\t-\t0\t0\tface-hit\t0\t0\n"
    "part\tarm-f\tsleeve\tbody\t1-9\t30\t-50\t1\t0\tsleeve\t0\t0\tsleeve\t0\t0\n"
    "part\tplate\tpauldron\tbody\t1-2\t0\t0\t1\t0\tpauldron\t0\t0\tpauldron\t0\t0\n"
    "part\tplate\tstar-plate\tbody\t3-9\t0\t0\t1\t0\tstar-plate\t0\t0\tstar-plate\t0\t0\n"
    "part\tstate\tice\t-\tswap\t0\t0\t1\t0\t-\t0\t0\tice\t0\t0\n";

struct PosingTest : testing::Test {
    std::vector<std::string> Names() {
        std::vector<std::string> names;
        for (auto& worn : posing.Parts()) names.push_back(worn.part->name);
        return names;
    }
    // Hands out a reference into the posing's parts, and throws where the part isn't worn so that
    // a test fails at once.
    const Lay& LayOf(std::string_view part) {
        for (auto& worn : posing.Parts())
            if (worn.part->name == part) return worn.lay;
        throw Error("it isn't worn");
    }
    void Arrange(bool isLeft = false) { posing.Arrange(*plan, pose, 1, 0, isLeft); }

    std::shared_ptr<const PuppetPlan> plan = PuppetPlan::Parse(KPlan, "tin");
    Pose pose;
    Posing posing;
};

// Adds up the differences of both axes, so together they must stay below 0.01.
testing::Matcher<Vec2> Near(float x, float y) {
    return testing::Truly([=](Vec2 v) { return std::abs(v.x - x) + std::abs(v.y - y) < .01f; });
}

}  // namespace

TEST_F(PosingTest, StarsAndPosesChooseWhatIsWorn) {
    Arrange();
    // Parts come in the order of the plan, which is why the sword stands before the sleeve it
    // hangs on.
    EXPECT_THAT(Names(), ElementsAre("warrior", "sword", "face-bold", "sleeve", "pauldron"));
    pose.face = "face-hit";
    pose.string = "string-drawn";  // it has no bow
    pose.state = "ice";
    // 13 stars are more than any range names and count like the highest, so the cape and the star
    // plate are worn. The hit face replaces the bold one, and a string the plan lacks is passed
    // over.
    posing.Arrange(*plan, pose, 13, 0, false);
    EXPECT_THAT(Names(),
                ElementsAre("cape", "warrior", "sword", "face-hit", "sleeve", "star-plate", "ice"));
}

TEST_F(PosingTest, TheSwordIsHeldAtItsAngleWhileTheArmSwings) {
    // The arm points forward and is half longer; twice the size of a hero.
    Arrange();
    // The arm begins 30 forward and 50 above the body's 34. The hold turns it by -90, forward, and
    // stretches the prop's 40 by 1.5 to 60; size 2 doubles it all, which gives (180, 168).
    EXPECT_THAT(posing.PointOf("prop"), Near(2 * (30 + 60), 2 * (34 + 50)));
    // A copy, as the next Arrange lays the parts anew.
    auto held = LayOf("sword");
    pose[Move::Arm] = 90;
    Arrange();
    // 90 cancels the hold's -90, so the arm hangs down and its 60 come off the height: (60, 48).
    EXPECT_THAT(posing.PointOf("prop"), Near(2 * 30, 2 * (34 + 50 - 60)));
    EXPECT_THAT(LayOf("sword").right, Near(held.right.x, held.right.y));
    pose[Move::Arm] = -90;  // it stops before the face
    Arrange();
    // -90 on top of the hold would be -180, straight up, but it stops at 135 degrees. The length 3
    // is size 2 times the stretch of 1.5.
    EXPECT_THAT(LayOf("sleeve").down, Near(3 * std::sin(135 * M_PI / 180), 3 * std::sin(M_PI / 4)));
}

TEST_F(PosingTest, LookingLeftIsTheSameMirrored) {
    pose[Move::X] = 10;
    pose[Move::Turn] = 20;
    Arrange(false);
    auto right = posing.PointOf("prop");
    Arrange(true);
    EXPECT_THAT(posing.PointOf("prop"), Near(-right.x, right.y));
}

TEST_F(PosingTest, SquashKeepsTheVolumeAndTheFeetOnTheGround) {
    pose[Move::Squash] = .8f;
    Arrange();
    auto& lay = LayOf("warrior");
    // Height falls to 2 * 0.8 = 1.6 and width grows to 2.5, so their product stays at 2 * 2 = 4.
    EXPECT_NEAR(lay.right.x * -lay.down.y, 4, .01);
    EXPECT_THAT(posing.PointOf("state"), Near(0, 2 * 34 * .8f)) << "without ice: the belt";
}

TEST(PuppetPlan, ABrokenOneIsRefusedInOneLine) {
    struct {
        const char *text, *message;
    } cases[] = {
        {"", "tin: there is no body"},
        {"size\tbig", "tin line 1: "},
        {"part\tbody\twarrior", "tin line 1: a part has 15 fields"},
        {"part\tbody\tb\tarm-f\t1-9\t0\t0\t1\t0\t-\t0\t0\tb\t0\t0", "body hangs on nothing"},
        {"part\tbody\tb\thead\t1-9\t0\t0\t1\t0\t-\t0\t0\tb\t0\t0\n"
         "part\thead\th\tbody\t1-9\t0\t0\t1\t0\t-\t0\t0\th\t0\t0",
         "in a circle"},
    };
    for (auto& [text, message] : cases) {
        try {
            PuppetPlan::Parse(text, "tin");
            // Reached only if the broken plan was accepted.
            ADD_FAILURE() << text;
        } catch (const Error& error) {
            EXPECT_THAT(error.what(), testing::HasSubstr(message));
        }
    }
}
