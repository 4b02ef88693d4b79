/*
 * Checks the clips and state files in content/puppets: that motions are smooth, that a strike
 * keeps its shape and that each state finds a clip for six kinds of figure. One test feeds broken
 * text to the parser instead. The book is parsed once and shared, as the tests only read it.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/animation/ClipBook.h"
#include "engine/animation/StateMachine.h"
#include "engine/core/Error.h"
#include "engine/core/Files.h"
#include "tests/Places.h"

using namespace engine;

namespace {

std::string Content(const std::string& file) {
    return Files::Read(Places::source + "/content/puppets/" + file).value();
}

std::shared_ptr<const ClipBook> Book() {
    static auto book = ClipBook::Parse(Content("clips.txt"), "clips.txt");
    return book;
}

}  // namespace

TEST(Clip, EveryClipPassesItsKeysAndNeverJumps) {
    // Swords and lanterns cross their resting place within two frames of a strike.
    constexpr float KStep = .001f, KFastest = 5;
    for (auto& [kind, clip] : Book()->Entries()) {
        // At the time of a key the pose must be that key's own. The difference is taken modulo
        // 360, so angles of 350 and -10 count as equal.
        for (auto& key : clip.keys)
            for (int move = 0; move < KMoveCount; ++move)
                ASSERT_NEAR(
                    std::remainder(clip.At(key.time).moves[move] - key.pose.moves[move], 360), 0,
                    .01)
                    << kind << " " << clip.name << " at " << key.time;
        // A loop is first compared with its last pose, so that the seam back to time 0 is checked
        // like the other steps.
        auto last = clip.At(clip.loops ? clip.length : 0);
        for (float time = 0; time < clip.length; time += KStep) {
            auto pose = clip.At(time);
            for (int move = 0; move < KMoveCount; ++move)
                ASSERT_LT(std::abs(std::remainder(pose.moves[move] - last.moves[move], 360)),
                          KFastest)
                    << kind << " " << clip.name << " at " << time;
            last = pose;
        }
    }
}

TEST(Clip, ABlowIsStruckStraightAndLandsALittleTooFar) {
    auto& cut = *Book()->Find("warrior", "attack-1");  // loads at 240, hits at 300, rests at 440
    // Halfway from 240 to 300 ms: x goes the 34 from -12 to 22, so it is at (-12 + 22) / 2 = 5.
    EXPECT_NEAR(cut.At(.27f)[Move::X], 5, .01);
    float furthest = 0;
    for (float time = .3f; time < .44f; time += .005f)
        furthest = std::max(furthest, cut.At(time)[Move::X]);
    // It passes 22 by .06 of the 34 it came, which makes 24.04. Even with 1.5 to spare, stopping
    // at 22 would fail.
    EXPECT_NEAR(furthest, 22 + .06f * 34, 1.5);
}

TEST(Clip, TheFaceTellsItFirstButNothingElseIsEarly) {
    auto& shot = *Book()->Find("hunter", "attack-1");  // the string lets go at 350
    // The string shows one picture or another, with nothing between, and changes exactly at its
    // key.
    EXPECT_EQ(shot.At(.349f).string, "string-drawn");
    EXPECT_EQ(shot.At(.35f).string, "");
    EXPECT_EQ(shot.At(.27f).face, "");
    // The face is stern 60 ms before the string lets go.
    EXPECT_EQ(shot.At(.29f).face, "face-stern");
}

TEST(Clip, ABrokenLineIsNamed) {
    // Key times must rise, and a loop may have no key at its very end, as that is its beginning
    // again.
    struct {
        const char *text, *message;
    } cases[] = {
        {"walk loop 100\n  0 boddy 3", "line 2: nothing is called \"boddy\""},
        {"walk loop 100\n  0 body", "line 2: \"body\" has no value"},
        {"walk 100\n  50\n  20", "line 3: the key at 20 is out of order"},
        {"walk loop 100\n  0\n  100", "line 3"},
        {"walk fast", "line 1: \"fast\" is no number"},
        {"walk 100\n", "clip walk has no keys"},
        {"  0", "line 1"},
    };
    for (auto& [text, message] : cases) {
        try {
            ClipBook::Parse(text, "clips.txt");
            ADD_FAILURE() << text;
        } catch (const Error& error) {
            EXPECT_THAT(error.what(), testing::HasSubstr(message));
        }
    }
}

TEST(Clip, EveryStateHasAClipForEveryKindOfFigure) {
    for (auto file : {"hero", "leader", "pet"}) {
        // A state names its clip by text alone, so a clip that one kind lacks would otherwise show
        // only in play.
        auto machine = StateMachine::Parse(Content(std::string(file) + ".states"), file);
        for (auto& state : machine->states)
            for (auto kind : {"warrior", "rogue", "mage", "hunter", "priest", "monster"})
                EXPECT_TRUE(Book()->Find(kind, state.clip))
                    << file << " " << state.path << " " << kind;
    }
}
