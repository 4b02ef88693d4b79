/*
 * Checks that a Sequence plays tweens, calls and waits on one common timeline, whatever the length
 * of the frames. The fixture moves a node evenly and writes names with the node's whole x into a
 * diary, so an expectation shows both the order of the calls and the state they found. Frames last
 * 0.1 seconds unless a test gives another length.
 */
#include "engine/tween/Sequence.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/Engine.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct SequenceTest : testing::Test {
    void Frames(int count, double seconds = 0.1) {
        for (int i = 0; i < count; ++i) engine.Frame(seconds);
    }
    // Rounded to hundredths, so that Note, which cuts off decimals, doesn't make 19 out of
    // 19.9999.
    float X() const { return std::round(node->LocalPosition().x * 100) / 100; }
    // Writes down where the node is.
    std::function<void()> Note(std::string name) {
        return [this, name] { diary.push_back(name + " " + std::to_string(int(X()))); };
    }
    Tween Go(double to, double seconds) {
        return Tween::MoveX(node, to, seconds).Ease(Easing::Linear);
    }

    Engine engine;
    Ref<Node> node = engine.Root().AddChild("Node");
    std::vector<std::string> diary;
};

}  // namespace

// The moves end at 0.02 and 0.06 seconds, so at 0.04 x is 15. The inserted tween ends at 0.03,
// where x is 12.5 and is noted as 12. A frame of 0.1 covers all of it at once and must still give
// the same diary.
TEST_F(SequenceTest, CallsComeInOrderOfTimeAndFindTheStateOfTheirTimeInLongFramesToo) {
    for (double frame : {0.1, 0.01}) {
        diary.clear();
        node->SetLocalPosition(Vec3(0));
        Sequence sequence(node);
        sequence.Append(Go(10, 0.02).OnEnd(&*node, Note("first")))
            .Append(Go(20, 0.04).OnEnd(&*node, Note("second")))
            .Call(0.06, Note("at its end"))
            .Call(0.04, Note("on the way"))
            .Insert(0.01, Tween::ScaleX(node, 2, 0.02).OnEnd(&*node, Note("inserted")))
            .Call(0, Note("begin"))
            .Wait(0.01)
            .Call(Note("after a wait"))
            .OnEnd(&*node, Note("end"));
        Frames(static_cast<int>(0.1 / frame) + 1, frame);
        EXPECT_THAT(diary, ElementsAre("begin 0", "first 10", "inserted 12", "on the way 15",
                                       "second 20", "at its end 20", "after a wait 20", "end 20"))
            << frame;
    }
}

TEST_F(SequenceTest, EachPassBeginsWhereTheFirstOneDid) {
    node->SetLocalPosition(Vec3(1, 0, 0));
    auto sequence = Sequence(node)
                        .Append(Go(3, 0.2))
                        .Append(Go(5, 0.1))
                        .Join(Tween::ScaleX(node, 2, 0.1))
                        .Repeat()
                        .Id("Arrow");
    std::vector<float> places;
    for (int i = 0; i < 7; ++i) {
        Frames(1);
        places.push_back(X());
    }
    // A pass takes 0.3 seconds, and the next begins at the very moment it ends: the third frame
    // shows the first start, 1, and the 5 is never seen.
    EXPECT_THAT(places, ElementsAre(2, 3, 1, 2, 3, 1, 2));
    EXPECT_EQ(node->LocalScale().x, 1);
    Tween::StopAll("Arrow");
    EXPECT_FALSE(sequence.IsRunning());
}

TEST_F(SequenceTest, GoesBackTheWholeWay) {
    Sequence(node).Append(Go(2, 0.2)).Call(Note("turn")).Append(Go(1, 0.1)).BackAndForth(2);
    std::vector<float> places;
    for (int i = 0; i < 8; ++i) {
        Frames(1);
        places.push_back(X());
    }
    // Forth it shows 1, 2, 1 and back 2, 1, 0, where it rests after 0.6 seconds. The call comes
    // only on the way forth.
    EXPECT_THAT(places, ElementsAre(1, 2, 1, 2, 1, 0, 0, 0));
    EXPECT_THAT(diary, ElementsAre("turn 2"));
}

TEST_F(SequenceTest, ACallMayStopCompleteOrRestartItsOwnSequence) {
    struct Case {
        void (*act)(Sequence&);
        std::vector<std::string> diary;
    };
    for (auto& [act, expected] : std::vector<Case>{
             {[](Sequence& it) { it.Stop(); }, {"act 1"}},
             {[](Sequence& it) { it.Complete(); }, {"act 1", "later 2", "end 2"}},
             {[](Sequence& it) { it.Restart(); }, {"act 1", "act 1", "later 2", "end 2"}}}) {
        diary.clear();
        node->SetLocalPosition(Vec3(0));
        Sequence sequence(node);
        bool hasActed = false;
        sequence.Append(Go(2, 0.2))
            .Call(0.1,
                  [&, act = act] {
                      Note("act")();
                      // Acts only the first time, for a Restart comes past this call again and
                      // would go on forever.
                      if (!std::exchange(hasActed, true)) act(sequence);
                  })
            .Call(Note("later"))
            .OnEnd(&*node, Note("end"));
        Frames(8);
        EXPECT_EQ(diary, expected);
        EXPECT_FALSE(sequence.IsRunning());
    }
}

// The moved node goes at 0.1 seconds, yet the call at 0.2 comes. At 0.3 the owner goes, which
// silences even the next call of the same moment, and the end as well.
TEST_F(SequenceTest, EndsWithItsOwnerButOutlivesWhatItChanges) {
    auto owner = engine.Root().AddChild("Owner");
    auto gone = engine.Root().AddChild("Gone");
    Sequence(owner)
        .Append(Tween::MoveX(gone, 1, 0.2))
        .Call(0.1, [gone] { gone->Destroy(); })
        .Call(0.2, Note("goes on"))
        .Call(0.3, [owner] { owner->Destroy(); })
        .Call(0.3, Note("never"))
        .OnEnd(&*node, Note("never"));
    Frames(9);
    EXPECT_THAT(diary, ElementsAre("goes on 0"));
}
